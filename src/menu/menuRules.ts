import { GameConstants } from '../core/GameConstants';
import type { Game } from '../Game';

const { canOfWater: CAN } = GameConstants.valleyFlower;

export type BigButton = 'PLAY' | 'GROW' | 'PICK';

interface FlowerState {
  water: number;
  /** Of the record; missing where there is none. */
  flower?: { grow: number; maxGrow: number };
  /** A flower stands in the valley and has room for a can of water. */
  canWater: boolean;
  /** The last flower of all was picked. */
  allGrown: boolean;
}

/** What comes next, as the big button says it. */
export function bigButtonFor({ water, flower, canWater, allGrown }: FlowerState): BigButton {
  if (drinksAgain(water, canWater)) return 'GROW';
  if (flower && flower.grow >= flower.maxGrow && !allGrown) return 'PICK';
  return 'PLAY';
}

/** After the first of two cans the flower still has room for the other. */
export const drinksAgain = (water: number, canWater: boolean) => canWater && water >= CAN;

/** How long a player hesitates before something is pointed out. New ones get help sooner. */
export function menuHookDelay(level: number): number {
  const seconds = [2, 5, 10, 20, 30, 50].filter(from => level >= from).length + 4;
  return 1000 * seconds;
}

/** What a returning player is told of, or nothing. */
export function newsFor(
  {
    showNewChapterPopUp: levels,
    showNewFlowersPopUp: flowers,
  }: Pick<Game, 'showNewChapterPopUp' | 'showNewFlowersPopUp'>,
  { body, case1, case2, case3 }: Record<'body' | 'case1' | 'case2' | 'case3', string>,
): string | undefined {
  if (!levels && !flowers) return undefined;
  return body + (levels && flowers ? case1 : levels ? case2 : case3);
}
