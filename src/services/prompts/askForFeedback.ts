import type { BaseScene } from '../../core/BaseScene';
import { unlessGone } from '../../engine/unlessGone';
import { FeedbackPanel } from './FeedbackPanel';

/** Once in a player's life, after some time to get to know the game. Done when all questions are answered, or swept away. */
export async function askForFeedback(scene: BaseScene, level: number): Promise<void> {
  const { playerData, constant, popUpManager } = scene.game;
  const global = playerData.getGlobal();
  if (global.reviewPopUpShown || level < constant.adStartsAfterLevel) return;
  global.reviewPopUpShown = true;
  playerData.save();
  new FeedbackPanel(scene);
  await unlessGone(scene, popUpManager.untilEmpty());
}
