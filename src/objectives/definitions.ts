import type { LanguageTable } from '../core/Localization';
import type { ObjectiveDefinition, Values } from './ObjectiveDefinition';
import { ObjectiveType } from './ObjectiveType';

/** The finds in a row that count as an amazing combo. */
const AMAZING = 4;

/** What can be asked of the player. */
interface Kind {
  counter: string;
  /** Names its drawing, and its title in every language. */
  iconKey: keyof LanguageTable['mainMenu']['objectives']['titles'];
  title: (target: number) => string;
  isHard?: boolean;
  /** Further targets beside the number to reach. */
  also?: Values;
  /** Whether this payload counts; without it, each adds what it holds under the counter's name. */
  onTrigger?: ObjectiveDefinition['onTrigger'];
}

const FIND_ITEMS: Kind = {
  counter: 'item_found',
  iconKey: 'objectives_find_items',
  title: target => `Find ${target} items!`,
};
const COMPLETE_LEVELS: Kind = {
  counter: 'level_completed',
  iconKey: 'objectives_complete_levels',
  title: target => `Complete ${target} levels!`,
};
const USE_HINTS: Kind = {
  counter: 'hints_used',
  iconKey: 'objectives_use_hints',
  title: target => `Use ${target} hints!`,
};
const GROW_FLOWERS: Kind = {
  counter: 'grow_flower',
  iconKey: 'objectives_grow_flowers',
  title: target => `Grow ${target} flowers!`,
};
const GET_COMBOS: Kind = {
  counter: 'combo_count',
  iconKey: 'objectives_combo',
  title: target => `Get ${target} amazing combos!`,
  isHard: true,
  also: { combo: AMAZING },
  onTrigger: (_context, counters, targets, { combo }) => {
    if (!(Number(combo) >= Number(targets.combo))) return false;
    counters.combo_count = Number(counters.combo_count) + 1;
    return true;
  },
};
const BEAT_TIME: Kind = {
  counter: 'level_completed',
  iconKey: 'objectives_beat_time',
  title: target => `Complete ${target} levels without losing time!`,
  isHard: true,
  onTrigger: (_context, counters, _targets, { level_completed, time_lost }) => {
    if (typeof level_completed !== 'number' || time_lost === true) return false;
    counters.level_completed = Number(counters.level_completed) + level_completed;
    return true;
  },
};

/** What a task and an achievement of this kind have in common. */
function define(id: number, kind: Kind, target: (rewards: number) => number): Omit<ObjectiveDefinition, 'type'> {
  const { counter, iconKey, onTrigger } = kind;
  const count = (values: Values) => Number(values[counter]);
  return {
    id,
    iconKey,
    onTrigger,
    properties: { [counter]: 0 },
    requirements: (_context, _counters, _targets, milestone) => ({
      ...kind.also,
      [counter]: target(milestone?.current ?? 0),
    }),
    title: (_context, _counters, targets) => kind.title(count(targets)),
    progress: (_context, counters, targets) => ({ current: count(counters), target: count(targets) }),
    completionCriteria: (_context, counters, targets) => count(counters) >= count(targets),
  };
}

/** The tasks of which each day draws some. Saves know them by their numbers: a new one takes one that was never used. */
export function DailyTaskDefinitions(random: () => number): ObjectiveDefinition[] {
  const randomStep = (min: number, max: number, step: number) => () =>
    min + step * Math.floor(random() * (Math.floor((max - min) / step) + 1));
  const tasks: Record<number, [Kind, target: () => number]> = {
    0: [FIND_ITEMS, randomStep(40, 70, 5)],
    1: [COMPLETE_LEVELS, randomStep(10, 15, 1)],
    2: [USE_HINTS, () => 5],
    3: [GET_COMBOS, randomStep(8, 12, 2)],
    4: [BEAT_TIME, () => 5],
    5: [GROW_FLOWERS, () => 3],
  };
  return Object.entries(tasks).map(([id, [kind, target]]) => ({
    ...define(Number(id), kind, target),
    type: ObjectiveType.TASK,
    difficulty: kind.isHard ? 2 : 1,
    priority: 1,
  }));
}

/** Their numbers, too, are for good: players have their progress saved under them. */
const achievements: Record<number, [Kind, step: number]> = {
  0: [COMPLETE_LEVELS, 100],
  1: [FIND_ITEMS, 700],
  2: [USE_HINTS, 50],
  3: [GROW_FLOWERS, 30],
  4: [BEAT_TIME, 20],
  5: [GET_COMBOS, 12],
};

/** Goals without an end: each reward sets the target one step further. */
export const AchievementDefinitions: ObjectiveDefinition[] = Object.entries(achievements).map(([id, [kind, step]]) => ({
  ...define(Number(id), kind, rewards => step * (rewards + 1)),
  type: ObjectiveType.ACHIEVEMENT,
  milestone: { infinite: true },
  difficulty: kind.isHard ? 2 : 0,
  priority: kind.isHard ? 1 : 0,
}));
