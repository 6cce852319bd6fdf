import type { FlowerData } from '../content/ContentTypes';

/** The record of the flower that the player is growing, with marks that are forgotten when the game ends. */
export interface ValleyFlower extends FlowerData {
  health?: number;
  /** The player was congratulated on having grown it. */
  popupHasBeenShown?: boolean;
}
