import type Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import type { Game } from '../Game';
import { findMissing } from '../services/downloads/missingContent';
import { ChallengeLevelLoader } from './ChallengeLevelLoader';

/** Its files aren't here, and the server can bring them. The player asks: what has failed to come is tried once more. */
export function canFetchDaily(game: Game, slot = game.dailyChallengeManager.getLevel()) {
  const { failedDownloads, dailyChallengeManager, network } = game;
  const { fromChapter } = dailyChallengeManager.sourceOf(slot) ?? {};
  const isWanted = (chapter: number) => chapter === fromChapter;
  failedDownloads.chapterVersionsQueue = failedDownloads.chapterVersionsQueue.filter(chapter => !isWanted(chapter));
  return network.isOnline() && findMissing(game).chapterVersionsQueue.some(isWanted);
}

/** Loads a level of the day, and opens it. */
export async function openDailyLevel(scene: Phaser.Scene, slot?: number) {
  const { dailyChallengeManager } = hubOf(scene);
  const loader = new ChallengeLevelLoader(scene);
  await loader.loadLevel(slot ?? dailyChallengeManager.getLevel()).catch(() => {
    console.error('Some files of the daily level are missing.'); // the level looks at what it got
  });
  loader.destroy();
  return dailyChallengeManager.startScene(slot);
}
