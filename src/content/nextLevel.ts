import { SceneKey, type Way } from '../core/SceneKey';
import type { Game } from '../Game';
import { noQueues } from '../services/downloads/missingContent';
import { type DenyReason, GlobalEvents } from '../ui/GlobalEvents';

// May the next level be played, what does it cost, and where does it open? Valley, garden and the end of a level ask
// here. Each keeps its own order and its own words.

const { NOT_ENOUGH_SUNS, PICK_THE_FLOWER, WATER_FLOWER } = GlobalEvents.DenyReason;

type Prices = Pick<Game, 'economy'>;
type Purse = Prices & Pick<Game, 'playerData'>;
type Flower = Pick<Game, 'flowerNeedsToBePicked' | 'flowerNeedsToBeWatered'>;
type Story = Pick<Game, 'api' | 'chapterManager' | 'flowerPackManager' | 'playerData'>;

// ---- may I play? ----

/** The valley's flower wants to be picked, or watered. */
export function flowerComesFirst(game: Flower): DenyReason | undefined {
  if (game.flowerNeedsToBePicked) return PICK_THE_FLOWER;
  return game.flowerNeedsToBeWatered ? WATER_FLOWER : undefined;
}

/** The level isn't paid, and can't be. */
export function lacksSuns(game: Purse): DenyReason | undefined {
  const { suns } = game.playerData.getGlobal().resources;
  return suns < priceOfLevel(game) && !isLevelPaid(game) ? NOT_ENOUGH_SUNS : undefined;
}

/** What stands in the way, seen from the garden: suns come first where they are made. */
export const whyNotFromGarden = (game: Purse & Flower) => lacksSuns(game) ?? flowerComesFirst(game);

/** There is nothing more to play, for now. */
export const isStoryOver = ({ chapterManager, flowerPackManager }: Omit<Story, 'api' | 'playerData'>) =>
  chapterManager.isAllPlayed || Boolean(flowerPackManager.lastFlowerPackAndFlowerCompleted);

/**
 * Where Play leads outside of a level: into one, to the server that has to be asked first, or to a word about the future.
 * A server that has just left a question without an answer isn't asked again so soon, except by who was refused.
 */
export function whereToPlay(game: Story): 'level' | 'download' | 'newLevelsComingSoon' | 'newFlowersComingSoon' {
  const { api } = game;
  const isOnline = Boolean(api?.isReady());
  if (isStoryOver(game)) {
    const { chapterManager, flowerPackManager } = game;
    const { isAllPlayed } = chapterManager;
    const { isMoreOffered } = isAllPlayed ? chapterManager : flowerPackManager;
    if (!isOnline || isMoreOffered) return 'download'; // it may bring something new
    return isAllPlayed ? 'newLevelsComingSoon' : 'newFlowersComingSoon';
  }
  const isOwed = game.playerData.getGlobal().forceSync && !api?.isSilent;
  return !isOnline && (api?.wasRefused || isOwed) ? 'download' : 'level';
}

/** From one level straight to the next. Only who was refused passes the server there: the progress may be an old one. */
export const whereToContinue = (game: Story) =>
  isStoryOver(game) || game.api?.wasRefused ? whereToPlay(game) : 'level';

// ---- what does it cost? ----

/** Suns that the next level costs. */
export const priceOfLevel = ({ economy }: Prices) => economy.getValue('suns_cost_per_level');

/** A level that was paid, but hardly begun, costs nothing more. */
export function isLevelPaid({ playerData }: Pick<Game, 'playerData'>) {
  const { usedSunsForLevel, global_level } = playerData.getGlobal();
  return usedSunsForLevel >= global_level;
}

/** Takes the suns for the next level, or for another try, unless it's paid. Gives back how many that were. */
export function payForLevel(game: Purse & Pick<Game, 'resourceManager'>): number {
  if (isLevelPaid(game)) return 0;
  const global = game.playerData.getGlobal();
  const price = priceOfLevel(game);
  global.usedSunsForLevel = global.global_level; // written with the payment
  game.resourceManager.updateResource('suns', -price);
  return price;
}

/** Another try has its price again; before there is a garden to make suns, a level is paid once and for all. */
export function usePayment({ constant, playerData }: Pick<Game, 'constant' | 'playerData'>) {
  const global = playerData.getGlobal();
  if (global.global_level >= constant.garden.unlockLevel) global.usedSunsForLevel = -1;
}

/** Before the first flower there is no garden to make suns, and nobody may run out of them. */
export function fillUpSuns(game: Prices & Pick<Game, 'flowerPackManager' | 'resourceManager'>) {
  const { flowerPackManager, resourceManager } = game;
  if (flowerPackManager.getFlowers().length) return;
  const missing = priceOfLevel(game) - (resourceManager.getResource('suns')?.value ?? 0);
  if (missing > 0) resourceManager.updateResource('suns', missing);
}

// ---- where does it open? ----

const pastTheServer = (next: SceneKey): Way => [SceneKey.DOWNLOAD_SCENE, { next }];

/**
 * The last stretch, which is the same from everywhere: into the level when its files are here, past the server when it
 * has them, or nowhere. Then nothing may be paid, and `whyNotLoaded` says why.
 */
export async function findWay(
  game: Pick<Game, 'chapterManager' | 'failedDownloads' | 'flowerPackManager' | 'network'>,
  loader: { isLevelThere(): Promise<boolean> },
  goal: 'level' | 'download' = 'level',
): Promise<Way | undefined> {
  const { chapterManager, network } = game;
  if (goal === 'download' && isStoryOver(game)) {
    if (!network.isOnline()) return undefined;
    Object.assign(game.failedDownloads, noQueues()); // the connection may be better now
    return pastTheServer(SceneKey.MAIN_MENU);
  }
  if (await loader.isLevelThere())
    return goal === 'download' && network.isOnline() ? pastTheServer(SceneKey.LEVEL_SCENE) : [SceneKey.LEVEL_SCENE];
  const canBeFetched = !chapterManager.isChapterOnDevice(chapterManager.currentChapter) && network.isOnline();
  return canBeFetched ? pastTheServer(SceneKey.LEVEL_SCENE) : undefined;
}

/** What the player is told when a level can't be opened. */
export const whyNotLoaded = ({
  network,
  localization: { system, levelScene },
}: Pick<Game, 'network' | 'localization'>) =>
  network.isOnline() ? levelScene.errorOnStart : system.noInternetConnectionLong;
