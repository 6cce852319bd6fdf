import type Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { DailyChallengeManager } from '../../content/DailyChallengeManager';
import { SceneKey } from '../../core/SceneKey';
import { play, tap, texture } from '../../engine/stage';
import { noQueues } from '../../services/downloads/missingContent';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { silenceLog } from '../../ui/popups/popupStage';
import { type DailyEndConfig, DailyEndScene } from './DailyEndScene';
import { endStage } from './endStage';

beforeEach(silenceLog);

/** The board after a level, with these shares of the five levels' items found. */
async function board(found: number[], level: number, more: Partial<DailyEndConfig> = {}) {
  const { game, global, config } = await endStage();
  Object.assign(game, { dailyChallengeManager: new DailyChallengeManager(game) });
  for (const [i, progress] of found.entries())
    Object.assign(global.dailyChallenge.modes.currentModes[i]!, { progress, alreadyPlayed: i < level });
  global.dailyChallenge.level = level;
  for (let slot = 1; slot <= 5; slot++) texture(`challenge_level${slot}_thumbnail`, 60, 40);
  const screen = new DailyEndScene({ ...config, level, levelCompleted: true, ...more });
  await play(40);
  return { screen, global, game };
}

test.each([
  ['the last level', [1, 1, 1, 1, 1], [30, 70]],
  ['all but one', [1, 1, 0.5, 1, 1], [30]],
])('what was earned waits in the save as soon as %s is finished', async (_, found, waiting) => {
  const { global } = await board(found, 5);
  expect(global.rewardsToClaim.map(({ rewards }) => rewards[0]!.value)).toEqual(waiting);
});

test('the stage is cleared for whoever speaks, and a note waits until it can be read', async () => {
  const { screen, game } = await board([1, 1, 1, 1, 1], 5);
  screen.createGui();
  Object.assign(screen, { createGui() {} }); // the board would make its own in a moment
  await play(3000); // whatever was still open over the level has gone
  screen.note('Something new!');
  await play(100);
  const parts = screen.list as Phaser.GameObjects.Container[];
  const note = parts.find(({ last }) => (last as Phaser.GameObjects.Text | undefined)?.text === 'Something new!')!;
  for (const messageText of ['You have it now.', 'You find it at home.'])
    new PopUpMessage({ scene: screen.gui, messageText });
  await play(4000);
  expect([screen.alpha, note.scene]).toEqual([0, screen.scene]);
  game.popUpManager.cancelAll();
  await play(1500);
  expect([screen.alpha, note.alpha]).toEqual([1, 1]);
  await play(3000);
  expect(note.scene).toBeUndefined();
});

/** Chapter 9 isn't here, and the server has it. */
const chapter9IsMissing = (isOnline: boolean, isServerKnown = true) => ({
  changeScene: vi.fn(),
  api: { isReady: () => isServerKnown },
  network: { isOnline: () => isOnline },
  deviceType: { isDesktop: () => false },
  chapterManager: { getChaptersQueue: () => [9], isOffered: () => true, isChapterOnDevice: () => true },
  failedDownloads: noQueues(),
  flowerPackManager: { getPacksQueue: () => [] },
  collection: { registry: { getSegmentIdsForDownload: () => [] } },
});

test.each([
  ['fetches a new chapter first', true, SceneKey.DOWNLOAD_SCENE],
  ['without a connection waits for nothing', false, SceneKey.GARDEN_SCENE],
])('who goes to the garden %s', async (_, isOnline, first) => {
  const { screen, game } = await board([1, 1, 1, 1, 1], 5);
  const { changeScene } = Object.assign(game, chapter9IsMissing(isOnline));
  screen.exits.changeToScene(SceneKey.GARDEN_SCENE);
  expect(changeScene.mock.calls[0]![0]).toBe(first);
});

test.each([
  ['is fetched', true, true, []],
  ['is fetched when the server is back', true, false, []],
  ['is asked for again when it has failed to come', true, true, [9]],
  ['stays away without a connection', false, true, []],
])("a missing level of the day %s, at its player's press", async (_, isOnline, isServerKnown, failed) => {
  const { game, global } = await board([1, 0, 0, 0, 0], 1, { goBack() {} });
  const { changeScene, failedDownloads } = Object.assign(game, chapter9IsMissing(isOnline, isServerKnown));
  failedDownloads.chapterVersionsQueue = failed;
  Object.assign(global.dailyChallenge.modes.currentModes[1]!, { fromChapter: 9, isFromChapter: true });
  while (!game.input.enabled) await play(100); // the small pictures are being loaded
  await play(3000);
  tap(640, 653); // Continue
  await play(200);
  const way = [SceneKey.DOWNLOAD_SCENE, { next: SceneKey.DAILY_CHALLENGE, slot: 2 }];
  expect([changeScene.mock.calls, game.popUpManager.activePopups.length]).toEqual(isOnline ? [[way], 0] : [[], 1]);
  game.popUpManager.destroyAll();
});

test('who finishes a day after midnight begins the next one with its first level', async () => {
  const { screen, global, game } = await board([1, 1, 1, 1, 1], 5);
  global.dailyChallenge.forDay = Date.now() - 86_400_000;
  Object.assign(game, { changeScene: () => game.dailyChallengeManager.setForDay() }); // as home does
  screen.changeToMainMenuScene();
  expect(global.dailyChallenge.level).toBe(1);
});
