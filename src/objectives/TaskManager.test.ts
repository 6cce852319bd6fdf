/*
 * Plays a player's goals through generating, counting, saving and the change of day, against a
 * save in memory and a clock that the tests set. Generating reads the save and writes it back, so
 * several tests change the save in between and generate again to see what survives.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MemoryStore } from '../core/save/deviceStore';
import { PlayerData, type SaveOwner } from '../core/save/PlayerData';
import type { Objective } from './Objective';
import { ObjectiveEvent } from './ObjectiveEvent';
import { type Deed, TaskManager } from './TaskManager';

let now: Date;
beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // Months count from 0, so this is 27 March, one minute before the daily tasks end.
  now = new Date(2027, 2, 27, 23, 59);
});

/** A player's goals over a save of their own. */
function start() {
  // Two different prices show which of them a reward was made from.
  const game = { economy: { getValue: (price: string) => (price === 'objective_coin_reward' ? 60 : 70) } };
  const tasks = new TaskManager(game as never, () => now.getTime());
  const playerData = new PlayerData({ tasks } as unknown as SaveOwner, 'goals', new MemoryStore());
  // Added last because each needs the other: PlayerData is given the tasks, and TaskManager reads
  // playerData only once it generates.
  Object.assign(game, { playerData });
  return { tasks, playerData, save: playerData.getGlobal() };
}

const named = (list: Objective[] | undefined, id: number) => list!.find(objective => objective.id === id)!;
/**
 * The numbers of the achievements; among the daily tasks the same numbers stand for other goals,
 * such as 0 for finding items.
 */
const [LEVELS, ITEMS, HINTS, FLOWERS, FLAWLESS, COMBOS] = [0, 1, 2, 3, 4, 5];

test('a new player gets three tasks until midnight and six achievements, the harder ones first', () => {
  const { tasks, save } = start();
  tasks.generate();
  expect(tasks.daily.get.count).toBe(3);
  expect(new Set(tasks.daily.get.all!.map(({ id }) => id)).size).toBe(3);
  expect(tasks.daily.get.first!.reward).toEqual({ name: 'coins', iconKey: 'coin', value: 60 });
  expect(save.dailyObjectives.duration).toBe(new Date(2027, 2, 28).getTime());
  // Both hard ones have priority 1 and the others 0; chance orders equals, so either of the two
  // may lead.
  expect(save.achievements.objectives!.map(({ id }) => id).slice(0, 2)).toEqual(
    expect.arrayContaining([FLAWLESS, COMBOS]),
  );
  const targets = [LEVELS, ITEMS, HINTS, FLOWERS, FLAWLESS, COMBOS].map(
    id => named(tasks.achievements.get.all, id).getProgress().target,
  );
  // With no reward paid yet, each target is one step: 700 * (0 + 1) for items.
  expect(targets).toEqual([100, 700, 50, 30, 20, 12]);
  expect(named(tasks.achievements.get.all, ITEMS).title).toBe('Find 700 items!');
});

// A combo counts from 4 upwards and adds one whatever its size, so 3 moves nothing and 5 adds 1. A
// level finished with time lost counts for the levels but not for the flawless ones.
test.each<[Deed, object]>([
  [{ item_found: 1 }, { [ITEMS!]: 1 }],
  [{ hints_used: 1 }, { [HINTS!]: 1 }],
  [{ grow_flower: 1 }, { [FLOWERS!]: 1 }],
  [{ combo: 3 }, {}],
  [{ combo: 5 }, { [COMBOS!]: 1 }],
  [{ level_completed: 1, time_lost: true }, { [LEVELS!]: 1 }],
  [
    { level_completed: 1, time_lost: false },
    { [LEVELS!]: 1, [FLAWLESS!]: 1 },
  ],
])('%j counts where it should', (payload, counted) => {
  const { tasks } = start();
  tasks.generate();
  tasks.trigger(payload);
  const moved = tasks.achievements.get.all!.filter(goal => goal.getProgress().current);
  expect(Object.fromEntries(moved.map(goal => [goal.id, goal.getProgress().current]))).toEqual(counted);
});

