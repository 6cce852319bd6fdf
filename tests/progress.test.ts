import { chromium, type Page } from 'playwright';
import { expect, inject, test } from 'vitest';

const DEVICE = '3f0e9d0e-5b7a-4c39-9a53-1f3f5f6c7a10';

/** Opens the game and presses its start button. */
async function start(page: Page) {
  await page.addInitScript(id => localStorage.setItem('_capuid', id), DEVICE);
  await page.goto(`${inject('address')}?device=android`);
  await page.waitForFunction(() => (globalThis.game?.scene.getScene('boot') as { play?: object })?.play);
  await page.evaluate(() => globalThis.game.changeScene('downloadScene' as never));
  await page.waitForFunction(() => globalThis.game.api?.isReady());
}

test('a new phone goes on where the lost one stopped, also when that was closed in the middle', async () => {
  const browser = await chromium.launch(inject('chromium'));
  const old = await (await browser.newContext({ viewport: { width: 800, height: 360 } })).newPage();
  await start(old);
  await old.evaluate(() => {
    globalThis.game.playerData.getGlobal().current_level = 3;
  });
  await old.close({ runBeforeUnload: false });

  const next = await (await browser.newContext({ viewport: { width: 800, height: 360 } })).newPage();
  await start(next);
  expect(await next.evaluate(() => globalThis.game.playerData.getGlobal().current_level)).toBe(3);
  await browser.close();
});
