import type { Browser } from 'playwright';
import type { PopUpConfirm } from '../src/ui/popups/PopUpConfirm';
import { openLevel, standStill } from './level';
import { median } from './median';

/**
 * The longest frame while a popup with character, panel and glow opens over a level: in milliseconds of script the first
 * time, as players see it; later compared with a frame of a still page that shows the same, as a whole and by script.
 */
export async function timePopup(browser: Browser, address: string) {
  const page = await openLevel(browser, address);
  await page.evaluate(timeSingly);
  let first: number | undefined;
  const compare = async (count: number) => {
    const all = await page.evaluate(openAgainAndAgain, count);
    first ??= Math.max(...all[0]!);
    const openings = all.slice(count / 3); // the first ones warm up
    const usual = openings[0]!.map((_, frame) => median(openings.map(frames => frames[frame]!)));
    const still = await page.evaluate(standStill);
    return Math.max(...usual) / still;
  };
  const script = await compare(120);
  await page.evaluate(draw);
  const frame = await compare(9);
  await page.close();
  return { frame, script, first: first! };
}

/** From now on `timeFrames` tells the usual time of a single frame, with its drawing when there is any. */
function timeSingly() {
  const { game, timeFrames } = globalThis;
  const { gl } = game.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  globalThis.timeFrames = (count, act) => {
    const isDrawn = !gl.isEnabled(gl.CULL_FACE);
    const times = Array.from({ length: count }, (_, frame) => {
      const script = timeFrames(1, act && (() => act(frame)));
      const start = performance.now();
      if (isDrawn) timeFrames(0); // waits until all is drawn
      return script + (isDrawn ? performance.now() - start : 0);
    });
    return times.sort((a, b) => a - b)[Math.floor(count / 2)]!;
  };
}

function draw() {
  const { gl } = globalThis.game.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  gl.disable(gl.CULL_FACE);
}

/** The times of the first 24 frames of each opening, in which all comes in. The last popup stays open. */
async function openAgainAndAgain(count: number) {
  const { game, replay, timeFrames } = globalThis;
  const tasks = new MessageChannel();
  const step = async (act?: () => unknown) => {
    const time = timeFrames(1, act);
    await new Promise(done => {
      tasks.port1.onmessage = done;
      tasks.port2.postMessage(0);
    });
    return time;
  };
  console.log = () => {}; // whoever steers the browser hears each line, which takes time that no player loses
  game.popUpManager.destroyAll();
  await replay();
  const first = [await step(() => document.dispatchEvent(new Event('backbutton')))]; // asks whether to leave
  while (first.length < 24) first.push(await step());
  let question = game.popUpManager.activePopups[0] as PopUpConfirm;
  const Question = question.constructor as typeof PopUpConfirm;
  const openings = [first];
  while (openings.length < count) {
    question.destroy();
    for (let frame = 0; frame < 10; frame++) await step();
    const scene = game.scene.getScene('Gui');
    const frames = [
      await step(() => {
        question = new Question({ scene, messageText: 'Are you sure you want to leave?' });
      }),
    ];
    while (frames.length < 24) frames.push(await step());
    openings.push(frames);
  }
  for (let frame = 0; frame < 60; frame++) await step(); // until the glow is all there
  return openings;
}
