import { unitOf } from '../../core/hubOf';
import { animate } from '../../engine/animate';
import type { GuiScene } from '../../hud/GuiScene';
import { SectionSlider } from './SectionSlider';

const COLUMNS = 4;
const CELL = { width: 480, height: 470 };
/** What a set takes of its cell, from the upper edge of its card to the words below it. */
const SET = { middle: 179, height: 403 };
/** The part of the screen that header and edges leave free. */
const FREE = { top: 155, bottom: 1025 };
/** The cards' upper edge lies just below the title. */
const TITLE = 136;

/** Sets that fill the screen under the first one, when the list has come to its end. */
const lastInView = (shape: number) => (shape > 2.399 ? 0 : shape > 1.6 ? 4 : 8);

/** All sets of the collections, in four columns as wide as the screen allows. */
export class CollectionSlider extends SectionSlider {
  constructor(scene: GuiScene) {
    const { width, height } = scene.scale;
    super({ scene, x: width / 2, end_index: lastInView(width / height) });
    this.setAlpha(0);
  }

  async show() {
    this.rescaleSlider();
    this.setScaleFactor();
    this.createCollectionSections();
    this.createPartialSections();
    this.sortAllCardsByUnlockLevel();
    this.createMatrix();
    await this.animateIn();
  }

  rescaleSlider() {
    const { width, height } = this.scene.scale;
    this.setScale(Math.min(width / height, 1.85) / 1.7777);
  }

  /** Whatever its size, the list stays under the finger. */
  setScaleFactor() {
    this.scale_factor = 1;
  }

  createMatrix() {
    const unit = unitOf(this.scene);
    for (const [i, card] of this.cards.entries()) {
      const row = Math.floor(i / COLUMNS);
      card.setPosition(((i % COLUMNS) - 1.5) * CELL.width * unit, (this.top + row * CELL.height) * unit);
    }
    this.updateMinAndMaxValues();
  }

  /** Few sets lie in the middle of the free part, many begin close to the header. */
  private get top(): number {
    const { cards, scale } = this;
    const rows = Math.ceil(cards.length / COLUMNS);
    const room = FREE.bottom - FREE.top - scale * ((rows - 1) * CELL.height + SET.height);
    return Math.max(TITLE, FREE.top + room / 2) / scale + SET.middle;
  }

  async animateIn() {
    const { y, scene } = this;
    this.y += 0.3 * scene.scale.height;
    await animate(scene, { targets: this, y, alpha: 1, duration: 300, ease: 'Back.easeOut' });
  }

  async animateOut() {
    const { scene } = this;
    const y = this.y + 0.5 * scene.scale.height;
    await animate(scene, { targets: this, y, alpha: 0, duration: 500, ease: 'Back.easeIn' });
  }

  hide() {
    return this.animateOut();
  }
}
