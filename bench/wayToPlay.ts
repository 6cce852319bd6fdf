import { rm } from 'node:fs/promises';
import type { Browser } from 'playwright';
import { buildPage } from '../scripts/servePage';
import { startServer } from '../server/testing/startServer';
import type { BootScene } from '../src/content/BootScene';
import { Player } from '../tests/player';
import { median } from './median';

const ROUNDS = 3;
/** 20 Mbit/s, and 40 ms until an answer begins. */
const LINE = { offline: false, latency: 40, downloadThroughput: 20e6 / 8, uploadThroughput: 20e6 / 8 };

/**
 * Seconds that a new player waits on an ordinary line, from the address to the button for the first level: one who
 * presses Start at once, and one who looks at the title for so many seconds, which don't count.
 */
export async function timeWayToPlay(browser: Browser, secondsAtTitle: number) {
  process.loadEnvFile('.env.local');
  const { VITE_SECRET_KEY: secretKey, VITE_DOWNLOAD_KEY: downloadKey } = process.env; // built into the page
  const gameFolder = await buildPage(['index.html']);
  const server = await startServer({ gameFolder, secretKey, downloadKey });
  const address = new URL('/', server.baseURL).href;
  const times = { atOnce: [] as number[], later: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    times.atOnce.push(await timeVisit(browser, address, 0));
    times.later.push(await timeVisit(browser, address, secondsAtTitle));
  }
  await server.stop();
  await rm(gameFolder, { recursive: true });
  return { atOnce: median(times.atOnce), later: median(times.later) };
}

async function timeVisit(browser: Browser, address: string, secondsAtTitle: number) {
  const context = await browser.newContext({ viewport: { width: 800, height: 360 }, hasTouch: true }); // its cache is empty
  const page = await context.newPage();
  await (await context.newCDPSession(page)).send('Network.emulateNetworkConditions', LINE);
  const player = await new Player(page, address).open({ device: 'desktop' });
  await page.waitForFunction(() => (globalThis.game.scene.getScene('boot') as BootScene).play);
  await page.waitForTimeout(secondsAtTitle * 1000);
  await page.evaluate(() => (globalThis.game.scene.getScene('boot') as BootScene).changeScene());
  await player.isHome();
  const time = await page.evaluate(() => performance.now());
  await context.close();
  return time / 1000 - secondsAtTitle;
}
