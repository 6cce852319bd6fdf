/*
 * Stamps a tinted ground and an untinted frame into a texture borrowed from the game's pool, then
 * shows that texture as an ordinary image. The label holds the texture from construction until
 * destroy hands it back, so nothing else should keep using it after that.
 */
import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { drawLasting } from '../../engine/drawLasting';
import type { Game } from '../../Game';
import { findPicture, type Picture } from '../findPicture';

interface TintedLabelConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  backgroundKey: Picture;
  labelBackgroundColor: number;
  frameTextureKey: Picture;
}

/**
 * The frame starts left of the texture's edge, so its first 3 columns are cut off.
 */
const FRAME_X = -3;

/** A label's ground in its colour with the frame over it, baked into one picture. */
export class TintedLabel extends Phaser.GameObjects.Image {
  static readonly Color = { BROWN: 0xfaa495, TEAL: 0xfee6ca, RED: 0xf9a7ae, BLUE: 0xafc9f4 } as const;

  readonly backgroundKey: Picture;
  readonly labelBackgroundColor: number;
  readonly frameTextureKey: Picture;
  private readonly dt: Phaser.Textures.DynamicTexture;

  constructor({ scene, x = 0, y = 0, backgroundKey, labelBackgroundColor, frameTextureKey }: TintedLabelConfig) {
    // A placeholder, since baking needs the scene, which is there only after this call.
    super(scene, x, y, '__DEFAULT');
    this.backgroundKey = backgroundKey;
    this.labelBackgroundColor = labelBackgroundColor;
    this.frameTextureKey = frameTextureKey;
    // Reads the three fields above, so they have to be set first.
    this.dt = this.bake(hubOf(scene).dynamicTextureManager);
    this.setTexture(this.dt.key);
    scene.add.existing(this);
  }

  override destroy(fromScene?: boolean): void {
    // Looked up first because the engine's destroy clears the scene. A second call finds no scene,
    // hence no pool, and does not release the texture twice.
    const pool = (this.scene?.game as Game | undefined)?.dynamicTextureManager;
    super.destroy(fromScene);
    pool?.releaseTexture(this.dt); // only once nothing shows it any more
  }

  private bake(pool: Game['dynamicTextureManager']) {
    const ground = findPicture(this.scene, this.backgroundKey);
    const frame = findPicture(this.scene, this.frameTextureKey);
    // The ground alone decides the size asked for; the frame's own size is not considered.
    const { width, height } = this.scene.textures.getFrame(...ground)!;
    const corner = { originX: 0, originY: 0 };
    const label = pool.requestTexture(width, height);
    const tinted = { ...corner, tint: this.labelBackgroundColor };
    drawLasting(this.scene, this, () =>
      label
        .stamp(...ground, 0, 0, tinted)
        .stamp(...frame, FRAME_X, 0, corner)
        .render(),
    );
    return label;
  }
}