test('a reward sets the next target; what was done beyond the last one counts for it', () => {
  const { tasks } = start();
  tasks.generate();
  const combos = named(tasks.achievements.get.all, COMBOS!);
  const completed = vi.fn();
  tasks.achievements.on(ObjectiveEvent.OBJECTIVE_COMPLETED, completed);

  // The 12th combo completes the goal; the other 13 are still counted, though the progress shown
  // stops at the target.
  for (let i = 0; i < 25; i++) tasks.trigger({ combo: 4 });
  expect(completed).toHaveBeenCalledExactlyOnceWith(combos);
  expect(combos.getProgress()).toEqual({ current: 12, target: 12 });

  tasks.achievements.collectReward(COMBOS!);
  expect(combos).toMatchObject({ title: 'Get 24 amazing combos!', rewardCollected: false, alreadyCompleted: false });
  // A hint adds no combo, but every trigger checks every goal, and the 25 combos already reach 24.
  tasks.trigger({ hints_used: 1 });
  expect(completed).toHaveBeenCalledTimes(2);
});

test('the way through the menu keeps what was done since the last save, and the server can replace it', () => {
  const { tasks, playerData, save } = start();
  tasks.generate();
  // A copy from before the item was found, so its count is 0 whatever is saved later.
  const fromServer = structuredClone(save.achievements);
  tasks.trigger({ item_found: 1 });

  // Generating starts from the save, so the found item would be lost without this.
  playerData.saveObjectives();
  tasks.generate();
  const items = () => named(tasks.achievements.get.all, ITEMS!).getProgress().current;
  expect(items()).toBe(1);

  save.achievements = fromServer;
  tasks.generate();
  expect(items()).toBe(0);
});

test('achievements that a save has lost begin anew, and the others go on', () => {
  const { tasks, playerData, save } = start();
  tasks.generate();
  tasks.trigger({ item_found: 1 });
  tasks.trigger({ hints_used: 1 });
  playerData.saveObjectives();
  // Takes the used hint away with the record; a fresh achievement at 0 fills the gap, while the
  // found item stays.
  save.achievements.objectives = save.achievements.objectives!.filter(({ id }) => id !== HINTS);
  tasks.generate();
  const progress = [ITEMS, HINTS].map(id => named(tasks.achievements.get.all, id!).getProgress().current);
  expect(progress).toEqual([1, 0]);
});

// A lost reward is drawn from the pool again, but a reward that only lacks its icon keeps its own
// value of 50, not 60.
test.each<[string, object, object]>([
  ['its reward', { reward: null }, { reward: { name: 'coins', iconKey: 'coin', value: 60 } }],
  ["the reward's icon", { reward: { name: 'coins', value: 50 } }, { reward: { iconKey: 'coin', value: 50 } }],
  ['what it counts', { properties: {}, requirements: 7 }, { alreadyCompleted: false }],
])('a task whose save has lost %s can still be done', (_, damage, mended) => {
  const { tasks, playerData, save } = start();
  tasks.generate();
  playerData.saveObjectives();
  const [task] = save.dailyObjectives.objectives!;
  Object.assign(task!, damage);
  tasks.generate();
  expect(tasks.daily.get.first).toMatchObject({ id: task!.id, ...mended });
  // A missing counter would count as NaN, which never reaches a target, so it has to come back as
  // 0.
  expect(tasks.daily.get.first!.getProgress()).toEqual({ current: 0, target: expect.any(Number) });
});

test('the tasks of a day end at midnight, the achievements stay', () => {
  const { tasks, save } = start();
  tasks.generate();
  tasks.trigger({ item_found: 1 });
  const [yesterday, achievements] = [tasks.daily.get.all, tasks.achievements.get.all];
  tasks.checkDailyObjectiveRefresh();
  // Compares the array itself: a refresh before midnight must not build a new list, even one with
  // equal tasks.
  expect(tasks.daily.get.all).toBe(yesterday);

  now = new Date(2027, 2, 28, 0, 1);
  tasks.checkDailyObjectiveRefresh();
  expect(tasks.daily.get.all).not.toBe(yesterday);
  expect(tasks.achievements.get.all).toBe(achievements);
  expect(save.dailyObjectives.duration).toBe(new Date(2027, 2, 29).getTime());
});

// Tasks drawn in 2031 end years after the right time, beyond the two days allowed, so new ones are
// drawn. Those drawn at nine the next morning end only about a day ahead and stay.
test.each([
  ['years', new Date(2031, 0, 1), false],
  ['a few hours', new Date(2027, 2, 28, 9), true],
])('a clock that was %s ahead as the tasks were drawn stops no new day', (_, wrong, staysSame) => {
  const { tasks } = start();
  const right = now;
  now = wrong;
  tasks.generate();
  const drawn = tasks.daily.get.all;
  now = right;
  tasks.checkDailyObjectiveRefresh();
  expect(tasks.daily.get.all === drawn).toBe(staysSame);
});
