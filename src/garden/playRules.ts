import { isLevelPaid, priceOfLevel } from '../core/worldRules';
import type { Game } from '../Game';
import { GlobalEvents } from '../ui/GlobalEvents';

type World = Pick<Game, 'playerData' | 'economy' | 'flowerNeedsToBePicked' | 'flowerNeedsToBeWatered'>;

/** Why the next level can't be played from the garden. Nothing when it can. */
export function whyNotPlay(game: World) {
  const { NOT_ENOUGH_SUNS, PICK_THE_FLOWER, WATER_FLOWER } = GlobalEvents.DenyReason;
  const { suns } = game.playerData.getGlobal().resources;
  if (suns < priceOfLevel(game) && !isLevelPaid(game)) return NOT_ENOUGH_SUNS;
  if (game.flowerNeedsToBePicked) return PICK_THE_FLOWER;
  return game.flowerNeedsToBeWatered ? WATER_FLOWER : undefined;
}
