/*
 * Stands between a generator that makes objectives and a query that holds the active list, and
 * turns what happens to them into events. Definitions must be set up first, as generate and
 * loadSaved build from them and replace the whole list. After that, trigger passes a payload on
 * and checks for completion, while skip, collectReward and acknowledge deal with one objective.
 * The list, duration and skips travel together through getSaveData and loadSaved.
 */
import { EventEmitter } from 'eventemitter3';
import type { ObjectiveManagerSaveData } from '../core/save/defaultSave';
import { Objective } from './Objective';
import type { ObjectiveDefinition, Values } from './ObjectiveDefinition';
import { ObjectiveEvent } from './ObjectiveEvent';
import { type ObjectiveGenerationOptions, ObjectiveGenerator } from './ObjectiveGenerator';
import { ObjectiveQuery } from './ObjectiveQuery';

/**
 * Leaves out the event that carries a whole list, so tell can't be called with it.
 */
type EventOfOne = Exclude<(typeof ObjectiveEvent)[keyof typeof ObjectiveEvent], 'objectives_generated'>;

/** Keeps a list of objectives: tells them what the player does, completes them and notes what was collected. */
export class ObjectiveManager extends EventEmitter {
  readonly TAG = '[Objective Manager] -';
  readonly events = ObjectiveEvent;
  readonly generator: ObjectiveGenerator;
  readonly get = new ObjectiveQuery();
  /** When the list expires; 0 is never. */
  duration = 0;
  skips = 0;

  constructor(context?: unknown, random = Math.random) {
    super();
    this.generator = new ObjectiveGenerator(context, random);
  }

  /**
   * Adds to the definitions already there; it doesn't replace them.
   */
  setup(definitions: readonly ObjectiveDefinition[]) {
    this.generator.setup(definitions);
  }

  generate(options: ObjectiveGenerationOptions = {}) {
    this.duration = options.duration ?? 0;
    this.skips = options.skips ?? 0;
    this.get.setActiveObjectives(this.generator.generate(options));
    this.emit(ObjectiveEvent.OBJECTIVES_GENERATED, this.get.all);
  }

  /** The pool is for those that have lost their reward. */
  loadSaved({ objectives, duration, skips }: ObjectiveManagerSaveData, rewardPool?: unknown[]) {
    this.duration = duration ?? 0;
    this.skips = skips ?? 0;
    // Without the copy, counting could write into the caller's save. Anything but an array gives
    // an empty list.
    const saved = Array.isArray(objectives) ? structuredClone(objectives) : [];
    const loaded = this.generator.generateFromSaved(saved, rewardPool);
    this.get.setActiveObjectives(loaded);
    // Runs after the list is set, so listeners already find the objective through get.
    for (const objective of loaded) this.tryComplete(objective);
  }

  /** Tells every objective what the player just did. */
  trigger(payload: Values) {
    if (!this.get.all) {
      console.warn(this.TAG, 'Not setup properly or no objectives available!');
      return;
    }
    for (const objective of this.get.all) {
      if (objective.update(payload)) this.tell(ObjectiveEvent.OBJECTIVE_UPDATED, objective);
      // Asked even when update changed nothing: counts left over from an earlier target may
      // already reach the next one.
      this.tryComplete(objective);
    }
  }

  tryComplete(objective: Objective) {
    // The first check keeps a completion from being announced again at every later trigger.
    if (!objective.alreadyCompleted && objective.isCompleted()) this.forceComplete(objective);
  }

  forceComplete(objective: Objective) {
    objective.complete();
    this.tell(ObjectiveEvent.OBJECTIVE_COMPLETED, objective);
  }

  skip(objective: Objective) {
    if (this.skips <= 0) {
      console.log(this.TAG, 'No skips available.');
      return;
    }
    this.skips--;
    // Makes the reward collectable although the criteria aren't met; listeners hear of a skip, not
    // of a completion.
    objective.complete();
    this.tell(ObjectiveEvent.OBJECTIVE_SKIPPED, objective);
  }

  /** Only notes that the reward is taken; whoever asks pays it out. False when there was none to take. */
  collectReward(which: Objective | number): boolean {
    const objective = this.find(which);
    const isCompleted = objective.isCompleted();
    if (!isCompleted || objective.rewardCollected) {
      const why = isCompleted ? 'reward is already collected' : 'Objective is not completed';
      console.log(this.TAG, `Can't collect reward when ${why}`);
      return false;
    }
    // Comes before the event, so listeners see the new state; an objective with milestones may
    // already show its next target.
    objective.collectReward();
    this.tell(ObjectiveEvent.OBJECTIVE_REWARD_COLLECTED, objective, objective.reward);
    return true;
  }

  acknowledge(which: Objective | number) {
    const objective = this.find(which);
    objective.acknowledge();
    this.tell(ObjectiveEvent.OBJECTIVE_ACKNOWLEDGED, objective);
  }

  private find(which: Objective | number): Objective {
    const objective = typeof which === 'number' ? this.get.byId(which) : which;
    // Also catches an id that isn't in the active list, for which byId gives undefined.
    if (!(objective instanceof Objective)) throw new Error('Specified argument is not an Objective nor an id');
    return objective;
  }

  private tell(event: EventOfOne, objective: Objective, ...more: unknown[]) {
    this.emit(event, objective, ...more);
    this.emit(ObjectiveEvent.OBJECTIVE_CHANGED, objective);
  }

  getSaveData(): ObjectiveManagerSaveData {
    // No list at all gives {}, while an empty list still gives its duration and skips.
    if (!this.get.all) return {};
    return { objectives: this.get.saveData, duration: this.duration, skips: this.skips };
  }
}
