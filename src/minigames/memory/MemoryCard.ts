import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import type { SoundConfig } from '../../core/sound/CustomSoundManager';
import { findPicture, type Picture } from '../../ui/findPicture';
import { FontFamily } from '../../ui/texts/FontFamily';
import type { Scored } from '../Tally';
import { MemoryCardTweens } from './MemoryCardTweens';
import type { CardSlot } from './MemoryDeck';
import type { TurnedCard } from './MemoryMatcher';

/** What all cards of a run have in common. */
export interface CardLook {
  /** The atlas with the pictures. */
  cards_set: string;
  card_spritesheet: string;
  front: string;
  back: string;
  logo: string;
  sound_key: string;
}

export interface MemoryCardConfig extends CardLook, CardSlot {
  id: string;
  /** Frame of the picture, or "unique" and a text. */
  tile: string;
}

const { POINTER_DOWN } = Phaser.Input.Events;
const TEXT = 'unique';
/** Stereo place as a part of the card's own, delay and loudness of a tap's echoes. */
const ECHOES = [
  [1, 0, 1],
  [0.5, 0.15, 0.1],
  [0, 0.25, 0.05],
  [-0.5, 0.35, 0.025],
  [-1, 0.5, 0.01],
] as const;

/** A card that turns over when it is tapped. */
export class MemoryCard extends Phaser.GameObjects.Image implements TurnedCard {
  readonly id: string;
  visual_back = true;
  /** The picture on its face. */
  item!: Phaser.GameObjects.Image | Phaser.GameObjects.Text;
  /** The ornament on its back. */
  bg_item!: Phaser.GameObjects.Image;
  tile_parts: (Phaser.GameObjects.Image | Phaser.GameObjects.Text)[] = [];
  tweenManager!: MemoryCardTweens;

  // The board's part, which it puts in.
  getInteraction = () => false;
  setInteraction = (_permission?: boolean, _card?: TurnedCard) => {};
  getAudioLocation = () => 0;
  dispatchFromGameBox = () => {};
  cheer = () => {};
  dispatchFromPointsGui = (_match: boolean, _data?: Scored) => {};

  constructor(
    scene: Phaser.Scene,
    readonly config: MemoryCardConfig,
  ) {
    const { x, y, width, height, id, card_spritesheet, back } = config;
    super(scene, x, y, ...findPicture(scene, [card_spritesheet, back]));
    this.id = id;
    if (width < height) this.setDisplaySize(width, height);
    else this.setDisplaySize(height, width).setAngle(90);
    scene.add.existing(this);
  }

  // ---- its parts ----

  show() {
    this.item = this.addFace().setVisible(false);
    this.bg_item = this.addLogo();
    this.tile_parts = [this, this.item, this.bg_item];
    this.tweenManager = new MemoryCardTweens(this);
    this.setInteractive().on(POINTER_DOWN, this.tileClicked, this);
  }

  private addPicture(x: number, y: number, picture: Picture) {
    return this.scene.add.image(x, y, ...findPicture(this.scene, picture));
  }

  private addFace() {
    const { x, y, width, height, tile, cards_set } = this.config;
    if (tile.includes(TEXT)) {
      const style = { fontFamily: FontFamily.DEFAULT, fontSize: `${Math.min(width, height) / 1.25}px` };
      return this.scene.add.text(x, y, tile.replace(TEXT, '').trim(), style).setOrigin(0.5);
    }
    const face = this.addPicture(x, y, [cards_set, tile]);
    return face.setScale(Math.min(width / face.width, height / face.height) / 1.3);
  }

  private addLogo() {
    const { x, y, width, height, card_spritesheet, logo } = this.config;
    const image = this.addPicture(x + width / 35, y + height / 52, [card_spritesheet, logo]);
    const side = width < height ? width / image.width : height / image.height;
    return image.setScale(Math.min(side / 1.4, height / 1.05 / image.height, width / 1.05 / image.width));
  }

  // ---- turning ----

  tileClicked() {
    if (!this.getInteraction()) return;
    this.setInteraction(false);
    this.clickSound();
    this.off(POINTER_DOWN, this.tileClicked, this);
    void this.flipFront();
  }

  private clickSound() {
    const place = this.getAudioLocation();
    for (const [part, delay, volume] of ECHOES)
      this.playMonoTune(this.config.sound_key, { rate: 1.2, pan: part * place, delay, volume });
  }

  private playMonoTune(key: string, settings: SoundConfig) {
    hubOf(this.scene).SFX.play(key, settings);
  }

  private setTileDepth(depth: number) {
    for (const part of this.tile_parts) part.setDepth(depth);
  }

  private async flipFront() {
    this.setTileDepth(1);
    await this.tweenManager.turn(this.tile_parts);
    this.setInteraction(true, this);
  }

  async flipBack() {
    this.dispatchFromPointsGui(false);
    this.setInteraction(false);
    await this.tweenManager.turn(this.tile_parts);
    this.setTileDepth(0);
    this.on(POINTER_DOWN, this.tileClicked, this);
    this.setInteraction(true);
  }

  /** Swaps sides, at the moment when the card is seen from its edge. */
  showTile() {
    const { card_spritesheet, front, back } = this.config;
    this.visual_back = !this.visual_back;
    const { displayWidth, displayHeight } = this;
    this.setTexture(...findPicture(this.scene, [card_spritesheet, this.visual_back ? back : front]));
    this.setDisplaySize(displayWidth, displayHeight);
    this.item.setVisible(!this.visual_back);
    this.bg_item.setVisible(this.visual_back);
  }

  // ---- the end ----

  async animateMatch() {
    this.disableInteractive(); // it flies over cards that may be tapped
    this.setTileDepth(1);
    this.cheer();
    await this.tweenManager.tweenMatch();
    this.dispatchFromGameBox();
    await this.tweenManager.tweenOut();
    this.finish();
  }

  private finish() {
    const { x, y, config } = this;
    for (const part of this.tile_parts) part.setVisible(false);
    this.dispatchFromPointsGui(true, { x, y, width: config.width, height: config.height });
  }
}
