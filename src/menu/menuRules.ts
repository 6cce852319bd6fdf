import type { Game } from '../Game';
import { type DenyReason, GlobalEvents } from '../ui/GlobalEvents';

const { PICK_THE_FLOWER, WATER_FLOWER, WATER_OVER_100 } = GlobalEvents.DenyReason;

/** What the flower drinks at once. */
const CAN = 100;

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
  if (canWater && water >= CAN) return 'GROW';
  if (flower && flower.grow >= flower.maxGrow && !allGrown) return 'PICK';
  return 'PLAY';
}

/** Why no level is played now, or nothing. Suns are asked for later. */
export function whyNotToPlay(state: {
  flowerNeedsToBePicked: boolean;
  flowerNeedsToBeWatered: boolean;
  water: number;
  canWater: boolean;
}): DenyReason | undefined {
  if (state.flowerNeedsToBePicked) return PICK_THE_FLOWER;
  if (state.flowerNeedsToBeWatered) return WATER_FLOWER;
  if (state.canWater && state.water >= CAN) return WATER_OVER_100;
  return undefined;
}

/** Where a press of PLAY leads, once the level's price can be paid. */
export function whereToPlay(state: {
  allPlayed: boolean;
  allGrown: boolean;
  isOnline: boolean;
  /** The server has to hear of a level first. */
  forceSync: boolean;
}): 'newLevelsComingSoon' | 'newFlowersComingSoon' | 'download' | 'level' {
  const { allPlayed, allGrown, isOnline, forceSync } = state;
  if (allPlayed || allGrown) {
    if (!isOnline) return 'download'; // it may bring something new
    return allPlayed ? 'newLevelsComingSoon' : 'newFlowersComingSoon';
  }
  return forceSync && !isOnline ? 'download' : 'level';
}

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

/** Of a new flower: the first few of all come up faster. */
export function firstGrowth(flower: { grow: number }, pack: number, id: number): number {
  return flower.grow || (pack === 1 && id < 5 ? 45 : 25);
}
