import type Phaser from 'phaser';
import { hubOf, unitOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { translate } from '../../core/translate';
import { animate } from '../../engine/animate';
import { CollectionMessagePopup } from './CollectionMessagePopup';
import { CollectionWidget } from './CollectionWidget';
import { CARD, CollectionTextStyle, CollectionTexture, SectionCardLayout, SectionCardText } from './look';

const { BG, LOCKED } = CollectionTexture.SECTION_CARD;
const { LOCK, INFOBAR_TEXT, NAME } = SectionCardLayout;

/** The framed card that stands for a set among all sets. */
export abstract class SectionCardBase extends CollectionWidget {
  declare readonly bg: Phaser.GameObjects.Image;
  card_item!: Phaser.GameObjects.Image;
  abstract readonly unlocksAt: number;

  constructor(scene: Phaser.Scene) {
    super({ scene, add_to_scene: true, bg: BG });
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

  protected showName(words: string) {
    const name = this._createBitmapText(translate(this.scene, words), CollectionTextStyle.SET_NAME, NAME.x, NAME.y);
    name.setScale(Math.min(1, (0.7 * CARD.width) / name.width));
  }

  protected showLock() {
    this.card_item = this._createItem(LOCKED, LOCK.x, LOCK.y).setScale(LOCK.SCALE);
    const text = translate(this.scene, SectionCardText.INFOBAR).replace('#', `${this.unlocksAt}`);
    this._createBitmapText(text, CollectionTextStyle.INFO_BAR, INFOBAR_TEXT.x, INFOBAR_TEXT.y);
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
