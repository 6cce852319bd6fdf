import type Phaser from 'phaser';
import { hubOf, unitOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from './animate';
import { CollectionMessagePopup } from './CollectionMessagePopup';
import { CollectionWidget } from './CollectionWidget';
import { CollectionTextStyle, CollectionTexture, SectionCardLayout, SectionCardText } from './look';

/** The framed card that stands for a set among all sets. */
export abstract class SectionCardBase extends CollectionWidget {
  card_item!: Phaser.GameObjects.Image;
  abstract readonly unlocksAt: number;

  constructor(scene: Phaser.Scene) {
    super(scene, CollectionTexture.SECTION_CARD);
    this.setScale(unitOf(scene));
  }

  /** What a tap on it does. */
  abstract open(): Promise<void>;

  get isLocked() {
    return this.unlocksAt > hubOf(this.scene).collection.getUnlockValue();
  }

  contains(x: number, y: number) {
    return this.bg.getBounds().contains(x, y);
  }

  showSelected(tint = 0xbbbbbb) {
    this.bg.setTint(tint);
  }

  hideSelected() {
    this.bg.clearTint();
  }

  protected showLock() {
    const { LOCK } = SectionCardLayout;
    this.card_item = this._createItem(CollectionTexture.LOCKED, LOCK).setScale(LOCK.SCALE);
    const text = `${SectionCardText.INFOBAR} ${this.unlocksAt}`;
    this._createBitmapText(text, CollectionTextStyle.INFO_BAR, SectionCardLayout.INFOBAR_TEXT);
  }

  protected tell(messageText: string) {
    new CollectionMessagePopup({ scene: this.scene, messageText });
  }

  protected async shakeLock() {
    const { scene, card_item: targets } = this;
    SoundEffects.locked(scene);
    scene.tweens.killTweensOf(targets);
    await animate(scene, { targets: targets.setX(-5), x: 5, duration: 100, yoyo: true, repeat: 3 });
    targets.x = 0;
  }
}
