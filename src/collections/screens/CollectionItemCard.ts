import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { translate } from '../../core/translate';
import { animate } from '../../engine/animate';
import type { VerdaText } from '../../ui/texts/VerdaText';
import type { CollectionItem } from '../CollectionItem';
import { CollectionWidget } from './CollectionWidget';
import { CARD, CollectionGuiEvent, CollectionTextStyle, CollectionTexture, ItemCardLayout, ItemCardText } from './look';

type Image = Phaser.GameObjects.Image;
/** How dense the shading behind the name is at the picture's corners: above, then below. */
type Shading = readonly [number, number, number, number];

const { EMPTY, LOCKED, STICKER } = CollectionTexture.ITEM_CARD;
const SHADED: Shading = [0, 0, 1, 1];
const CLEAR: Shading = [0, 0, 0, 0];
const CLOSE = 2.5;
/** The picture within its frame. */
const PAINTED = { x: 20, y: 19, width: 324, height: 250 };
const NAME_ROOM = 0.85 * CARD.width;

/** A card in its open set. One that the player has turns round to its picture, and can be held close. */
export class CollectionItemCard extends CollectionWidget {
  declare readonly bg: Image;
  name_mask?: Image;
  name_text?: VerdaText;
  private sticker: Image[] = [];

  constructor(
    scene: Phaser.Scene,
    readonly card: CollectionItem,
  ) {
    super({ scene, add_to_scene: true, bg: card.isLocked() ? LOCKED : EMPTY });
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
    this.setInteractive().on('pointerdown', () => void this.goFullScreen());
  }

  /** Only the picture turns, so that the card can be taken up meanwhile. */
  async turnAround() {
    if (!this.card.isCollected()) return;
    const { bg: targets, scene } = this;
    const { width, height } = CARD;
    await animate(this, {
      targets,
      displayHeight: { value: 1.2 * height, ease: 'Back.easeIn' },
      displayWidth: { value: 0.9 * width, ease: 'Back.easeOut' },
      duration: 300,
    });
    await animate(this, { targets, displayWidth: 0, angle: -15, duration: 200, ease: 'Back.easeIn' });
    this.showFront();
    const straight = { displayWidth: width, displayHeight: height, angle: 0 };
    await animate(this, { targets, ...straight, duration: 200, ease: 'Back.easeOut' });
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
    this.sticker = this._createSticker(STICKER, ItemCardText.NEW, ItemCardLayout.STICKER);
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
    this.name_mask = this._createItem(EMPTY).setTint(0x54342e).setTintMode(Phaser.TintModes.FILL);
    this.name_mask.setAlpha(0).setCrop(x, y + height / 2, width, height / 2);
    this.moveBelowSticker(this.name_mask);
    void this.shadeName(SHADED, 500);
  }

  async createNameText() {
    const { card, scene } = this;
    const { ITEM_NAME, ITEM_NAME_DARK } = CollectionTextStyle;
    const { x, y } = ItemCardLayout.NAME;
    const style = card.isCollected() ? ITEM_NAME : ITEM_NAME_DARK;
    const name = this._createBitmapText(translate(scene, card.static.name), style, x, y + 45).setAlpha(0);
    this.name_text = name.setScale(Math.min(1, NAME_ROOM / name.width));
    this.moveBelowSticker(name);
    await animate(scene, { targets: name, y, alpha: 1, duration: 700, ease: 'Back.easeOut' });
  }

  private moveBelowSticker(part: Phaser.GameObjects.GameObject) {
    const [first] = this.sticker;
    if (first) this.moveBelow(part as Image, first);
  }

  private async shadeName(shading: Shading, duration: number) {
    const { name_mask: targets } = this;
    if (!targets || !this.card.isCollected()) return;
    const [alphaTopLeft, alphaTopRight, alphaBottomLeft, alphaBottomRight] = shading;
    const corners = { alphaTopLeft, alphaTopRight, alphaBottomLeft, alphaBottomRight };
    await animate(this.scene, { targets, ...corners, duration });
  }

  // ---- held close ----

  async goFullScreen() {
    const { scene, bg } = this;
    SoundEffects.buttonPress(scene);
    SoundEffects.openCard(scene);
    bg.disableInteractive();
    this.takeOffSticker();
    const blocker = this.createScreenBlocker(CLOSE);
    const info = this.createItemInfo();
    this.parentContainer.emit(CollectionGuiEvent.HIDE);
    this.parentContainer.bringToTop(this);
    await hubOf(scene).holdWhile('input', this, () => this.goToFront(info, blocker, CLOSE));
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
    const { x, y } = ItemCardLayout.INFO;
    const { ITEM_INFO_COLLECTED, ITEM_INFO_NOT_COLLECTED } = ItemCardText;
    const { playerLanguage } = hubOf(this.scene).localization;
    const day = new Date(data.dateCollected).toLocaleDateString(playerLanguage);
    const words = translate(this.scene, data.collected ? ITEM_INFO_COLLECTED : ITEM_INFO_NOT_COLLECTED);
    const text = data.collected ? `${words} ${day}` : words;
    return this._createBitmapText(text, CollectionTextStyle.ITEM_INFO, x, y).setAlpha(0);
  }

  createScreenBlocker(sizeFactor = 1) {
    const { width, height } = this.scene.scale;
    const blocker = this._createItem('__WHITE').setTint(0).setAlpha(0);
    this.sendToBack(blocker.setDisplaySize(sizeFactor * width, sizeFactor * height));
    return blocker.setInteractive();
  }

  async goToFront(info: VerdaText, blocker: Image, scale = 1, duration = 500, x = 0, y = 0) {
    const { scene } = this;
    this.start_x = this.x;
    this.start_y = this.y;
    SoundEffects.swoosh(scene);
    if (this.card.isCollected()) {
      void this.shadeName(CLEAR, 600);
      void this.fade(this.name_text, 0, 600);
    }
    await animate(scene, { targets: this, x, y, scale, duration, ease: 'Back.easeOut' });
    await this.showScreenBlocker(blocker, info);
  }

  async showScreenBlocker(blocker: Image, info: VerdaText) {
    await this.fade(blocker, 0.7, 300);
    void this.showItemInfo(info);
  }

  showItemInfo(info: VerdaText) {
    return this.fade(info, 1, 300);
  }

  async hideInfo(blocker: Image, info: VerdaText, shading = SHADED, duration = 300) {
    const { scene } = this;
    scene.tweens.killTweensOf(info);
    this.parentContainer.emit(CollectionGuiEvent.SHOW);
    SoundEffects.swoosh(scene);
    this.hideName(shading);
    await hubOf(scene).holdWhile('input', this, async () => {
      await this.fade([blocker, info], 0, duration);
      blocker.destroy();
      info.destroy();
      await this.goBack(this.start_x, this.start_y);
    });
  }

  /** The name lies on the picture again. */
  hideName(shading = SHADED, duration = 500) {
    if (!this.card.isCollected()) return;
    void this.shadeName(shading, duration);
    void this.fade(this.name_text, 1, duration);
  }

  async goBack(x = 0, y = 0, scale = 1, duration = 300) {
    SoundEffects.closeCard(this.scene);
    await animate(this.scene, { targets: this, x, y, scale, duration, ease: 'Back.easeIn' });
    this.setInteractive();
  }

  private async fade(targets: object | undefined, alpha: number, duration: number, ease?: string) {
    if (targets) await animate(this.scene, { targets, alpha, duration, ease });
  }
}
