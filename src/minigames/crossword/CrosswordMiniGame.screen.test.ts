/*
 * Plays the crossword on a test stage by touch, from the drags to the claimed coins, and checks
 * the way out when no grid can be filled. The places to touch are worked out from the letters'
 * picture and the matrix of the running scene, so the tests hold for whatever words were hidden.
 */
import { expect, test, vi } from 'vitest';
import { SceneKey } from '../../core/SceneKey';
import { play, touch } from '../../engine/stage';
import { claim, miniGameStage } from '../miniGameStage';
import { type Cell, CrosswordMatrix } from './CrosswordMatrix';
import { CrosswordMiniGame } from './CrosswordMiniGame';

const crossword = { wins: 1, number_of_words: 1 };

test('all words marked win coins, however fast they follow; a second finger changes nothing', async () => {
  const { game, scene, updateResource, changeScene } = await miniGameStage(CrosswordMiniGame, { crossword });
  const { letter_cells_image: letters } = scene.game_box;
  const { matrix, words } = scene.word_manager;
  const placeOf = ({ horizontal, vertical }: Cell) => {
    const place = (middle: number, number: number) =>
      middle + ((number - (matrix.size + 1) / 2) * letters.width) / matrix.size;
    return [place(letters.x, horizontal), place(letters.y, vertical)] as const;
  };
  // Looped over a copy, so that changes to the list during play cannot make the loop skip a word.
  for (const { field, last_field } of [...matrix.help_fields]) {
    touch('touchstart', 1, ...placeOf(field));
    await play(50);
    touch('touchstart', 2, 30, 700);
    touch('touchmove', 1, ...placeOf(last_field));
    // No time is played between this lift and the next word's press, so the drag has to end within
    // the event itself and not on a later frame.
    touch('touchend', 1, ...placeOf(last_field));
    touch('touchend', 2, 30, 700);
  }
  await play(100);
  // Both sides are sorted, as words may be found in another order than they are listed.
  expect(scene.word_manager.match.words.toSorted()).toEqual([...words].sort());
  await play(2500);
  expect(scene.game_completed).toBe(true);
  await claim(game);
  expect([updateResource.mock.calls, changeScene.mock.calls]).toEqual([
    [['coins', 40, undefined]],
    [[SceneKey.MAIN_MENU]],
  ]);
});

test('when no words can be hidden, the player is back home, and the game is still free', async () => {
  // Makes every attempt fail, the one with chosen words as well as the one without.
  vi.spyOn(CrosswordMatrix.prototype, 'populate').mockReturnValue(false);
  const { game, changeScene } = await miniGameStage(CrosswordMiniGame, { crossword });
  expect(changeScene.mock.calls).toEqual([[SceneKey.MAIN_MENU]]);
  expect(game.playerData.getGlobal().minigames.hasPlayedMinigameForLevelCap).toBeFalsy();
});
