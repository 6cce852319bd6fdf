import { unitOf } from '../../core/hubOf';
import type { GuiScene } from '../../hud/GuiScene';
import { animate } from './animate';
import { SectionSlider } from './SectionSlider';

const COLUMNS = 4;
const CELL = { width: 480, height: 470 };
/** What a set takes of its cell, from the upper edge of its card to the words below it. */
const SET = { middle: 179, height: 403 };
/** The part of the screen that header and edges leave free. */
const FREE = { top: 155, bottom: 1025 };

/** All sets of the collections, in four columns as wide as the screen allows. */
export class CollectionSlider extends SectionSlider {
  constructor(scene: GuiScene) {
    const { width, height } = scene.scale;
    super(scene, width / 2);
    this.setScale(Math.min(1, width / height / 1.7777)).setAlpha(0);
  }

  async show() {
    this.createCollectionSections();
    this.createPartialSections();
    this.sortAllCardsByUnlockLevel();
    this.createMatrix();
    await this.animateIn();
  }

  /** Few sets lie in the middle of the free part, many begin at its top. */
  createMatrix() {
    const { cards, scene, scale } = this;
    const unit = unitOf(scene);
    const rows = Math.ceil(cards.length / COLUMNS);
    const room = FREE.bottom - FREE.top - scale * ((rows - 1) * CELL.height + SET.height);
    const first = (FREE.top + Math.max(0, room / 2)) / scale + SET.middle;
    const rowAt = (row: number) => (first + row * CELL.height) * unit;
    for (const [i, card] of cards.entries())
      card.setPosition(((i % COLUMNS) - 1.5) * CELL.width * unit, rowAt(Math.floor(i / COLUMNS)));
    const rowsInView = Math.ceil((FREE.bottom - FREE.top) / scale / CELL.height);
    this.setEnds(rowAt(0) * scale, rowAt(Math.max(0, rows - rowsInView)) * scale);
  }

  private async animateIn() {
    const { y, scene } = this;
    this.y += 0.3 * scene.scale.height;
    await animate(scene, { targets: this, y, alpha: 1, duration: 300, ease: 'Back.easeOut' });
  }

  async hide() {
    const { scene } = this;
    const y = this.y + 0.5 * scene.scale.height;
    await animate(scene, { targets: this, y, alpha: 0, duration: 500, ease: 'Back.easeIn' });
  }
}
