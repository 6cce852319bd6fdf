import type { GlobalSave } from '../core/save/defaultSave';

interface UnlockPlan {
  readonly unlockLevels: readonly number[];
  readonly afterLastLevelIncrement: number;
}

/** The next level that brings a game; past the plan's end they come in even steps. */
export function nextUnlockLevel(level: number, { unlockLevels, afterLastLevelIncrement: step }: UnlockPlan): number {
  return unlockLevels.find(unlock => unlock > level) ?? level - (level % step) + step;
}

/** Takes note of a game that has come since the last time, and tells whether there was one. */
export function recordUnlock(record: GlobalSave['minigames'], level: number, plan: UnlockPlan): boolean {
  const next = nextUnlockLevel(level, plan);
  if (next === record.nextUnlockOnLevel) return false;
  record.nextUnlockOnLevel = next;
  record.totalUnlocks++;
  record.hasPlayedMinigameForLevelCap = false;
  return true;
}

/** A game may be played until it was won once. */
export function isFreeToPlay(record: GlobalSave['minigames'], level: number, { unlockLevels }: UnlockPlan): boolean {
  return level >= unlockLevels[0]! && !record.hasPlayedMinigameForLevelCap;
}
