import { rm } from 'node:fs/promises';
import type { Browser } from 'playwright';
import { buildPage } from '../scripts/servePage';
import { startServer } from '../server/testing/startServer';
import type { BootScene } from '../src/content/BootScene';
import { Player } from '../tests/player';
import { drawOnlyWhenWatched } from '../tests/torture/inPage';
import { median } from './median';

const ROUNDS = 5;
/** 20 Mbit/s, and 40 ms until an answer begins. */
const LINE = { offline: false, latency: 40, downloadThroughput: 20e6 / 8, uploadThroughput: 20e6 / 8 };

declare global {
  var tellThatStartIsOffered: () => Promise<void>;
}

/**
 * Seconds that a new player waits on an ordinary line, from the address to the button for the first level: one who
 * presses Start at once, and one who first looks at the title for a while, which doesn't count.
 */
export async function timeWayToPlay(browser: Browser, secondsAtTitle: number) {
  process.loadEnvFile('.env.local');
  const { VITE_SECRET_KEY: secretKey, VITE_DOWNLOAD_KEY: downloadKey } = process.env; // they are built into the page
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
  const visitor = await browser.newContext({ viewport: { width: 800, height: 360 }, hasTouch: true }); // with an empty cache
  const page = await visitor.newPage();
  await (await visitor.newCDPSession(page)).send('Network.emulateNetworkConditions', LINE);
  await page.addInitScript('globalThis.__name = value => value'); // the name helper that tsx puts into functions
  await page.addInitScript(drawOnlyWhenWatched);
  const isOffered = new Promise<void>(resolve => void page.exposeFunction('tellThatStartIsOffered', resolve));
  await page.addInitScript(watchForStart); // to ask the page would count as a touch, and the song would begin
  await page.goto(`${address}?device=desktop`, { waitUntil: 'commit' });
  await isOffered;
  await page.waitForTimeout(secondsAtTitle * 1000);
  await page.evaluate(() => (globalThis.game.scene.getScene('boot') as BootScene).changeScene());
  await new Player(page, address).isHome();
  const time = await page.evaluate(() => performance.now());
  await visitor.close();
  return time / 1000 - secondsAtTitle;
}

function watchForStart() {
  const look = setInterval(() => {
    const boot = globalThis.game?.scene.getScene('boot') as BootScene | undefined;
    if (!boot?.play) return;
    clearInterval(look);
    void globalThis.tellThatStartIsOffered();
  }, 5);
}
