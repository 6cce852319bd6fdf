import { isRecord } from '../core/isRecord';
import type { ObjectiveSaveData } from '../core/save/defaultSave';
import { usableValue } from '../core/save/usableValue';
import type { Milestone } from './Milestone';
import {
  type ObjectiveDefinition,
  ObjectiveValues,
  type Progress,
  type Rule,
  type Values,
} from './ObjectiveDefinition';

const missing = new ObjectiveValues();
const names = Object.keys(missing) as (keyof ObjectiveValues)[];

/** What was saved; what the record lacks, or holds as something else, stays as it was worked out. */
export function takeOver<Value>(own: Value, saved: unknown): Value {
  if (own === null || own === undefined) return (saved ?? own) as Value;
  if (!isRecord(own)) return typeof own === 'object' ? own : (usableValue('', saved, own as string) as Value);
  const parts = isRecord(saved) ? saved : {};
  return {
    ...parts,
    ...Object.fromEntries(Object.entries(own).map(([key, part]) => [key, takeOver(part, parts[key])])),
  } as Value;
}

/** Something to achieve: counts what the player does until the target is reached. */
export class Objective extends ObjectiveValues {
  id = 0;
  type = '';
  /** Only for those that begin anew after each reward. */
  milestone?: Milestone;
  private definition?: ObjectiveDefinition;

  constructor(protected readonly context?: unknown) {
    super();
  }

  init(definition: ObjectiveDefinition, defaultIconKey = '') {
    this.definition = definition;
    this.id = definition.id;
    this.type = definition.type;
    for (const name of names) {
      const entry = definition[name] ?? (name === 'iconKey' ? defaultIconKey : missing[name]);
      const value = typeof entry === 'function' ? this.workOut(entry as Rule<unknown>) : structuredClone(entry);
      Object.assign(this, { [name]: value });
    }
  }

  protected workOut<Value>(rule: Rule<Value>): Value {
    return rule(...this.known, this.milestone);
  }

  private get known(): [unknown, Values, Values] {
    return [this.context, this.properties ?? {}, this.requirements ?? {}];
  }

  isAvailable(): boolean {
    return this.definition?.generationCriteria?.(...this.known) ?? true;
  }

  isCompleted(): boolean {
    return this.alreadyCompleted || (this.definition?.completionCriteria?.(...this.known) ?? true);
  }

  getProgress(): Progress {
    const { current, target } = this.definition?.progress?.(...this.known) ?? { current: 0, target: 1 };
    return { current: Math.min(current, target), target };
  }

  /** Counts what the player did; answers whether that changed anything here. */
  update(payload: Values): boolean {
    const { onTrigger } = this.definition ?? {};
    if (onTrigger) return onTrigger(...this.known, payload);
    let changed = false;
    for (const [name, value] of Object.entries(payload)) {
      const counted = this.properties?.[name];
      if (typeof counted !== typeof value || !['number', 'boolean', 'string'].includes(typeof value)) continue;
      this.properties![name] = typeof value === 'number' ? Number(counted) + value : value;
      changed = true;
    }
    return changed;
  }

  complete() {
    this.alreadyCompleted = true;
  }

  collectReward() {
    this.rewardCollected = true;
  }

  acknowledge() {
    if (this.isCompleted()) this.acknowledgedAfterCompleted = true;
    this.acknowledged = true;
  }

  load(saved: Partial<ObjectiveSaveData>) {
    for (const name of names) Object.assign(this, { [name]: takeOver(this[name], saved[name]) });
  }

  getSaveData(): ObjectiveSaveData {
    const { id, type, difficulty, priority, title, iconKey, description, duration } = this;
    const { properties, requirements, reward, isSkippable, alreadyCompleted, rewardCollected } = this;
    const { acknowledged, acknowledgedAfterCompleted } = this;
    return structuredClone({
      ...{ id, type, difficulty, priority, title, iconKey, description, duration },
      ...{ properties, requirements, reward, isSkippable, alreadyCompleted, rewardCollected },
      ...{ acknowledged, acknowledgedAfterCompleted },
    });
  }
}
