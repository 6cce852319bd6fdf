/**
 * Random players for so many minutes: `npm run torture -- 60`. One has a garden on two devices, which are put away and
 * taken up again; their pages end at any moment, now and then with their saves, of which old ones may come back; what they
 * say to the server gets lost, and it dies, too. The books must be right all the same: a fault in them ends the run. The
 * other player goes on without a break, and the page must not grow heavier. Now and then all lose the graphics memory. What
 * went wrong is pictured in `torture/`. With "shared" or "steady" behind, only one of them plays; with "postgres", too, each
 * device has a server of its own, and these share a database.
 */
import { cp, mkdir, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright';
import { chromiumOptions } from '../../scripts/chromium.mjs';
import { servePage } from '../../scripts/servePage';
import { Books } from './Books';
import { Ordeal } from './Ordeal';
import { Road } from './Road';
import { interrupt, startServers } from './servers';

const [minutes = '60', ...words] = process.argv.slice(2);
const isPlaying = (name: string) => words.includes(name) || !['shared', 'steady'].some(other => words.includes(other));
const folder = process.env.TORTURE ?? 'torture';
const NEW_CHAPTERS = 60;

let end = Date.now() + Number(minutes) * 60_000;
const isOver = () => Date.now() > end || ordeals.some(({ plan }) => plan.books.areWrong);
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

process.loadEnvFile('.env.local');
Object.assign(process.env, { VITE_FACEBOOK_APP_ID: 'torture', VITE_FACEBOOK_CLIENT_TOKEN: 'torture' }); // else nobody could sign in
await rm(folder, { recursive: true, force: true });
await mkdir(folder, { recursive: true });
const content = await writeStory();
const { VITE_SECRET_KEY, VITE_DOWNLOAD_KEY } = process.env;
const settings = { VITE_SECRET_KEY, VITE_DOWNLOAD_KEY, CONTENT_FOLDER: content };
const { servers, remove } = await startServers(words.includes('postgres'), settings);
const browser = await chromium.launch({ ...(await chromiumOptions()), handleSIGINT: false });

const walkthrough = [0, 1, 2, 4, 5, 6, 7].map(id => ({ id, name: `lesson ${id}`, isDone: true }));
const garden = { unlocked_elements: { seeGarden: true }, firstGardenVisit: false, current_flower_id: 4 };
const knowsGame = { walkthrough, lastTimeSurpriseCollected: 0, ...garden };
const young = { ...knowsGame, global_level: 24, current_chapter: 6, current_level: 3, currentChapterLevels: 5 };
const old = { ...knowsGame, global_level: 84, current_chapter: 15, current_level: 1, currentChapterLevels: 7 };
const shared = new Books();
const plans = [
  { name: 'phone', save: young, books: shared, patience: 1 },
  { name: 'tablet', save: young, books: shared, patience: 3 },
  { name: 'steady', save: old, books: new Books() },
].filter(({ patience }) => isPlaying(patience ? 'shared' : 'steady'));
const roads = await Promise.all(plans.map((_, i) => Road.build(servers[i % servers.length]!.port)));
const pages = await Promise.all(
  roads.map(road => servePage(['index.html'], { proxy: { '/api': road.address }, isReadable: true })),
);
const ordeals = plans.map(
  (plan, i) => new Ordeal(browser, { ...plan, folder, road: roads[i]!, address: pages[i]!.address }),
);
process.on('SIGUSR2', () => ordeals.forEach(ordeal => void ordeal.complain('ASKED')));

const devices = ordeals.filter(({ plan }) => plan.patience);
const interruptions = Promise.all(devices.length ? servers.map(server => interrupt(server, isOver)) : []);
await Promise.all(ordeals.map(ordeal => ordeal.run(isOver)));
console.log(`The servers were cut off ${await interruptions} times.`);
if (!shared.areWrong) for (const device of [...devices, ...devices.slice(0, 1)]) await device.comeHome();
shared.areWrong ||= !shared.haveOneGarden;
for (const { plan, counts, screens } of ordeals) console.log(plan.name, { counts, screens, road: plan.road.counts });
for (const { sums } of new Set(plans.map(({ books }) => books))) console.dir(sums, { depth: null });
await browser.close();
for (const { close } of pages) await close();
for (const road of roads) road.close();
await remove();
await rm(content, { recursive: true });
if (!shared.haveOneGarden) console.log('In the end the devices have different gardens.');
process.exitCode = plans.some(({ books }) => books.areWrong) ? 1 : 0;
