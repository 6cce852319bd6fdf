/** The reminders that the game sends, by their fixed ids. */
export const NotificationKind = {
  SPIN_THE_WHEEL: 1,
  PLAY: 2,
  GARDEN: 3,
  PINATA: 4,
  CHALLENGE: 5,
  FLOWERPEDIA: 6,
  MINIGAME: 7,
} as const;

export type NotificationKind = (typeof NotificationKind)[keyof typeof NotificationKind];
