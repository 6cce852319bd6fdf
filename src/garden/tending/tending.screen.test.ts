/*
 * Plays a whole caterpillar task on a staged garden, once staying until the suns arrive and once
 * leaving early. Both ways have to end with the same suns and with nothing left to claim.
 */
import { expect, test } from 'vitest';
import { play } from '../../engine/stage';
import { silenceLog } from '../../ui/popups/popupStage';
import { gardenStage, standing } from '../gardenStage';

const look = { firstTimeCompleted: false, unlocked: true };

test.each([
  ['waits for the suns', true],
  ['leaves before they have come', false],
])(
  'however quickly five caterpillars are chased away, each pays once, and the whole too, to whoever %s',
  async (_, stays) => {
    silenceLog();
    const { garden, game, global, writes } = await gardenStage({
      progress: { current_chapter: 6, global_level: 23 },
      garden: {
        gardens: [
          { ...look, id: 0, background_id: 0, flowers: [2, 5, 7].map(place => standing(place)) },
          { ...look, id: 1, background_id: 1, flowers: [] },
        ],
      },
    });
    await play(100);
    const { resources, gardenData } = global;
    // Copied, because the saved list shrinks with every place that is tended.
    const places = [...gardenData.tendTasks.cleanVermin.growPointIndexes];
    expect(places.slice(0, 3)).toEqual([2, 5, 7]);
    expect([places.length, garden.tendingPending]).toEqual([5, true]);

    const before = resources.suns;
    for (const place of places) {
      for (const _ of ['double', 'tap']) garden.emitter.emit('call-tending-task', place);
      await play(100);
    }
    const promised = writes.at(-1)!.rewardsToClaim.flatMap(({ rewards }) => rewards.map(({ value }) => value));
    // What the last save holds, paid or promised, must already be the full sum: five shares of 7
    // and one more for the whole make 42.
    expect(promised.reduce((sum, suns) => sum + suns, writes.at(-1)!.resources.suns) - before).toBe(42);
    if (stays) await play(8000);
    else game.scene.remove(garden.key);
    expect([resources.suns - before, global.rewardsToClaim]).toEqual([42, []]);
    const { tendTasks } = gardenData;
    // With the times cleared, no recent tending can hide a task that is still open or was counted
    // twice.
    tendTasks.timeAllTasksTended = tendTasks.cleanVermin.timeLastActivated = 0; // hours later, still in this garden
    expect([tendTasks.iterator, garden.tendingPending]).toEqual([1, false]);
  },
);
