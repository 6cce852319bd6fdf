import { expect, test, vi } from 'vitest';
import { SceneKey } from '../core/SceneKey';
import { PopUpBadNews } from '../ui/popups/PopUpBadNews';
import { popupStage } from '../ui/popups/popupStage';
import { clearData } from './clearData';
import { explainRefusal } from './explainRefusal';

const works = () => Promise.resolve();
const fails = () => Promise.reject(new Error('refused'));

test.each([
  ['over the game, which goes on, when nothing is deleted yet', fails, SceneKey.GUI, 1],
  ['over the leaves, which stay closed, when a part is gone', works, SceneKey.TRANSITION_MANAGER, 0],
])('why data could not be deleted is said %s', async (_, deleteDevice, place, opened) => {
  const out = vi.fn(works);
  const { game } = await popupStage({ transition: { out } });
  for (const key of [SceneKey.TRANSITION_MANAGER, SceneKey.LEVEL_SCENE, SceneKey.GUI]) game.scene.add(key, {}, true);
  Object.assign(game, { api: { device: { delete: deleteDevice }, user: { delete: fails } } });
  await clearData(game).catch(reason => explainRefusal(game, reason));
  const spoken = game.scene.getScenes(true).filter(({ children }) => children.list.some(isBadNews));
  expect([spoken.map(({ sys }) => sys.settings.key), out.mock.calls.length]).toEqual([[place], opened]);
  expect(game.scene.getScenes(true).at(-1)).toBe(spoken[0]);
});

const isBadNews = (child: unknown) => child instanceof PopUpBadNews;
