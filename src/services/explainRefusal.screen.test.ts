import { expect, test } from 'vitest';
import { SceneKey } from '../core/SceneKey';
import { popupStage } from '../ui/popups/popupStage';
import { explainRefusal } from './explainRefusal';

test('why the data could not be deleted is said above the level', async () => {
  const { game } = await popupStage();
  game.scene.add(SceneKey.TRANSITION_MANAGER, {}, true);
  game.scene.add(SceneKey.LEVEL_SCENE, {}, true);
  explainRefusal(game, new Error('refused'));
  expect(game.scene.getScenes(true).at(-1)!.sys.settings.key).toBe(SceneKey.TRANSITION_MANAGER);
});
