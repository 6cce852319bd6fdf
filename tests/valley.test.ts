import { chromium } from 'playwright';
import { expect, inject, test } from 'vitest';
import type { MainMenuScene } from '../src/menu/MainMenuScene';
import { Player } from './player';

test('a new player comes home after each chapter, waters the first flower, picks it, and the next one comes up', async () => {
  const browser = await chromium.launch(inject('chromium'));
  const page = await browser.newPage({ viewport: { width: 800, height: 360 }, hasTouch: true });
  page.setDefaultTimeout(120_000);
  const player = await new Player(page, inject('address')).open();
  const flower = () =>
    page.evaluate(() => {
      const { flower } = globalThis.game.scene.getScene('mainMenu') as MainMenuScene;
      const { name, grow } = flower!.flowerData;
      return [name, grow];
    });

  await player.start();
  for (const growth of [200, 300]) {
    await player.play();
    for (const last of [false, false, true]) {
      await player.levelIsOpen();
      await player.findAll();
      await player.claim();
      if (last) await player.press('Claim');
      await player.press(last ? 'To Valley ✿' : 'Continue');
    }
    await player.bigButtonSays('GROW');
    await player.play();
    await player.bigButtonSays(growth < 300 ? 'PLAY' : 'PICK');
    expect(await flower()).toEqual(['Iris', growth]);
  }

  await player.play();
  await player.tap(
    `() => game.scene.getScene('shareScreenshotScene')?.children.list.find(({ label }) => label === 'Continue')`,
  );
  await player.cancel(); // the garden can wait
  await player.bigButtonSays('PLAY');
  expect(await flower()).toEqual(['Tulip', 70]);
  expect(player.errors).toEqual([]);
  await browser.close();
}, 900_000);
