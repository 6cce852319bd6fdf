import type { Browser } from 'playwright';
import { expect, inject } from 'vitest';
import { LevelMode } from '../src/core/LevelMode';
import { newPhone, test } from './journey';
import { Player } from './player';

/** Starts the game on a phone that has nothing but its name. */
async function startOnNewPhone(browser: Browser) {
  const phone = await newPhone(browser);
  await phone.addInitScript(() => localStorage.setItem('_capuid', 'lost-and-replaced'));
  const player = await new Player(await phone.newPage(), inject('address')).open();
  await player.start();
  await player.page.waitForFunction(() => globalThis.game.api?.isReady());
  return player.page;
}
const level = () => globalThis.game.playerData.getGlobal().current_level;

test('a new phone goes on where the lost one stopped, also when that was closed in the middle', async ({ browser }) => {
  const old = await startOnNewPhone(browser);
  await old.evaluate(() => {
    globalThis.game.playerData.getGlobal().current_level = 3;
  });
  await old.close();
  expect(await (await startOnNewPhone(browser)).evaluate(level)).toBe(3);
});

test('what was won without a connection reaches the server with the next level', async ({ player, phone }) => {
  await phone.route('**/api/**', route => route.abort());
  const { page } = await player.openValley({ walkthrough: [{ id: 0, name: 'menuWalkthrough', isDone: true }] });
  await player.toLevel(LevelMode.NORMAL, 3);
  await player.findAll();
  await player.claim();
  await player.press('Claim');
  await player.press('To Valley ✿');
  await player.bigButtonSays('PLAY');
  await phone.unroute('**/api/**');
  await player.play();
  await player.levelIsOpen();
  expect(await page.evaluate(() => globalThis.game.api!.isReady())).toBe(true);
  expect(player.errors).toEqual([]);
});
