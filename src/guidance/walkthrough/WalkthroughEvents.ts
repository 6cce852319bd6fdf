/** What the walkthrough manager tells: each with the walkthrough's id, those of steps with the step's id before it. */
export const WalkthroughEvents = {
  WALKTHROUGH_CREATED: 'walkthroughcreated',
  WALKTHROUGH_STARTED: 'walkthroughstarted',
  WALKTHROUGH_FINISHED: 'walkthroughfinished',
  WALKTHROUGH_STEP_CREATED: 'walkthroughstepcreated',
  WALKTHROUGH_STEP_STARTED: 'walkthroughstepstarted',
  WALKTHROUGH_STEP_FINISHED: 'walkthroughstepfinished',
  WALKTHROUGH_STEP_TARGET_CLICKED: 'walkthroughsteptargetclicked',
  WALKTHROUGH_STEP_DISMISSED: 'walkthroughstepdismissed',
} as const;

/** Of a walkthrough and of each of its steps. */
export const statusEnum = { INACTIVE: 0, ACTIVE: 1, FINISHED: 2 } as const;
export type Status = (typeof statusEnum)[keyof typeof statusEnum];
