export interface LevelMode {
  /** As level data and level code call the mode. */
  name: string;
  /** The save counts modes by this number; the special ones are 1 to 4. */
  index: number;
  /** Key of the scene that plays the mode. */
  key: string;
}

/** The five ways a hidden-object level can be played. */
export const LevelMode = {
  NORMAL: { name: 'normal', index: 0, key: 'levelScene' },
  ONE_ITEM: { name: 'one-item', index: 1, key: 'oneItem' },
  SILHOUETTE: { name: 'silhouette', index: 2, key: 'silhouette' },
  SPOT_THE_DIFFERENCE: { name: 'spot-the-difference', index: 3, key: 'spotTheDifference' },
  BLACK_AND_WHITE: { name: 'black-and-white', index: 4, key: 'blackAndWhite' },
} as const satisfies Record<string, LevelMode>;
