import type { Browser, Page } from 'playwright';
import type { BootScene } from '../src/content/BootScene';
import type { HiddenObjectScene } from '../src/levels/HiddenObjectScene';

const ROUNDS = 30;

type Picture = Phaser.GameObjects.Image & { list?: Picture[] };

declare global {
  /** Milliseconds of script per frame, over a few frames in a row. */
  var timeFrames: () => Promise<number>;
  /** Shows either the running level or its pictures, standing still. */
  var standStill: (isStill: boolean) => void;
}

/** Script time per frame of a level, while searching and in a combo, and that of the same pictures at rest. */
export async function timeLevel(browser: Browser, address: string) {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  await page.addInitScript('globalThis.__name = value => value'); // the name helper that tsx puts into functions
  await page.goto(address);
  await openLevel(page);
  await page.evaluate(prepare);
  const still: number[] = [];
  const search: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    still.push(await page.evaluate(timeStill));
    search.push(await page.evaluate(() => globalThis.timeFrames()));
  }
  await page.evaluate(findAllButOne);
  const combo: number[] = [];
  for (let round = 0; round < ROUNDS / 3; round++) combo.push(await page.evaluate(() => globalThis.timeFrames()));
  await page.close();
  return { still: undisturbed(still), search: undisturbed(search), combo: undisturbed(combo) };
}

/** What it takes when nothing else keeps the machine busy. */
const undisturbed = (times: number[]) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 5)]!;

async function openLevel(page: Page) {
  await page.waitForFunction(() => (globalThis.game?.scene.getScene('boot') as BootScene | undefined)?.play);
  await page.evaluate(() => (globalThis.game.scene.getScene('boot') as BootScene).changeScene());
  const isOpen = () => globalThis.game.scene.isActive('Gui') && globalThis.game.input.enabled;
  await page.waitForFunction(isOpen, null, { timeout: 180_000 });
}

function prepare() {
  const { game } = globalThis;
  const { loop } = game;
  loop.sleep();
  globalThis.timeFrames = async () => {
    await new Promise(done => setTimeout(done, 30)); // the graphics process catches up
    const start = performance.now();
    for (let i = 0; i < 8; i++) {
      loop.delta = 1000 / 60;
      loop.time += loop.delta;
      game.step(loop.time, loop.delta);
    }
    return (performance.now() - start) / 8;
  };

  const shown = (object: Picture): Picture[] => {
    if (!object.visible || !object.alpha) return [];
    return object.list ? object.list.flatMap(shown) : object.texture ? [object] : [];
  };
  const level = ['levelScene', 'HiddenScene', 'Gui'].map(key => game.scene.getScene(key));
  const pictures = level.flatMap(scene => (scene.children.list as Picture[]).flatMap(shown));
  const still = game.scene.add('still', {}, true)!;
  for (const picture of pictures) {
    const { tx, ty, scaleX, scaleY } = picture.getWorldTransformMatrix();
    const { texture, frame, originX = 0.5, originY = 0.5 } = picture;
    still.add.image(tx, ty, texture.key, frame?.name).setOrigin(originX, originY).setScale(scaleX, scaleY);
  }
  still.sys.sleep();

  globalThis.standStill = isStill => {
    for (const { sys } of level) {
      if (isStill) sys.sleep();
      else sys.wake();
    }
    if (isStill) still.sys.wake();
    else still.sys.sleep();
  };
}

async function timeStill() {
  globalThis.standStill(true);
  const time = await globalThis.timeFrames();
  globalThis.standStill(false);
  return time;
}

function findAllButOne() {
  const { hiddenService, hiddenScene } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
  for (const { id } of hiddenService.items.slice(0, -1))
    hiddenScene.stagedItems.find(({ item_id }) => item_id === id)?.interactWith();
}
