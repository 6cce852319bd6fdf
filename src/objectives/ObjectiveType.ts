export const ObjectiveType = {
  /** A task of the day. */
  TASK: 'task',
  ACHIEVEMENT: 'achievement',
} as const;
