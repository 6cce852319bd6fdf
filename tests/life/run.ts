/**
 * One player's life, from the first start to level 60, by real taps: `npm run life`. Every screen on the way is pictured
 * in `life/`, and a diary tells when what was pressed. `npm run life firstGarden` goes on from that station of the last
 * life, `npm run life tablet` plays on another screen, and both names together do both.
 */
import { mkdir, readdir, readFile, rm } from 'node:fs/promises';
import { chromium } from 'playwright';
import { chromiumOptions } from '../../scripts/chromium.mjs';
import { servePage } from '../../scripts/servePage';
import { Player } from '../player';
import { startGameServer } from '../serve';
import { signInAsAnna } from '../signInAsAnna';
import { Life, setClock } from './Life';
import { isShape, shapes } from './shapes';
import { stations } from './stations';

const wishes = process.argv.slice(2);
const names = stations.map(({ name }) => name);
const from = wishes.find(wish => names.includes(wish));
const shape = wishes.find(isShape) ?? 'phone';
const unknown = wishes.filter(wish => wish !== from && wish !== shape);
if (unknown.length) throw new Error(`${unknown} is none of: ${[...Object.keys(shapes), ...names].join(', ')}`);

const folder = `life/${shape}`;
if (!from) await rm(folder, { recursive: true, force: true });
await mkdir(folder, { recursive: true });
const memory = from ? await readFile(`${folder}/${from}.json`, 'utf8') : '{}';
const server = await startGameServer('content');
const { address, close } = await servePage(['index.html'], { proxy: { '/api': server.proxy } });
const browser = await chromium.launch(await chromiumOptions());
const life = new Life(turnOn, folder, (await readdir(folder)).filter(name => name.endsWith('.png')).length);

/** A phone or tablet with the game on it, which may remember an earlier life. */
async function turnOn(memory: string) {
  const { viewport, device, insets } = shapes[shape];
  const context = await browser.newContext({ viewport, hasTouch: true });
  context.setDefaultTimeout(120_000);
  await context.addInitScript('globalThis.__name = value => value'); // the name helper that tsx puts into functions
  await context.addInitScript(recall, memory);
  for (const custom of [setClock, drawSeldom, signInAsAnna]) await context.addInitScript(custom);
  const page = await context.newPage();
  const screen = await context.newCDPSession(page);
  await screen.send('Emulation.setSafeAreaInsetsOverride', { insets });
  return new Player(page, address).open({ device });
}

try {
  await life.begin(memory);
  for (const station of stations.slice(from ? names.indexOf(from) : 0)) {
    await life.remember(station.name);
    const start = performance.now();
    await station(life);
    console.log(`${station.name}: ${((performance.now() - start) / 1000).toFixed(0)} s`);
  }
  if (life.errors.length) throw new AggregateError(life.errors, 'Something broke on the way.');
} catch (error) {
  await life.picture('where it ended');
  console.error(error);
  process.exitCode = 1;
}
await browser.close();
await close();
await server.close();

/** Runs in the page: the processor, which draws here, has time left for the player. */
function drawSeldom() {
  const nextFrame = requestAnimationFrame.bind(globalThis);
  globalThis.requestAnimationFrame = callback => setTimeout(nextFrame, 60, callback) as unknown as number;
  globalThis.cancelAnimationFrame = clearTimeout;
}

/** Runs in the page. */
function recall(memory: string) {
  if (!localStorage.length) Object.assign(localStorage, JSON.parse(memory));
}
