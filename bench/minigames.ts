/*
 * Times the script of a small game in play against a still copy of its last picture. The page
 * opens the game through the menu, then `prepare` stops its clock, and from there frames pass only
 * through `timeFrames`. Each round plays a new game by the moves that `advise` gives, then copies
 * what is left on the screen.
 */
import type { Browser } from 'playwright';
import type { MiniGameConfig, MiniGameScene } from '../src/minigames/MiniGameScene';
import { Player } from '../tests/player';
import { ADVICE, type Advise, type MiniGame } from '../tests/playMiniGame';
import { prepare, standStill } from './level';
import { median } from './median';

const WARM_UP = 4;
const ROUNDS = 7;

/** Somebody who has won often: the boards are full, and nothing has to be explained. */
const RECORDS = {
  memory: { wins: 4, horizontal: 6, vertical: 3 },
  match3: { wins: 10, horizontal: 8, vertical: 5, target_score: 1_000_000 },
  crossword: { wins: 12, number_of_words: 12 },
};
const TURNS: MiniGame[] = ['crosswordMiniGame', 'match3MiniGame', 'memoryMiniGame'];

/** Script time per frame of a small game that is played without a pause, and of a still page that shows the same. */
export async function timeMiniGame(browser: Browser, address: string, key: MiniGame) {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 }, hasTouch: true });
  page.setDefaultTimeout(180_000);
  // The place in TURNS goes into the save, 1 for match3; the wait for `key` below ends only when
  // that very game opens.
  const minigames = { ...RECORDS, totalUnlocks: TURNS.indexOf(key), nextUnlockOnLevel: 23 };
  const done = [{ id: 0, name: 'menuWalkthrough', isDone: true }];
  const save = { global_level: 20, unlocked_elements: { minigames: true }, walkthrough: done, minigames };
  const player = await new Player(page, address).open({ device: 'desktop', save });
  await player.start();
  await player.bigButtonSays('PLAY');
  await player.tap(({ valley }) => valley?.minigames?.button);
  await page.waitForFunction(opened => globalThis.game.scene.isActive(opened) && globalThis.game.isFree, key);
  // Only now, since the menu and the opening need the game's own loop.
  await page.evaluate(prepare);
  const rounds = [];
  for (let round = 0; round < WARM_UP + ROUNDS; round++) {
    // Both functions travel as source text, so neither can use anything from its module.
    const play = await page.evaluate<number>(`(${playAnew})('${key}', ${ADVICE[key]})`);
    rounds.push({ play, still: await page.evaluate(standStill, [key]) });
  }
  await page.close();
  // Of 11 rounds the first 4 are dropped; the median is the fourth of the other 7.
  const usual = (what: 'play' | 'still') => median(rounds.slice(WARM_UP).map(round => round[what]));
  return { play: usual('play'), still: usual('still') };
}

/** Opens the game anew, and makes one move after the other. */
async function playAnew(key: MiniGame, advise: Advise) {
  const { game, timeFrames } = globalThis;
  const { canvas, scale, scene, transition } = game;
  const tasks = new MessageChannel();
  /** A twentieth of a second. */
  const step = async (act?: () => unknown) => {
    // `act` runs before the first of the three frames only, where `frame` is 0.
    const time = timeFrames(3, frame => frame || act?.());
    await new Promise(done => {
      tasks.port1.onmessage = done; // what waited for the frame goes on
      tasks.port2.postMessage(0);
    });
    return time;
  };
  const point = (type: string, x: number, y: number) => {
    const { left, top, width } = canvas.getBoundingClientRect();
    const share = width / scale.width;
    const place = { clientX: left + x * share, clientY: top + y * share };
    canvas.dispatchEvent(new MouseEvent(type, { ...place, bubbles: true, buttons: 1 }));
  };
  const last = scene.getScene(key) as MiniGameScene;
  const Game = last.constructor as new (config: MiniGameConfig) => MiniGameScene;
  const minigame = new Game(last);
  void transition.in(() => {
    scene.remove(key);
    scene.add(key, minigame, true);
  });
  // The loop sleeps, so the transition moves on only by these steps.
  while (!game.isFree) await step();

  const times: number[] = [];
  // A turn with a move adds 13 times: one before it, the press, ten drags (rounding leaves the
  // tenth `way` just below 1) and the release. Five such turns give 65.
  while (times.length < 60) {
    const move = advise(minigame);
    times.push(await step());
    if (!move) continue;
    const { x, y, tweenX, tweenY } = move;
    times.push(await step(() => point('mousedown', x, y)));
    for (let way = 0.1; way < 1; way += 0.1)
      times.push(await step(() => point('mousemove', x + way * (tweenX - x), y + way * (tweenY - y))));
    times.push(await step(() => point('mouseup', tweenX, tweenY)));
  }
  return times.reduce((sum, time) => sum + time) / times.length;
}
