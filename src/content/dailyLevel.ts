import type Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import { ChallengeLevelLoader } from './ChallengeLevelLoader';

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
