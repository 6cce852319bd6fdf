import type { Milestone } from './Milestone';

/** Counters or targets, each under its own name. */
export type Values = Record<string, unknown>;

export interface Progress {
  current: number;
  target: number;
}

/** The values of an objective in the order in which they are worked out, and what stands for a missing one. */
export class ObjectiveValues {
  /** Counters that change with what the player does. */
  properties: Values | null = null;
  /** What the counters are measured against. */
  requirements: Values | null = null;
  reward: unknown = null;
  title = '';
  description = '';
  iconKey = '';
  difficulty = 0;
  /** Higher ones come first. */
  priority = 0;
  duration = 0;
  isSkippable = false;
  alreadyCompleted = false;
  rewardCollected = false;
  acknowledged = false;
  acknowledgedAfterCompleted = false;
}

type Known = [context: unknown, properties: Values, requirements: Values];
/** Works a value out from those before it. */
export type Rule<Value> = (...known: [...Known, milestone?: Milestone]) => Value;

export interface ObjectiveDefinition
  extends Partial<{ [Name in keyof ObjectiveValues]: ObjectiveValues[Name] | Rule<ObjectiveValues[Name]> | null }> {
  /** Saved objectives find their definition by it. */
  id: number;
  type: string;
  /** Whether it may be chosen, judged by the entries of the table. */
  generationCriteria?: (context: unknown, properties: unknown, requirements: unknown) => boolean;
  /** Without it the objective counts as completed. */
  completionCriteria?: (...known: Known) => boolean;
  progress?: (...known: Known) => Progress;
  /** Counts in its own way and answers whether anything changed. */
  onTrigger?: (...known: [...Known, payload: Values]) => boolean;
  /** Makes the objective begin anew after each reward. */
  milestone?: Partial<MilestoneSaveData>;
}

export interface MilestoneSaveData {
  /** Rewards in all. */
  amount: number;
  /** Rewards paid so far. */
  current: number;
  infinite: boolean;
}
