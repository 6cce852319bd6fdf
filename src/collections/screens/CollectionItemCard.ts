import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import type { VerdaText } from '../../ui/texts/VerdaText';
import type { CollectionItem } from '../CollectionItem';
import { animate } from './animate';
import { CollectionWidget } from './CollectionWidget';
import { CARD, CollectionGuiEvent, CollectionTextStyle, CollectionTexture, ItemCardLayout, ItemCardText } from './look';

type Image = Phaser.GameObjects.Image;

const CLOSE = 2.5;
/** The picture within its frame. */
const PAINTED = { x: 20, y: 19, width: 324, height: 250 };
const NAME_ROOM = 0.85 * CARD.width;

/** A card in its open set. One that the player has turns round to its picture, and can be held close. */
export class CollectionItemCard extends CollectionWidget {
  name_mask?: Image;
  name_text?: VerdaText;
  private sticker: Image[] = [];
  private start = { x: 0, y: 0 };

  constructor(
    scene: Phaser.Scene,
    readonly card: CollectionItem,
  ) {
    super(scene, card.isLocked() ? CollectionTexture.LOCKED : CollectionTexture.EMPTY);
    this.setAlpha(0);
  }

  // ---- its entrance ----

  async show() {
    await this.fade(this, 1, 200);
    this.addEvents();
    await this.turnAround();
  }

  hide() {
    return this.fade(this, 0, 200);
  }

  addEvents() {
    this.bg.setInteractive().on('pointerdown', () => void this.goFullScreen());
  }

  /** Only the picture turns, so that the card can be taken up meanwhile. */
  async turnAround() {
    if (!this.card.isCollected()) return;
    const { bg: targets, scene } = this;
    const { width, height } = CARD;
    await animate(scene, {
      targets,
      displayHeight: { value: 1.2 * height, ease: 'Back.easeIn' },
      displayWidth: { value: 0.9 * width, ease: 'Back.easeOut' },
      duration: 300,
    });
    await animate(scene, { targets, displayWidth: 0, angle: -15, duration: 200, ease: 'Back.easeIn' });
    if (!this.scene) return;
    this.showFront();
    const straight = { displayWidth: width, displayHeight: height, angle: 0 };
    await animate(scene, { targets, ...straight, duration: 200, ease: 'Back.easeOut' });
    if (!this.scene) return;
    SoundEffects.collectionCard(scene);
    this.showNEW();
  }

  /** A picture that couldn't be read leaves the empty frame. */
  showFront() {
    const { bg, scene, card } = this;
    const { displayWidth, displayHeight } = bg;
    if (scene.textures.exists(card.static.imageKey)) bg.setTexture(card.static.imageKey);
    bg.setDisplaySize(displayWidth, displayHeight);
  }

  showNEW() {
    if (this.card.data.acknowledged) return;
    const { STICKER } = ItemCardLayout;
    this.sticker = [
      this._createItem(CollectionTexture.STICKER, STICKER).setScale(0.9),
      this._createText(ItemCardText.NEW, CollectionTextStyle.STICKER_TEXT, STICKER),
    ];
    for (const part of this.sticker) part.setAlpha(0);
    void this.fade(this.sticker, 1, 500, 'Back.easeIn');
  }

  // ---- its name ----

  showName() {
    this.createNameMask();
    return this.createNameText();
  }

  /** Darkens a picture towards its lower edge, where the name stands. */
  createNameMask() {
    const { x, y, width, height } = PAINTED;
    this.name_mask = this._createItem(CollectionTexture.EMPTY).setTint(0x54342e).setTintMode(Phaser.TintModes.FILL);
    this.name_mask.setAlpha(0).setCrop(x, y + height / 2, width, height / 2);
    this.moveBelowSticker(this.name_mask);
    void this.shadeName(1, 500);
  }

