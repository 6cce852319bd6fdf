/** What a manager of objectives tells, each with the objective. */
export const ObjectiveEvent = {
  OBJECTIVE_COMPLETED: 'objective_completed',
  OBJECTIVE_UPDATED: 'objective_updated',
  /** Comes with the new list. */
  OBJECTIVES_GENERATED: 'objectives_generated',
  /** Comes with the reward as well. */
  OBJECTIVE_REWARD_COLLECTED: 'objective_reward_collected',
  OBJECTIVE_ACKNOWLEDGED: 'objective_acknowledged',
  OBJECTIVE_SKIPPED: 'objective_skipped',
  /** Follows each of those that tell of one objective. */
  OBJECTIVE_CHANGED: 'objective_changed',
} as const;
