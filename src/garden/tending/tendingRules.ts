import type { GlobalSave } from '../../core/save/defaultSave';
import { gardenNeedsToBeTended } from '../../core/worldRules';
import type { Game } from '../../Game';

/** In the order in which they come. */
export const TendTaskType = { CLEAN_VERMIN: 0, WATER_FLOWERS: 1, CLEAN_DIRT: 2 } as const;
export type TendTaskType = (typeof TendTaskType)[keyof typeof TendTaskType];

const PULLED_OUT = 'You got the grow point, but it had no flower on it, so splicing it from the array in the task';
const GONE = 'some of what was to be tended is gone';

type World = Pick<Game, 'playerData' | 'constant'>;
type Tasks = GlobalSave['gardenData']['tendTasks'];

/** The running task of one kind, as the save keeps it. */
export class TendTask {
  constructor(
    private readonly game: World,
    readonly type: TendTaskType,
  ) {}

  get record(): Tasks['cleanVermin'] | Tasks['waterFlowers'] | Tasks['cleanDirt'] {
    const { cleanVermin, waterFlowers, cleanDirt } = this.game.playerData.getGlobal().gardenData.tendTasks;
    return [cleanVermin, waterFlowers, cleanDirt][this.type]!;
  }

  /** What is still to be done: places among the grow points, or among the places of dirt. */
  get pending(): number[] {
    const { record } = this;
    return 'dirtPointIndexes' in record ? record.dirtPointIndexes : record.growPointIndexes;
  }

  get size(): number {
    return this.record.elementsOnCreation || this.pending.length;
  }

  /** Of the suns, for each element and for the whole. */
  get share(): number {
    return Math.round(this.game.constant.garden.tendGardenReward / (this.size + 1));
  }

  /** Goes on with what is left. Where nothing of it can be done any more, it begins anew. */
  prepare(canBeDone: (element: number) => boolean, choose: () => number[]) {
    const { pending, record } = this;
    const left = pending.filter(canBeDone);
    if (left.length < pending.length)
      console.warn('[TEND] -', this.type === TendTaskType.WATER_FLOWERS ? PULLED_OUT : GONE);
    pending.splice(0, pending.length, ...left);
    if (left.length) return;
    pending.push(...choose());
    record.elementsTended = 0;
    record.elementsOnCreation = pending.length;
  }

  /** False for what isn't to be done, or was just done. */
  tend(element: number): boolean {
    const { pending, record } = this;
    const place = pending.indexOf(element);
    if (place < 0) return false;
    pending.splice(place, 1);
    record.elementsTended += 1;
    return true;
  }

  complete(now = Date.now()) {
    const { record } = this;
    const { gardenData, global_level } = this.game.playerData.getGlobal();
    record.timeLastActivated = gardenData.tendTasks.timeAllTasksTended = now;
    record.elementsTended = 0;
    record.timesCompleted += 1;
    gardenData.tendTasks.levelAllTasksTended = global_level;
    gardenData.tendTasks.iterator += 1;
  }
}

/** Whatever the garden needs now, if anything. */
export function dueTask(game: World, flowers: number, now = Date.now()): TendTaskType | undefined {
  if (!flowers || !gardenNeedsToBeTended(game, now)) return undefined;
  const { iterator } = game.playerData.getGlobal().gardenData.tendTasks;
  return (iterator % Object.keys(TendTaskType).length) as TendTaskType;
}
