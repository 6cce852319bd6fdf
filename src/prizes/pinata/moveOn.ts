import { GameConstants } from '../../core/GameConstants';
import type { GlobalSave } from '../../core/save/defaultSave';

type PinataPlan = GlobalSave['pinataUnlockConfiguration'];

/** Sets the level that the next pinata needs. Those that the player has already passed are left out. */
export function moveOn(plan: PinataPlan, globalLevel: number) {
  const { unlockLevels, afterLastLevelIncrement } = GameConstants.pinata;
  plan.openCount++;
  plan.requiredLevel = unlockLevels[plan.openCount] ?? plan.requiredLevel + afterLastLevelIncrement;
  const { requiredLevel } = plan;
  if (requiredLevel > globalLevel) return;
  console.log('Registering pinata recursion deducter, requiredLevel:', requiredLevel, ', global_level:', globalLevel);
  moveOn(plan, globalLevel);
}
