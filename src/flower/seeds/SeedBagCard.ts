import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { translate } from '../../core/translate';
import { drawLasting } from '../../engine/drawLasting';
import { findPicture, type Picture } from '../../ui/findPicture';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { FontFamily } from '../../ui/texts/FontFamily';
import { VerdaText } from '../../ui/texts/VerdaText';
import type { ValleyFlower } from '../ValleyFlower';

export interface SeedBagCardConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  id?: number;
  isLocked?: boolean;
  /** Nobody knows it yet. */
  isVeryLocked?: boolean;
  flowerIsOwned?: boolean;
  central_image_texture?: string;
  flower_label?: string;
  /** Only on the card of the flower that grows now. */
  currentFlower?: ValleyFlower;
}

const SIZE = 0.85;
const SHADOW = 0x613181;
const TILT = -7;
const BAG_Y = -250;
const BAG_SCALE = 0.75;
/** Of the bag, on both sides of its label. */
const BAG_MARGIN = 255;

/** A flower of the valley as seeds: the one that grows, the one that comes next, or one that nobody knows yet. */
export class SeedBagCard extends Phaser.GameObjects.Container {
  readonly texture_key: string;
  readonly background: Phaser.GameObjects.Image;

  constructor(private readonly config: SeedBagCardConfig) {
    const { scene, x, y, id = 0, isVeryLocked } = config;
    super(scene, x, y);
    this.texture_key = `bagOfSeedsTexture_${id}_${isVeryLocked ? 'unknown' : config.central_image_texture}`;
    this.bake();
    this.background = scene.add.image(0, 0, this.texture_key).setInteractive();
    this.background.on(Phaser.Input.Events.POINTER_DOWN, () => this.explain());
    this.add(this.background).setScale(SIZE);
  }

  // ---- the picture ----

  /** All parts as one. */
  private bake() {
    const { scene, texture_key } = this;
    const { width, height } = scene.textures.getFrame(...this.find('card_medium_2'))!;
    const texture = scene.textures.addDynamicTexture(texture_key, width, height)!;
    drawLasting(scene, this, () => {
      const parts = new Phaser.GameObjects.Container(scene, width / 2, height / 2, this.draw());
      texture.clear().draw(parts).render();
      parts.destroy();
    });
  }

  private draw(): Phaser.GameObjects.GameObject[] {
    const { isLocked, isVeryLocked, flowerIsOwned } = this.config;
    const { next, owned, current } = hubOf(this.scene).localization.mainMenu.bagOfSeeds;
    const card = this.picture('card_medium_2', 0, 0);
    if (isVeryLocked) return [card, ...this.stripe('unknown', '???'), ...this.drawSecret()];
    if (isLocked) return [card, ...this.stripe('next', next), ...this.drawSeeds()];
    if (flowerIsOwned) return [card, ...this.stripe('current', owned), ...this.drawOwned()];
    return [card, ...this.stripe('current', current), ...this.drawSeeds()];
  }

  private find(frame: string) {
    return findPicture(this.scene, [SpritesheetKey.BAG_OF_SEEDS, frame]);
  }

  private picture(picture: Picture, x: number, y: number): Phaser.GameObjects.Image {
    const found = typeof picture === 'string' ? this.find(picture) : findPicture(this.scene, picture);
    return new Phaser.GameObjects.Image(this.scene, x, y, ...found);
  }

  private write(x: number, y: number, words: string, size: number, color: string) {
    return new VerdaText(this.scene, x, y, words, { fontFamily: FontFamily.DEFAULT, fontSize: `${size}px`, color });
  }

  private stripe(kind: string, words: string) {
    const ribbon = this.picture(`card_stripe_${kind}`, -154, -343);
    return [ribbon, this.write(ribbon.x - 22, ribbon.y - 22, words, 34, '#ffffff').setAngle(-45)];
  }

  private drawSecret() {
    return [
      this.picture('seed_bag_card_question_mark', 0, 185),
      this.picture('seed_bag_arrow_question_mark', 0, -70),
      this.picture('seed_bag_question_mark', 0, -220),
    ];
  }

  private drawSeeds() {
    const { id = 0, isLocked } = this.config;
    const card = this.picture(isLocked ? 'seed_bag_card_locked' : 'seed_bag_card', 0, 185);
    const flower = this.drawFlower(17, 324, card.height - 120);
    if (isLocked) flower.setTint(SHADOW).setTintMode(Phaser.TintModes.FILL);
    const seed = this.picture(`seed_bag_seed_${id % 5}`, 0, -85);
    return [seed, this.picture('seed_bag_arrow', 110, -60), card, flower, ...this.drawBag()];
  }

  private drawOwned() {
    const card = this.picture('seed_bag_card', 0, 105).setScale(1.25);
    return [card, this.drawFlower(40, 268, card.displayHeight - 130), ...this.drawBag()];
  }

  private drawFlower(x: number, y: number, height: number) {
    const { scene, config } = this;
    const found = findPicture(scene, config.central_image_texture ?? '__DEFAULT');
    const flower = new Phaser.GameObjects.Image(scene, x, y, ...found).setOrigin(0.5, 1).setAngle(TILT);
    return flower.setScale(height / flower.height);
  }

  private drawBag() {
    const bag = this.picture('seed_bag_no_label', 0, BAG_Y).setScale(BAG_SCALE);
    const label = this.write(0, BAG_Y + 5, this.config.flower_label ?? '', 65, '#232339');
    const room = Math.max(0, bag.displayWidth - BAG_MARGIN);
    return [bag, label.setScale(Math.min(1, room / label.width))];
  }

  // ---- the explanation ----

  private explain() {
    const { scene } = this;
    const { Character, PanelSize } = PopUpMessage;
    const look = { characterKey: Character.JASMINE, panelSize: PanelSize.MEDIUM };
    new PopUpMessage({ scene, messageText: this.explanation, ...look });
  }

  get explanation(): string {
    const { case1, case2, case3 } = hubOf(this.scene).localization.mainMenu.bagOfSeedsCards;
    const { currentFlower } = this.config;
    if (!currentFlower) return case3;
    const { grow, maxGrow } = currentFlower;
    const name = translate(this.scene, currentFlower.name);
    const percentage = Math.floor((100 * grow) / maxGrow);
    if (percentage >= 100) return `${case1.part1} ${name} ${case1.part2}`;
    return `${case2.part1} ${name} ${case2.part2} ${percentage}% ${case2.part3}`;
  }

  override destroy(fromScene?: boolean) {
    const textures = this.scene?.textures;
    super.destroy(fromScene);
    if (textures?.exists(this.texture_key)) textures.remove(this.texture_key);
  }
}
