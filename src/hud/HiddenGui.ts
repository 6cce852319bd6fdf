import type Phaser from 'phaser';
import type { HiddenGuiConfig } from '../levels/LevelConfigGetter';
import { findPicture } from '../ui/findPicture';
import { type FoundItem, flyToLabel } from './flyToLabel';
import { ItemLabelsContainer } from './ItemLabelsContainer';

/** Of the frame's picture, in its own pixels: what hangs over the level, and what keeps its width at either end. */
const FRAME = { texture: 'gui_container_frame', overhang: 40, left: 130, right: 40 };

/** The strip beside the level's picture: paper in a frame of willow, and on it what to look for. */
export class HiddenGui {
  readonly background: Phaser.GameObjects.Image;
  readonly items: ItemLabelsContainer;

  constructor(
    private readonly scene: Phaser.Scene,
    config: HiddenGuiConfig,
    mode?: string,
  ) {
    const { x, y, width, height } = config;
    this.background = scene.add
      .image(x, y, ...findPicture(scene, config.gui_image_key))
      .setOrigin(0)
      .setDisplaySize(width, height)
      .setTint(config.labelBackgroundColor);
    this.addFrame(scene, config);
    this.items = new ItemLabelsContainer(scene, { ...config, mode });
  }

  /** The found item comes in from the picture, and its label makes room for the next one. */
  objectCollect(id: number, found?: FoundItem) {
    const label = this.items.labels.find(({ item_id }) => item_id === id);
    if (found && label) flyToLabel(this.scene, found, label);
    return this.items.removeItem(id);
  }

  private addFrame(scene: Phaser.Scene, { x, y, width, height }: HiddenGuiConfig) {
    const [key] = findPicture(scene, FRAME.texture);
    const scale = height / scene.textures.getFrame(key)!.height;
    const { overhang, left, right } = FRAME;
    scene.add
      .nineslice(x - overhang * scale, y, key, undefined, width / scale + overhang, 0, left, right)
      .setOrigin(0)
      .setScale(scale);
  }
}
