import { expect, test } from 'vitest';
import type { BaseScene } from '../../core/BaseScene';
import { createDefaultPlayerData } from '../../core/save/defaultSave';
import { play } from '../../engine/stage';
import type { DecisionCard } from '../../ui/popups/DecisionCard';
import type { PopUpDecision } from '../../ui/popups/PopUpDecision';
import { popupStage, silenceLog } from '../../ui/popups/popupStage';
import { chooseProgress } from './chooseProgress';

const garden = (global_level: number, resources: Record<string, number>) => {
  const { global } = createDefaultPlayerData('en', 0);
  const game_state = { ...global, global_level, resources: { ...global.resources, water: 0, ...resources } };
  return { game_state, chapter: 1, level: 1, percent: 0 };
};

test.each([
  ['by their coins', { coins: 700, water: 5 }, { coins: 20 }, ['700 ¼', '20 ¼']],
  [
    'with as many coins by what else differs',
    { coins: 20, water: 5 },
    { coins: 20, auto_hints: 2 },
    ['20 ¼  5 ¶  0 Æ', '20 ¼  0 ¶  2 Æ'],
  ],
])('two gardens at the same level can be told apart: %s', async (_, there, here, notes) => {
  silenceLog();
  const { scene, game } = await popupStage();
  void chooseProgress(scene as BaseScene, garden(20, there), garden(20, here));
  await play(600);
  const { container } = game.popUpManager.activePopups[0] as unknown as PopUpDecision;
  const cards = container.list as DecisionCard[];
  expect(cards.map(({ info }) => info.text)).toEqual(notes.map(note => `Level 20\n${note}`));
});
