import type { ObjectiveManagerSaveData } from '../core/save/defaultSave';
import type { Game } from '../Game';

type Objectives = { getSaveData(): ObjectiveManagerSaveData };

/** Daily tasks and achievements. None are generated yet, so those in the save stay as they are. */
export class TaskManager {
  generated = false;
  readonly daily: Objectives;
  readonly achievements: Objectives;

  constructor(game: Pick<Game, 'playerData'>) {
    this.daily = { getSaveData: () => game.playerData.getGlobal().dailyObjectives };
    this.achievements = { getSaveData: () => game.playerData.getGlobal().achievements };
  }

  generate() {}

  /** What the player just did may complete a task. */
  trigger(_done: Record<string, unknown>) {}
}
