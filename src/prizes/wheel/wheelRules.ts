import { randomElement } from '../../core/randomElement';
import type { Reward } from '../../core/save/defaultSave';
import type { Game } from '../../Game';

const DAY = 86_400_000;

/** One prize on the wheel. */
export interface WheelSegment extends Reward {
  resourceId: number;
}

type Hub = Pick<Game, 'playerData' | 'god_mode'>;

/** Milliseconds until the next spin. A stamp from the future, left by a clock that was set back, becomes today's. */
export function timeUntilSpin({ playerData, god_mode }: Hub, now = Date.now()): number {
  const global = playerData.getGlobal();
  global.lastTimeSurpriseCollected = Math.min(global.lastTimeSurpriseCollected, now);
  return god_mode ? 0 : Math.max(0, global.lastTimeSurpriseCollected + DAY - now + 1);
}

export function wheelSegments({ economy, resourceManager }: Pick<Game, 'economy' | 'resourceManager'>): WheelSegment[] {
  const coins = resourceManager.getResource('coins');
  if (!coins) return [];
  const { id: resourceId, name: type, iconKey: texture } = coins;
  return economy.getValue('spin_the_wheel_coin_rewards').map(value => ({ resourceId, type, texture, value }));
}

/** Some of everything, for a wheel that was given no prizes. */
export function randomSegments({ resources }: Game['resourceManager'], count: number): WheelSegment[] {
  return Array.from({ length: count }, () => {
    const { id: resourceId, name: type, iconKey: texture } = randomElement(resources)!;
    return { resourceId, type, texture, value: 5 + Math.floor(106 * Math.random()) };
  });
}
