import type { Game } from '../Game';
import { type DenyReason, GlobalEvents } from '../ui/GlobalEvents';

// Whoever leads to the next level asks here what stands in the way, and pays here. Valley, garden and the end of a
// level each name first what the player can do something about where they are: `lacksSuns(game) ?? flowerComesFirst(game)`.

const { NOT_ENOUGH_SUNS, PICK_THE_FLOWER, WATER_FLOWER } = GlobalEvents.DenyReason;

// ---- what stands in the way ----

/** The valley's flower wants to be picked, or watered. */
export function flowerComesFirst(
  game: Pick<Game, 'flowerNeedsToBePicked' | 'flowerNeedsToBeWatered'>,
): DenyReason | undefined {
  if (game.flowerNeedsToBePicked) return PICK_THE_FLOWER;
  return game.flowerNeedsToBeWatered ? WATER_FLOWER : undefined;
}

/** The level isn't paid, and can't be. */
export function lacksSuns(game: Pick<Game, 'economy' | 'playerData'>): DenyReason | undefined {
  const { suns } = game.playerData.getGlobal().resources;
  return suns < priceOfLevel(game) && !isLevelPaid(game) ? NOT_ENOUGH_SUNS : undefined;
}

/** There is nothing more to play, for now. */
export const isStoryOver = ({
  chapterManager,
  flowerPackManager,
}: Pick<Game, 'chapterManager' | 'flowerPackManager'>) =>
  chapterManager.isAllPlayed || Boolean(flowerPackManager.lastFlowerPackAndFlowerCompleted);

type Story = Pick<Game, 'api' | 'chapterManager' | 'flowerPackManager' | 'playerData'>;

/** Where a press of Play leads: into the level, to the server that has to be asked first, or to a word about the future. */
export function whereToPlay(game: Story): 'level' | 'download' | 'newLevelsComingSoon' | 'newFlowersComingSoon' {
  const isOnline = Boolean(game.api?.isReady());
  if (isStoryOver(game)) {
    if (!isOnline) return 'download'; // it may bring something new
    return game.chapterManager.isAllPlayed ? 'newLevelsComingSoon' : 'newFlowersComingSoon';
  }
  return game.playerData.getGlobal().forceSync && !isOnline ? 'download' : 'level';
}

/** Its files are missing or broken, and the server can bring them again. */
export const canFetchLevel = ({ chapterManager, network }: Pick<Game, 'chapterManager' | 'network'>) =>
  !chapterManager.isChapterOnDevice(chapterManager.currentChapter) && network.isOnline();

// ---- the price ----

/** Suns that the next level costs. */
export const priceOfLevel = ({ economy }: Pick<Game, 'economy'>) => economy.getValue('suns_cost_per_level');

/** A level that was begun before costs nothing more. */
export function isLevelPaid({ playerData }: Pick<Game, 'playerData'>) {
  const { usedSunsForLevel, global_level } = playerData.getGlobal();
  return usedSunsForLevel >= global_level;
}

/** Takes the suns for the next level, once, however often it's begun. Gives back how many that were. */
export function payForLevel(game: Pick<Game, 'economy' | 'playerData' | 'resourceManager'>): number {
  if (isLevelPaid(game)) return 0;
  const global = game.playerData.getGlobal();
  const price = priceOfLevel(game);
  global.usedSunsForLevel = global.global_level; // written with the payment
  game.resourceManager.updateResource('suns', -price);
  return price;
}

/** Before the first flower there is no garden to make suns, and nobody may run out of them. */
export function fillUpSuns(game: Pick<Game, 'economy' | 'flowerPackManager' | 'resourceManager'>) {
  const { flowerPackManager, resourceManager } = game;
  if (flowerPackManager.getFlowers().length) return;
  const missing = priceOfLevel(game) - (resourceManager.getResource('suns')?.value ?? 0);
  if (missing > 0) resourceManager.updateResource('suns', missing);
}
