import Phaser from 'phaser';
import { unitOf } from '../core/hubOf';
import { unlessGone } from '../engine/unlessGone';
import { findPicture, type Picture } from '../ui/findPicture';
import { ItemLabel } from './ItemLabel';
import { type LabelArea, labelSlots } from './labelRules';

interface WantedItem {
  id: number;
  guiKey: string;
}

export interface ItemLabelsConfig extends LabelArea {
  x: number;
  y: number;
  items: WantedItem[];
  itemBackground?: Picture;
  mode?: string;
}

const CARD = 0xffcf9f;

/** What to look for now, and the queue of what comes after it. */
export class ItemLabelsContainer extends Phaser.GameObjects.Container {
  /** Not shown yet. */
  readonly item_queue: WantedItem[];

  constructor(
    scene: Phaser.Scene,
    private readonly config: ItemLabelsConfig,
  ) {
    super(scene, config.x, config.y);
    this.item_queue = config.items.map(({ id, guiKey }) => ({ id, guiKey }));
    scene.add.existing(this);
    for (const { x, y } of labelSlots(config, config.items.length)) {
      if (config.itemBackground) this.addCard(x, y, config.itemBackground);
      this.addLabel(x, y, true);
    }
  }

  get labels(): ItemLabel[] {
    return this.list.filter(child => child instanceof ItemLabel);
  }

  getStagedItems(): number[] {
    return this.labels.map(label => label.item_id);
  }

  /** Ends when the next item begins to come into the slot of the found one. */
  async removeItem(id: number): Promise<void> {
    const label = this.labels.find(({ item_id }) => item_id === id);
    if (!label || label.isBeingRemoved) return;
    const next = this.addLabel(label.x, label.y, false);
    await unlessGone(this, label.remove());
    void next?.show();
    label.destroy();
  }

  /** Gives every picture, also those that wait, another texture. */
  replaceTextures(replacementOf: (key: string) => string) {
    for (const label of this.labels) label.setTexture(replacementOf(label.texture.key));
    for (const item of this.item_queue) item.guiKey = replacementOf(item.guiKey);
  }

  private addCard(x: number, y: number, picture: Picture) {
    const card = this.scene.add.image(x, y, ...findPicture(this.scene, picture));
    this.add(card.setTint(CARD).setScale(Math.min(unitOf(this.scene), this.config.item_area_width / 320)));
  }

  private addLabel(x: number, y: number, isShown: boolean): ItemLabel | undefined {
    const item = this.item_queue.shift();
    if (!item) return undefined;
    const { item_area_width: width, item_area_height, max_visible_items, mode } = this.config;
    const slot = { width, height: item_area_height / max_visible_items };
    const label = new ItemLabel(this.scene, x, y, item.guiKey, item.id, isShown, slot, mode);
    this.add(label);
    return label;
  }
}
