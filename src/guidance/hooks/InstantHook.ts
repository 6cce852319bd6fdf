/** What is introduced the moment it becomes available. */
export const InstantHook = {
  INTRODUCE_TIMER: 'introduce_timer',
  INTRODUCE_FLASH_HINT: 'introduce_flash_hint',
  INTRODUCE_AUTO_HINT: 'introduce_auto_hint',
  INTRODUCE_MINI_GAMES: 'introduce_mini_games',
  INTRODUCE_WINDMILL: 'introduce_windmill',
} as const;
export type InstantHook = (typeof InstantHook)[keyof typeof InstantHook];
