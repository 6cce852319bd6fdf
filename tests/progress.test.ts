import { type Browser, chromium } from 'playwright';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { Player } from './player';

let browser: Browser;
beforeAll(async () => {
  browser = await chromium.launch(inject('chromium'));
});
afterAll(() => browser.close());

/** Starts the game on a phone that has nothing but its name. */
async function startOnNewPhone() {
  const context = await browser.newContext({ viewport: { width: 800, height: 360 }, hasTouch: true });
  await context.addInitScript(() => localStorage.setItem('_capuid', 'lost-and-replaced'));
  const player = await new Player(await context.newPage(), inject('address')).open();
  await player.start();
  await player.page.waitForFunction(() => globalThis.game.api?.isReady());
  return player.page;
}
const level = () => globalThis.game.playerData.getGlobal().current_level;

test('a new phone goes on where the lost one stopped, also when that was closed in the middle', async () => {
  const old = await startOnNewPhone();
  await old.evaluate(() => {
    globalThis.game.playerData.getGlobal().current_level = 3;
  });
  await old.close();
  expect(await (await startOnNewPhone()).evaluate(level)).toBe(3);
});
