import type Phaser from 'phaser';
import { DragScroller } from '../../ui/lists/DragScroller';
import type { Objective } from '../Objective';
import { WINDOW } from './look';
import { ObjectiveCard } from './ObjectiveCard';

const CARD_HEIGHT = 151;
const PITCH = CARD_HEIGHT + 12;
const DROP = 50;

/** The cards of one tab, to be dragged up and down behind their window. */
export class ObjectivesSlide extends DragScroller {
  readonly cards: ObjectiveCard[];

  /** `mask` is the window as it lies on the screen. */
  constructor(scene: Phaser.Scene, objectives: Objective[], mask: Phaser.Geom.Rectangle) {
    const { x, y, width, height } = WINDOW;
    const cards = objectives.map((objective, i) => {
      return new ObjectiveCard(scene, (CARD_HEIGHT - height) / 2 + 1 + i * PITCH, objective);
    });
    const { centerX, centerY } = mask;
    const onScreen = { x: centerX, y: centerY, width: mask.width, height: mask.height };
    super({ scene, x, y, horizontal: false, zone: { width, height }, mask: onScreen });
    this.cards = cards;
    this.container.add(cards);
    this.maxY = cards.length * PITCH - height;
  }

  /** It drops in, as far as it had been dragged. */
  override setVisible(isVisible: boolean): this {
    super.setVisible(isVisible);
    if (!isVisible) return this;
    const { y } = WINDOW;
    this.scene.tweens.add({ targets: this.setY(y - DROP), y, duration: 300, ease: 'Back.easeOut' });
    return this;
  }

  cardCollectedAt(pointer: { x: number; y: number }) {
    return this.cards.find(card => card.isCollectedAt(pointer));
  }
}
