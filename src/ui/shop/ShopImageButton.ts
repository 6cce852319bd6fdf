/*
 * Makes a shop button from a texture key by adding one shared press motion to the generic button's
 * settings, with an empty texture when the key isn't loaded.
 */
import type Phaser from 'phaser';
import type { ButtonGenericConfig } from '../buttons/ButtonConfig';
import { ButtonGeneric } from '../buttons/ButtonGeneric';

type ImageButtonConfig = Pick<
  ButtonGenericConfig,
  'x' | 'y' | 'texture' | 'buttonCallback' | 'referenceClass' | 'shouldAnimate' | 'scale'
>;

const MOTION = {
  animationScale: 0.9,
  pressButtonSettings: { duration: 200, ease: 'Cubic.easeOut' },
  depressButtonSettings: { duration: 1000, ease: 'Cubic.easeOut' },
};

/** A picture to press. Without its picture there is nothing to press either. */
export class ShopImageButton extends ButtonGeneric {
  constructor(scene: Phaser.Scene, { texture = '', ...config }: ImageButtonConfig) {
    // The texture may be a lone key or a list that begins with the key; 'coin' and ['coin', 'x']
    // both give 'coin' here.
    const [key] = [texture].flat();
    super({
      ...config,
      ...MOTION,
      scene,
      interactionSizeMultiplier: 1,
      texture: scene.textures.exists(key!) ? texture : '',
    });
  }
}
