/*
 * Drives a manager from definitions to events, with the real generator and real objectives behind
 * it. Each test hands its own definitions to manage, then generates a list, since there is nothing
 * to trigger, skip or collect before that.
 */
import { expect, test, vi } from 'vitest';
import type { ObjectiveDefinition } from './ObjectiveDefinition';
import { ObjectiveManager } from './ObjectiveManager';

function manage(...definitions: ObjectiveDefinition[]) {
  const manager = new ObjectiveManager();
  manager.setup(definitions);
  return manager;
}

test('values are worked out in turn, belong to one objective alone and come back from the save', () => {
  let step = 10;
  const manager = manage({
    id: 1,
    type: 'task',
    properties: { found: 0, place: 'attic', done: false },
    // Gives a higher number at each call: 10 for the first list, 11 for the second.
    requirements: () => ({ found: step++ }),
    title: (_context, _properties, { found }) => `Find ${found}`,
    completionCriteria: (_context, properties, { found }) => Number(properties.found) >= Number(found),
  });
  manager.generate();
  // Only a value of the same kind is taken over: the number 1 leaves the boolean done at false.
  manager.trigger({ found: 3, place: 'cellar', done: 1, unknown: 5 });
  expect(manager.get.first).toMatchObject({
    title: 'Find 10',
    properties: { found: 3, place: 'cellar', done: false },
  });
  const saved = manager.getSaveData();

  manager.generate();
  expect(manager.get.first!.properties).toEqual({ found: 0, place: 'attic', done: false });
  // No definition has id 9, so that record is dropped and the rest must equal the save.
  manager.loadSaved({ ...saved, objectives: [{ ...saved.objectives![0]!, id: 9 }, ...saved.objectives!] });
  expect(manager.getSaveData()).toEqual(saved);
});

// Definition 4 has the highest priority but never passes its criteria. With difficulty 5 the
// distances are 0, 5 and 5, so 1 beats 2 among the tasks. Named ids come in the order of the
// definitions, hence [1, 3] for [3, 1].
test.each([
  ['one of each type, the highest priority first', {}, [2, 3]],
  ['the nearest to the wanted difficulty', { difficulty: 5 }, [1, 3]],
  ['as many as asked for', { ignoreType: true, amount: 2 }, [2, 3]],
  ['none', { amount: 0 }, []],
  ['those that were named', { manuallyChosenObjectives: [3, 1] }, [1, 3]],
])('chosen are %s', (_, options, ids) => {
  const manager = manage(
    { id: 1, type: 'task', difficulty: 5 },
    { id: 2, type: 'task', priority: 2 },
    { id: 3, type: 'achievement', priority: 1 },
    { id: 4, type: 'task', priority: 9, generationCriteria: () => false },
  );
  manager.generate(options);
  expect(manager.get.all!.map(({ id }) => id)).toEqual(ids);
});

test('a reward is collected once, when it is due', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const manager = manage({ id: 1, type: 'task', reward: 'hat', completionCriteria: () => false });
  const collected = vi.fn();
  manager.on(manager.events.OBJECTIVE_REWARD_COLLECTED, collected);
  // The pool is only for definitions without a reward, so 'hat' stays.
  manager.generate({ skips: 1, rewardPool: ['sock'] });
  const goal = manager.get.first!;

  manager.collectReward(1);
  expect(collected).not.toHaveBeenCalled();
  manager.skip(goal);
  manager.collectReward(1);
  manager.collectReward(goal);
  expect(collected).toHaveBeenCalledExactlyOnceWith(goal, 'hat');
  expect(() => manager.collectReward(7)).toThrow('not an Objective nor an id');
});
