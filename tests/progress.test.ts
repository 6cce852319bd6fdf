import type { Browser } from 'playwright';
import { expect, inject } from 'vitest';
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
