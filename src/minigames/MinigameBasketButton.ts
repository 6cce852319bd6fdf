import type Phaser from 'phaser';
import { SoundEffects } from '../core/sound/SoundEffects';
import { ButtonGeneric } from '../ui/buttons/ButtonGeneric';
import { findPicture } from '../ui/findPicture';
import { SpritesheetKey } from '../ui/SpritesheetKey';

const Texture = {
  EMPTY: 'basket',
  MATCH3: 'match3_in_basket',
  MEMORY: 'memory_in_basket',
  CROSSWORD: 'words_in_basket',
} as const;

export interface MinigameBasketConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  scale?: number;
  animationScale?: number;
  /** What lies in it; nothing in an empty one. */
  fill_texture?: string;
  referenceClass?: unknown;
  buttonCallback: () => unknown;
}

/** Of the fill's middle, above that of the basket. */
const RIM = 38;

/** The basket in the valley. It shows which game waits in it. */
export class MinigameBasketButton extends ButtonGeneric {
  static readonly Texture = Texture;

  constructor({ fill_texture, ...config }: MinigameBasketConfig) {
    super({ ...config, texture: [SpritesheetKey.MAIN_MENU_GUI, Texture.EMPTY] });
    if (fill_texture) {
      const fill = findPicture(this.scene, [SpritesheetKey.MAIN_MENU_GUI, fill_texture]);
      this.add(this.scene.add.image(0, -RIM, ...fill));
    }
    this.on(ButtonGeneric.Events.PRESSED, () => SoundEffects.buttonPress(this.scene));
  }
}
