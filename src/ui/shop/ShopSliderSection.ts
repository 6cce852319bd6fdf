import type Phaser from 'phaser';
import { unitOf } from '../../core/hubOf';
import { animate } from '../../engine/animate';
import { SlidingContainer } from '../lists/SlidingContainer';
import { ShopSection, type StripConfig } from './ShopSection';

type Card = Phaser.GameObjects.Container;

/** Between one card and the next, in ms. */
const STEP = 70;
const TRAVEL = 500;
/** How far below their place the cards wait, in the design. */
const DEPTH = 1000;

/** A shelf across the whole screen, to which the cards come one after the other. */
export class ShopSliderSection extends ShopSection {
  protected override createSlider({ width, height, isHorizontal }: StripConfig = {}) {
    const { HORIZONTAL, VERTICAL } = SlidingContainer.Orientation;
    this.useSlider({
      scene: this.scene,
      orientation: isHorizontal ? HORIZONTAL : VERTICAL,
      maskWidth: this.scene.scale.width,
      maskHeight: height,
      contentLength: width,
    });
  }

  /** Lets a drag that begins on a card's button move the strip, too. */
  protected passDrags(button: Phaser.GameObjects.GameObject) {
    const { slider, scene } = this;
    let start = 0;
    scene.input.setDraggable(button);
    button.on('dragstart', (pointer: Phaser.Input.Pointer) => {
      slider.emit('dragstart', pointer);
      start = slider.x - pointer.x;
    });
    button.on('drag', (pointer: Phaser.Input.Pointer) => slider.emit('drag', pointer, start + pointer.x, slider.y));
    button.on('dragend', (pointer: Phaser.Input.Pointer) => slider.emit('dragend', pointer));
  }

  /** Ends when all cards that can be seen have arrived. */
  tweenInItems(): Promise<void> {
    const depth = DEPTH * unitOf(this.scene);
    const cards = this.cardsInView;
    for (const card of cards) card.y += depth;
    return this.moveCards(cards, -depth, 'Back.easeOut');
  }

  tweenOutItems(): Promise<void> {
    return this.moveCards(this.cardsInView, DEPTH * unitOf(this.scene), 'Back.easeIn');
  }

  private get cardsInView(): Card[] {
    const { width } = this.scene.scale;
    return (this.slider.list as Card[]).filter(card => {
      const { x } = card.getWorldPoint();
      const half = card.getBounds().width / 2;
      return x + half > 0 && x - half < width;
    });
  }

  private moveCards(cards: Card[], way: number, ease: string): Promise<void> {
    if (!cards.length) return Promise.resolve();
    const delay = this.scene.tweens.stagger(STEP, {});
    return animate(this.scene, { targets: cards, y: `+=${way}`, ease, easeParams: [0.9], duration: TRAVEL, delay });
  }
}