  async createNameText() {
    const { card, scene } = this;
    const { ITEM_NAME, ITEM_NAME_DARK } = CollectionTextStyle;
    const { x, y } = ItemCardLayout.NAME;
    const style = card.isCollected() ? ITEM_NAME : ITEM_NAME_DARK;
    const name = this._createBitmapText(card.static.name, style, { x, y: y + 45 }).setAlpha(0);
    this.name_text = name.setScale(Math.min(1, NAME_ROOM / name.width));
    this.moveBelowSticker(name);
    await animate(scene, { targets: name, y, alpha: 1, duration: 700, ease: 'Back.easeOut' });
  }

  private moveBelowSticker(part: Phaser.GameObjects.GameObject) {
    const [first] = this.sticker;
    if (first) this.moveBelow(part as Image, first);
  }

  private async shadeName(alpha: number, duration: number) {
    const { name_mask: targets } = this;
    if (!targets || !this.card.isCollected()) return;
    await animate(this.scene, { targets, alphaBottomLeft: alpha, alphaBottomRight: alpha, duration });
  }

  // ---- held close ----

  async goFullScreen() {
    const { scene, bg } = this;
    const game = hubOf(scene).disableInput();
    SoundEffects.buttonPress(scene);
    SoundEffects.openCard(scene);
    bg.disableInteractive();
    this.takeOffSticker();
    const blocker = this.createScreenBlocker(CLOSE);
    const info = this.createItemInfo();
    this.parentContainer.emit(CollectionGuiEvent.HIDE);
    this.parentContainer.bringToTop(this);
    await this.goToFront(info, blocker);
    game.enableInput();
    blocker.once('pointerdown', () => void this.hideInfo(blocker, info));
  }

  /** The player has seen that it is new. */
  private takeOffSticker() {
    const sticker = this.sticker.splice(0);
    if (!sticker.length) return;
    this.card.acknowledge();
    void this.fade(sticker, 0, 500, 'Back.easeOut').then(() => {
      for (const part of sticker) part.destroy();
    });
  }

  createItemInfo() {
    const { data } = this.card;
    const { ITEM_INFO_COLLECTED, ITEM_INFO_NOT_COLLECTED } = ItemCardText;
    const day = new Date(data.dateCollected).toLocaleDateString('en-US');
    const text = data.collected ? `${ITEM_INFO_COLLECTED} ${day}` : ITEM_INFO_NOT_COLLECTED;
    return this._createBitmapText(text, CollectionTextStyle.ITEM_INFO, ItemCardLayout.INFO).setAlpha(0);
  }

  createScreenBlocker(sizeFactor = 1) {
    const { width, height } = this.scene.scale;
    const blocker = this._createItem('__WHITE').setTint(0).setAlpha(0);
    this.sendToBack(blocker.setDisplaySize(sizeFactor * width, sizeFactor * height));
    return blocker.setInteractive();
  }

  async goToFront(info: VerdaText, blocker: Image) {
    const { scene, x, y } = this;
    this.start = { x, y };
    SoundEffects.swoosh(scene);
    if (this.card.isCollected()) {
      void this.shadeName(0, 600);
      void this.fade(this.name_text, 0, 600);
    }
    await animate(scene, { targets: this, x: 0, y: 0, scale: CLOSE, duration: 500, ease: 'Back.easeOut' });
    await this.fade(blocker, 0.7, 300);
    void this.fade(info, 1, 300);
  }

  async hideInfo(blocker: Image, info: VerdaText) {
    const { scene } = this;
    const game = hubOf(scene).disableInput();
    scene.tweens.killTweensOf(info);
    this.parentContainer.emit(CollectionGuiEvent.SHOW);
    SoundEffects.swoosh(scene);
    void this.shadeName(1, 500);
    void this.fade(this.name_text, 1, 500);
    await this.fade([blocker, info], 0, 300);
    blocker.destroy();
    info.destroy();
    await this.goBack();
    game.enableInput();
  }

  private async goBack() {
    SoundEffects.closeCard(this.scene);
    await animate(this.scene, { targets: this, ...this.start, scale: 1, duration: 300, ease: 'Back.easeIn' });
    this.bg.setInteractive();
  }

  private async fade(targets: object | undefined, alpha: number, duration: number, ease?: string) {
    if (targets) await animate(this.scene, { targets, alpha, duration, ease });
  }
}
