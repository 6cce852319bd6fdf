/** Times the released game in a real browser, next to what the browser and the engine need alone: `npm run bench`. */
import { type Browser, chromium } from 'playwright';
import { chromiumOptions } from '../scripts/chromium.mjs';
import { servePage } from '../scripts/servePage';
import { timeGarden } from './garden';
import { timeLevel } from './level';
import { timeLoading, type Wait } from './loading';
import { median } from './median';
import { timeMiniGame } from './minigames';
import { timePopup } from './popup';
import { timeSaves, timeServers } from './server';
import { timeValley } from './valley';
import { timeWayToPlay } from './wayToPlay';

const ROUNDS = 9;

/** Milliseconds from the request for a page to its first running scene. */
async function timeStart(browser: Browser, address: string) {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  await page.goto(address, { waitUntil: 'commit' });
  const time = await page.evaluate(
    () =>
      new Promise<number>(done => {
        const look = setInterval(() => {
          if (!globalThis.game?.scene.isActive('boot')) return;
          clearInterval(look);
          done(performance.now());
        }, 1);
      }),
  );
  await page.close();
  return time;
}

/** To such a page the browser tells the time to 5 microseconds; a frame's script takes hardly more than 50. */
const headers = { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' };
const { address, close } = await servePage(['index.html', 'bench/empty.html'], { headers });
const browser = await chromium.launch(await chromiumOptions());

const empty: number[] = [];
const game: number[] = [];
for (let round = 0; round < ROUNDS; round++) {
  empty.push(await timeStart(browser, `${address}bench/empty.html`));
  game.push(await timeStart(browser, address));
}
const ratio = median(game) / median(empty);
console.log(
  `Start to first scene: ${median(game).toFixed(0)} ms, the first time ${game[0]!.toFixed(0)} ms; ${ratio.toFixed(2)} times the engine alone.`,
);

const tellWait = (what: string, { seconds, first, files, megabytes, ratio }: Wait) =>
  console.log(
    `${what}: ${seconds.toFixed(2)} s, the first time ${first.toFixed(2)} s, for ${files} files of ${megabytes.toFixed(1)} MB; ${ratio.toFixed(2)} times what the browser needs for them alone.`,
  );
const { button, menu } = await timeLoading(browser, address);
tellWait('Until the start button', button);
tellWait('From there to the menu', menu);

const { atOnce, later } = await timeWayToPlay(browser, 2);
console.log(
  `From the address to the first level's button, on a line of 20 Mbit/s and 40 ms: ${atOnce.toFixed(1)} s of waiting; ${later.toFixed(1)} s for who looks at the title for two more.`,
);

const { still, search, combo, hint, first, textures } = await timeLevel(browser, address);
const inLevel = (time: number, firstTime: number) =>
  `${time.toFixed(3)} ms, the first time ${firstTime.toFixed(3)} ms; ${(time / still).toFixed(1)} times a still page of its pictures`;
console.log(`Script per frame of a level: ${inLevel(search, first.search)}.`);
console.log(`In the wildest combo: ${inLevel(combo, first.combo)}.`);
console.log(`While a hint flies: ${inLevel(hint, first.hint)}.`);
console.log(`Textures kept in a level: ${textures}.`);

const valley = await timeValley(browser, address);
console.log(
  `Script per frame of the valley: ${valley.rest.toFixed(3)} ms; ${(valley.rest / valley.still).toFixed(1)} times a still page of its pictures.`,
);

const garden = await timeGarden(browser, address);
console.log(
  `Script per frame of a full garden: ${garden.rest.toFixed(3)} ms; ${(garden.rest / garden.still).toFixed(1)} times a still page of its pictures. It opens in ${garden.opening.toFixed(0)} ms.`,
);

for (const [name, key] of [
  ['the flower pots', 'match3MiniGame'],
  ['the cards', 'memoryMiniGame'],
  ['the hidden words', 'crosswordMiniGame'],
] as const) {
  const { play, still } = await timeMiniGame(browser, address, key);
  console.log(
    `Script per frame of ${name} while they are played: ${play.toFixed(3)} ms; ${(play / still).toFixed(1)} times a still page of its pictures.`,
  );
}

const popup = await timePopup(browser, address);
console.log(
  `Longest frame while a popup opens: ${popup.first.toFixed(1)} ms of script the first time; later ${popup.frame.toFixed(1)} times that of a still page which shows it, its script ${popup.script.toFixed(1)} times.`,
);

await browser.close();
await close();

const saves = await timeSaves();
const share = (saves.server / saves.database).toFixed(1);
console.log(
  `Saves a second on the server: ${saves.server.toFixed(0)}, ${share} times what its database writes one by one.`,
);

const { one, two, gain } = await timeServers();
console.log(
  `On a PostgreSQL: ${one.toFixed(0)}; by two servers that share it: ${two.toFixed(0)}, ${gain.toFixed(1)} times as many.`,
);
