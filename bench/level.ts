import type { Browser, Page } from 'playwright';
import type { HiddenObjectScene } from '../src/levels/HiddenObjectScene';
import { Player } from '../tests/player';
import { median } from './median';

const WARM_UP = 30;
const ROUNDS = 25;

/** In the middle of the story: the display is complete, and nothing is explained any more. */
const SAVE = {
  current_chapter: 1,
  current_level: 3,
  currentChapterLevels: 3,
  global_level: 23,
  lastTimeSurpriseCollected: Date.now(), // the wheel of fortune stays closed
};

type Camera = Pick<Phaser.Cameras.Scene2D.Camera, 'worldView' | 'zoom'>;
type Picture = Phaser.GameObjects.Image & Partial<Phaser.GameObjects.Particles.ParticleEmitter> & { list?: Picture[] };

declare global {
  /** Milliseconds of script per frame. */
  var timeFrames: (count: number, act?: (frame: number) => void) => number;
  /** Begins the level anew. */
  var replay: () => Promise<void>;
}

/**
 * Script time per frame of a level: while the player searches, in the wildest combo, while a hint flies, and of a still
 * page, which shows the same as the searching player sees.
 */
export async function timeLevel(browser: Browser, address: string) {
  const page = await openLevel(browser, address);
  const rounds = [];
  for (let round = 0; round < WARM_UP + ROUNDS; round++) {
    await page.evaluate(() => globalThis.replay());
    rounds.push({
      still: await page.evaluate(standStill),
      search: await page.evaluate(search),
      combo: await page.evaluate(findQuickly),
      hint: await page.evaluate(askForHint),
    });
  }
  const textures = await page.evaluate(() => globalThis.game.calculateVRAM().textures);
  await page.close();
  const usual = (key: 'still' | 'search' | 'combo' | 'hint') => median(rounds.slice(WARM_UP).map(round => round[key]));
  const usually = { still: usual('still'), search: usual('search'), combo: usual('combo'), hint: usual('hint') };
  return { ...usually, first: rounds[0]!, textures };
}

/** A page with a level, whose time only moves in `timeFrames`. */
export async function openLevel(browser: Browser, address: string): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 }, hasTouch: true });
  page.setDefaultTimeout(180_000);
  const player = await new Player(page, address).open({ device: 'desktop', save: SAVE });
  await player.start();
  await player.play();
  await player.levelIsOpen();
  await page.evaluate(prepare);
  return page;
}

export function prepare() {
  const { game } = globalThis;
  const { loop } = game;
  const { gl } = game.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  loop.sleep();
  // Without a graphics card, drawing would take the cores away from the script, and only that is timed.
  gl.enable(gl.CULL_FACE);
  gl.cullFace(gl.FRONT_AND_BACK);

  globalThis.timeFrames = (count, act) => {
    gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4)); // waits until all is drawn
    const start = performance.now();
    for (let frame = 0; frame < count; frame++) {
      act?.(frame);
      loop.delta = 1000 / 60;
      loop.time += loop.delta;
      game.step(loop.time, loop.delta);
    }
    return (performance.now() - start) / count;
  };

  globalThis.replay = async () => {
    game.scene.getScene('levelScene').scene.restart();
    globalThis.timeFrames(10);
    await new Promise(done => setTimeout(done));
    globalThis.timeFrames(110); // the air fills with motes
  };
}

/** Every picture that a screen and its display show now, as a plain image on a page of its own. */
export function standStill(screens = ['HiddenScene', 'Gui']) {
  const { scene } = globalThis.game;
  const still = scene.add('still', {}, true)!;
  const copy = (picture: Picture, { worldView, zoom }: Camera) => {
    const { visible, alpha, list, texture, frame, width, height, originX, originY } = picture;
    if (!visible || !alpha) return;
    for (const child of list ?? []) copy(child, { worldView, zoom });
    if (!texture) return; // it only holds others
    const { tx, ty, scaleX, scaleY } = picture.getWorldTransformMatrix();
    const show = (x: number, y: number, { name }: Phaser.Textures.Frame) =>
      still.add.image((x - worldView.x) * zoom, (y - worldView.y) * zoom, texture, name);
    if (picture.forEachAlive)
      picture.forEachAlive(({ x, y, frame, scaleX, alpha }) => {
        show(tx + x, ty + y, frame)
          .setScale(scaleX)
          .setAlpha(alpha)
          .setBlendMode('ADD');
      }, undefined);
    else
      show(tx, ty, frame)
        .setDisplaySize(width * scaleX * zoom, height * scaleY * zoom)
        .setOrigin(originX, originY)
        .setAlpha(alpha);
  };
  const shown = screens.map(key => scene.getScene(key));
  for (const { children, cameras } of shown) for (const child of children.list) copy(child as Picture, cameras.main);
  for (const { sys } of shown) sys.sleep();
  globalThis.timeFrames(10);
  const time = globalThis.timeFrames(60);
  scene.remove('still');
  return time;
}

/** The player drags the picture to and fro. */
async function search() {
  await globalThis.replay();
  const { canvas, input } = globalThis.game;
  const { width, height } = canvas.getBoundingClientRect();
  const point = (type: string, way: number) =>
    new MouseEvent(type, { clientX: width * (0.3 + way / 100), clientY: height / 2, bubbles: true, buttons: 1 });
  const moves = Array.from({ length: 60 }, (_, frame) => point('mousemove', Math.abs(30 - frame)));
  canvas.dispatchEvent(point('mousedown', 30));
  const time = globalThis.timeFrames(60, frame => input.onMouseMove(moves[frame]!));
  canvas.dispatchEvent(point('mouseup', 30));
  return time;
}

/** Five finds a second, which nobody keeps up, timed while the first ones still burst and fly. */
async function findQuickly() {
  await globalThis.replay();
  const { hiddenService, hiddenScene } = globalThis.game.scene.getScene('levelScene') as HiddenObjectScene;
  const find = (frame: number) => {
    const [wanted, next] = hiddenService.items;
    if (frame % 12 === 0 && next) hiddenScene.stagedItems.find(({ item_id }) => item_id === wanted!.id)?.interactWith();
  };
  globalThis.timeFrames(36, find);
  return globalThis.timeFrames(60, find);
}

/** Timed while its comet is thickest. */
async function askForHint() {
  await globalThis.replay();
  (globalThis.game.scene.getScene('levelScene') as HiddenObjectScene).emitter.emit('hintClicked');
  globalThis.timeFrames(36);
  return globalThis.timeFrames(60);
}
