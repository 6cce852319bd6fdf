import type { Price } from '../core/economy/prices';
import type { ComboLevel } from '../core/HiddenSceneEvents';
import { isRecord } from '../core/isRecord';
import type { ObjectiveManagerSaveData } from '../core/save/defaultSave';
import type { Game } from '../Game';
import { AchievementDefinitions, DailyTaskDefinitions } from './definitions';
import type { Objective } from './Objective';
import { ObjectiveEvent } from './ObjectiveEvent';
import { ObjectiveManager } from './ObjectiveManager';

/** What an objective pays. */
export interface ObjectiveReward {
  /** The resource. */
  name: string;
  iconKey: string;
  value: number;
}

export const rewardOf = ({ reward }: Objective) => reward as ObjectiveReward | null;

/** What the player does for tasks and achievements. */
export type Deed =
  | { item_found: number }
  | { hints_used: number }
  | { combo: ComboLevel }
  | { level_completed: number; time_lost: boolean }
  | { grow_flower: number };

const TASKS_A_DAY = 3;
/** Tasks last until midnight; whoever flies westwards has a little longer. */
const LONGEST = 2 * 86_400_000;

/** The player's goals: a few tasks for each day, and achievements that never end. */
export class TaskManager {
  private readonly TAG = '[Task Manager] -';
  readonly daily: ObjectiveManager;
  readonly achievements: ObjectiveManager;
  /** Until then the goals in the save are left as they are. */
  generated = false;

  /** The hub is still being built: nothing of it may be read yet. */
  constructor(
    private game: Pick<Game, 'playerData' | 'economy'> | undefined,
    private readonly now = Date.now,
    random = Math.random,
  ) {
    this.daily = this.createManager(DailyTaskDefinitions(random), random);
    this.achievements = this.createManager(AchievementDefinitions, random);
  }

  private createManager(definitions: Parameters<ObjectiveManager['setup']>[0], random: () => number) {
    const manager = new ObjectiveManager(undefined, random);
    manager.setup(definitions);
    manager.on(ObjectiveEvent.OBJECTIVE_COMPLETED, this.onCompleted, this);
    return manager;
  }

  /** What the player just did may complete something. */
  trigger(deed: Deed) {
    this.daily.trigger(deed);
    this.achievements.trigger(deed);
  }

  /** Starts from the goals in the save, or with new ones where there are none. */
  generate() {
    const { playerData } = this.game!;
    console.log(this.TAG, 'Generate tasks');
    const { dailyObjectives, achievements } = playerData.getGlobal();
    if (isEmpty(dailyObjectives) || this.isOver(dailyObjectives)) this.generateDaily();
    else this.loadDaily(dailyObjectives);
    if (isEmpty(achievements)) this.generateAchievements();
    else this.loadAchievements(achievements);
    this.generated = true;
    playerData.saveObjectives();
  }

  /** A new day brings new tasks. */
  checkDailyObjectiveRefresh() {
    const { playerData } = this.game!;
    if (!this.isOver(playerData.getGlobal().dailyObjectives)) return;
    this.generateDaily();
    playerData.saveObjectives();
  }

  generateDaily() {
    console.log(this.TAG, 'Generating new daily tasks');
    this.daily.generate({
      amount: TASKS_A_DAY,
      duration: this.getMidnightTimestamp(),
      ignoreType: true,
      rewardPool: [this.coins('objective_coin_reward')],
    });
  }

  generateAchievements() {
    console.log(this.TAG, 'Generating new achievements');
    this.achievements.generate({ ignoreType: true, rewardPool: [this.coins('achievement_coin_reward')] });
  }

  private coins(price: Price): ObjectiveReward {
    return { name: 'coins', iconKey: 'coin', value: this.game!.economy.getValue(price) };
  }

  loadDaily(saved: ObjectiveManagerSaveData) {
    console.log(this.TAG, 'Loading saved daily tasks');
    this.daily.loadSaved(saved, [this.coins('objective_coin_reward')]);
  }

  /** One that the save doesn't know, or has lost, begins anew. */
  loadAchievements(saved: ObjectiveManagerSaveData) {
    this.generateAchievements();
    console.log(this.TAG, 'Loading saved achievements');
    const known = Array.isArray(saved.objectives) ? saved.objectives.filter(isRecord) : [];
    const fresh = this.achievements.get.saveData.filter(({ id }) => !known.some(one => one.id === id));
    this.achievements.loadSaved({ ...saved, objectives: [...known, ...fresh] }, [
      this.coins('achievement_coin_reward'),
    ]);
  }

  /** Also when the clock was years ahead as the tasks were drawn: else there would be no new ones until then. */
  private isOver({ duration }: ObjectiveManagerSaveData) {
    return this.hasDatePassed(duration) || (duration !== undefined && !(duration - this.now() <= LONGEST));
  }

  hasDatePassed(timestamp: number | undefined) {
    return timestamp !== undefined && this.now() > timestamp;
  }

  /** When the next day begins where the player is. */
  getMidnightTimestamp() {
    const day = new Date(this.now());
    return new Date(day.getFullYear(), day.getMonth(), day.getDate() + 1).getTime();
  }

  onCompleted(objective: Objective) {
    console.log(this.TAG, 'Completed objective:', objective);
  }

  destroy() {
    this.game = undefined;
  }
}

const isEmpty = ({ objectives }: ObjectiveManagerSaveData) => !objectives?.length;
