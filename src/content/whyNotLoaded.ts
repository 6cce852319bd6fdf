import type { Game } from '../Game';

/** What the player is told when a level can't be opened. */
export const whyNotLoaded = ({
  network,
  localization: { system, levelScene },
}: Pick<Game, 'network' | 'localization'>) =>
  network.isOnline() ? levelScene.errorOnStart : system.noInternetConnectionLong;
