/**
 * Random players for so many minutes: `npm run torture -- 60`. One is cut off again and again, changes between two devices
 * and loses the server, too: the books must be right all the same. The other plays on without a break, and the page must
 * not grow heavier. Now and then both lose the graphics memory. What went wrong is pictured in `torture/`. With "cut off"
 * or "steady" behind, only one of them plays.
 */
import { cp, mkdir, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright';
import { chromiumOptions } from '../../scripts/chromium.mjs';
import { servePage } from '../../scripts/servePage';
import { ServerProcess } from '../../server/testing/ServerProcess';
import { Ordeal } from './Ordeal';

const [minutes = '60', ...words] = process.argv.slice(2);
const only = words.join(' ');
const folder = process.env.TORTURE ?? 'torture';
const NEW_CHAPTERS = 60;

let end = Date.now() + Number(minutes) * 60_000;
const isOver = () => Date.now() > end;
process.once('SIGINT', () => (end = 0)); // early, but with the sums

/** A long story, quickly made: the first chapters come again under other numbers. */
async function writeStory() {
  const content = await mkdtemp(join(tmpdir(), 'content-'));
  for (let chapter = 9; chapter < 9 + NEW_CHAPTERS; chapter++) {
    const place = join(content, `chapters/chapter${chapter}`);
    await cp(`assets/dynamic/chapters/chapter${((chapter - 1) % 8) + 1}`, place, { recursive: true });
    const config = JSON.parse(await readFile(`${place}/data.json`, 'utf8'));
    await writeFile(`${place}/data.json`, JSON.stringify({ ...config, chapter }));
  }
  return content;
}

/** The server dies again and again, and comes back with what it has on disk. Gives back how often. */
async function interrupt(server: ServerProcess) {
  const wait = (time: number) => new Promise(done => setTimeout(done, time));
  let times = 0;
  for (; !isOver(); times++) {
    await wait(5000 + Math.random() * 30_000);
    await server.kill();
    await wait(Math.random() ** 3 * 20_000);
    await server.start();
  }
  return times;
}

process.loadEnvFile('.env.local');
Object.assign(process.env, { VITE_FACEBOOK_APP_ID: 'torture', VITE_FACEBOOK_CLIENT_TOKEN: 'torture' }); // else nobody could sign in
await rm(folder, { recursive: true, force: true });
await mkdir(folder, { recursive: true });
const content = await writeStory();
const { VITE_SECRET_KEY, VITE_DOWNLOAD_KEY } = process.env;
const server = await ServerProcess.start({ VITE_SECRET_KEY, VITE_DOWNLOAD_KEY, CONTENT_FOLDER: content });
const proxy = { '/api': `http://127.0.0.1:${server.port}` };
const { address, close } = await servePage(['index.html'], { proxy, isReadable: true });
const browser = await chromium.launch({ ...(await chromiumOptions()), handleSIGINT: false });

const walkthrough = [0, 1, 2, 4, 5, 6, 7].map(id => ({ id, name: `lesson ${id}`, isDone: true }));
const garden = { unlocked_elements: { seeGarden: true }, firstGardenVisit: false, current_flower_id: 4 };
const knowsGame = { walkthrough, lastTimeSurpriseCollected: 0, ...garden };
const young = { ...knowsGame, global_level: 24, current_chapter: 6, current_level: 3, currentChapterLevels: 5 };
const old = { ...knowsGame, global_level: 84, current_chapter: 15, current_level: 1, currentChapterLevels: 7 };
const ordeals = [
  new Ordeal(browser, { name: 'cut off', folder, address, save: young, isCutOff: true }),
  new Ordeal(browser, { name: 'steady', folder, address, save: old, isCutOff: false }),
].filter(({ plan }) => !only || plan.name === only);
process.on('SIGUSR2', () => ordeals.forEach(ordeal => void ordeal.complain('ASKED')));

const interruptions = only === 'steady' ? 0 : interrupt(server);
await Promise.all(ordeals.map(ordeal => ordeal.run(isOver)));
for (const { plan, counts, screens, books } of ordeals) console.log(plan.name, { counts, screens, books });
console.log(`The server was cut off ${await interruptions} times.`);
await browser.close();
await close();
await server.remove();
await rm(content, { recursive: true });
