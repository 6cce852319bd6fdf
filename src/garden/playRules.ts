import { flowerComesFirst, lacksSuns } from '../content/nextLevel';

/** Why the next level can't be played from the garden. Nothing when it can. Suns come first: they are made here. */
export const whyNotPlay = (game: Parameters<typeof lacksSuns>[0] & Parameters<typeof flowerComesFirst>[0]) =>
  lacksSuns(game) ?? flowerComesFirst(game);
