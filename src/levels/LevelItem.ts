/** One hidden item; x and y are its centre in the level picture, counted from the upper left. */
export interface LevelItem {
  id: number;
  x: number;
  y: number;
  width: number;
  height: number;
  /** Texture of the item in the picture. */
  itemKey: string;
  /** Texture of its label in the item list. */
  guiKey: string;
}

/** The part of a level's positions file that is read; y grows upward there. */
export interface LevelPositions {
  skins?: {
    default?: Record<string, Record<string, { x: number; y: number; width: number; height: number }> | undefined>;
  };
}
