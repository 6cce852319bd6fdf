/** One player's life, from the first start on, by real taps: `npm run life`. Every screen on the way is pictured in `life/`. */
import { mkdir, rm } from 'node:fs/promises';
import { chromium } from 'playwright';
import { findChromium } from '../scripts/chromium.mjs';
import { servePage } from '../scripts/servePage';
import type { MainMenuScene } from '../src/menu/MainMenuScene';
import { Player } from './player';
import { startGameServer } from './serve';

const FOLDER = 'life';
const args = ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'];

await rm(FOLDER, { recursive: true, force: true });
await mkdir(FOLDER);
const server = await startGameServer(); // it wants to hear of every finished chapter
const { address, close } = await servePage(['index.html'], { proxy: { '/api': server.address } });
const browser = await chromium.launch({ executablePath: await findChromium(), args });
const page = await browser.newPage({ viewport: { width: 960, height: 432 }, hasTouch: true });
page.setDefaultTimeout(120_000);
const player = new Player(page, address);

let pictures = 0;
/** As soon as this can be seen, if something is named. */
async function picture(name: string, shown?: string) {
  if (shown) await page.waitForFunction(`(${shown})()?.alpha > 0.99`);
  await page.waitForTimeout(700); // what comes in has come to rest
  await page.screenshot({ path: `${FOLDER}/${String(++pictures).padStart(2, '0')} ${name}.png` });
}

const reward = `() => game.scene.getScenes(true).flatMap(scene => scene.children.list).find(one => one.btn_claim)?.btn_claim`;
const atEnd = (label: string) =>
  `() => game.scene.getScene('levelScene')?.popup_end_of_scene?.list?.find(one => one.label === '${label}')`;
const inValley = (found: string) => `() => game.scene.getScene('mainMenu')?.${found}`;
const onDisplay = (found: string) => `() => game.scene.getScene('Gui')?.${found}`;

const flower = () =>
  page.evaluate(() => {
    const { flower } = globalThis.game.scene.getScene('mainMenu') as MainMenuScene;
    return `${flower?.flowerData.name} ${flower?.flowerData.grow}`;
  });

async function expectFlower(expected: string) {
  const found = await flower();
  if (found !== expected) throw new Error(`In the valley stands ${found}, not ${expected}.`);
}

// ---- stations ----

async function firstStart() {
  await player.open();
  await page.waitForFunction(() => (globalThis.game.scene.getScene('boot') as { play?: object }).play);
  await picture('start');
  await player.start();
  await player.isHome();
  await picture('valley');
}

async function firstChapter() {
  await playChapter('first chapter');
  await water('PLAY');
  await expectFlower('Iris 200');
}

async function secondChapter() {
  await playChapter('second chapter');
  await water('PICK');
  await expectFlower('Iris 300');
}

async function playChapter(name: string) {
  await player.play();
  for (const level of [1, 2, 3]) {
    await player.levelIsOpen();
    await picture(`${name}, level ${level}`);
    await player.findAll();
    await picture(`${name}, reward ${level}`, reward);
    await player.claim();
    if (level === 3) {
      await picture(`${name}, chest`, atEnd('Claim'));
      await player.press('Claim');
    }
    const wayOn = level < 3 ? 'Continue' : 'To Valley ✿';
    await picture(`${name}, level ${level} won`, atEnd(wayOn));
    await player.press(wayOn);
  }
}

async function water(next: 'PLAY' | 'PICK') {
  await player.bigButtonSays('GROW');
  await picture('flower is thirsty');
  await player.play();
  await player.bigButtonSays(next);
  await picture('flower has grown');
}

async function pickFlower() {
  await player.play();
  const onPhoto = `() => game.scene.getScene('shareScreenshotScene')?.children.list.find(({ label }) => label === 'Continue')`;
  await picture('photo of the flower', onPhoto);
  await player.tap(onPhoto);
  await page.waitForFunction(() => globalThis.game.inPopUp);
  await picture('next seed');
  await expectFlower('Tulip 70');
}

/** The answer to the gardener, who speaks in the garden's picture; that may be shown larger or smaller. */
const noThanks = `() => {
  const garden = game.scene.getScene('gardenScene');
  const button = garden?.children.list.find(({ button1 }) => button1)?.button1;
  if (!button) return undefined;
  const { worldView, zoom } = garden.cameras.main;
  const { x, y } = button.getWorldPoint();
  const getWorldPoint = () => ({ x: (x - worldView.x) * zoom, y: (y - worldView.y) * zoom });
  return { scene: garden, alpha: button.alpha, getWorldPoint };
}`;

async function garden() {
  await player.confirm(); // the gardener has just asked whether to go there
  await picture('garden', noThanks);
  await player.tap(noThanks);
  await player.tap(onDisplay('btn_home'));
  await player.bigButtonSays('PLAY');
  await picture('home again');
}

/** Leaves out the levels until the whole valley is open. */
async function growOlder() {
  await page.evaluate(() => {
    globalThis.game.playerData.getGlobal().global_level = 26;
  });
  await page.reload();
  await player.firstScreen();
  await player.start();
}

async function wheel() {
  const spin = inValley('wheelComponent.layer?.spin_btn'); // it has opened by itself
  await picture('wheel', spin);
  await player.tap(spin);
  await picture('prize of the wheel', reward);
  await player.claim();
  await player.bigButtonSays('PLAY');
  await picture('valley of an older player');
}

async function goals() {
  await player.tap(onDisplay('objectivesButton'));
  const cross = inValley(`objectives_layout?.list.find(({ config }) => config?.texture === 'btn_cancel')`);
  await picture('goals', cross);
  await player.tap(cross);
  await player.bigButtonSays('PLAY');
}

async function album() {
  await player.tap(onDisplay('collectionsButton'));
  const cross = onDisplay('children.list.find(one => one.section_slider)?.gui?.cancel');
  await picture('album', cross);
  await player.tap(cross);
  await player.bigButtonSays('PLAY');
}

async function settings() {
  await player.tap(onDisplay('settings'));
  await page.waitForFunction(() => globalThis.game.inPopUp);
  await picture('settings');
  await player.cancel();
  await player.bigButtonSays('PLAY');
}

async function miniGame() {
  await player.tap(inValley('minigames?.button'));
  await page.waitForFunction(() => !globalThis.game.scene.isActive('mainMenu') && globalThis.game.canLeaveGame);
  await picture('mini-game');
}

// ---- the life ----

const life = [
  ...[firstStart, firstChapter, secondChapter, pickFlower, garden],
  ...[growOlder, wheel, goals, album, settings, miniGame],
];
try {
  for (const station of life) {
    const start = performance.now();
    await station();
    console.log(`${station.name}: ${((performance.now() - start) / 1000).toFixed(0)} s`);
  }
  if (player.errors.length) throw new AggregateError(player.errors, 'Something broke on the way.');
} catch (error) {
  await picture('where it ended');
  console.error(error);
  process.exitCode = 1;
}
await browser.close();
await close();
await server.close();
