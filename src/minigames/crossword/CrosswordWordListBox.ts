/*
 * Lists the words in one column and answers the verdict on each submitted word. A match folds its
 * label away and then pays points with the label's place; anything else reports a miss at once.
 */
import Phaser from 'phaser';
import { FontFamily } from '../../ui/texts/FontFamily';
import type { Scored } from '../Tally';
import type { VerdictListener } from './WordManager';

interface PointsReceiver {
  dispatchPoints(match: boolean, data: Scored): void;
}

/** The words that are still to be found, below each other. A found one folds away and pays its points. */
export class CrosswordWordListBox extends Phaser.GameObjects.Container implements VerdictListener {
  readonly cells = new Map<string, Phaser.GameObjects.Text>();

  constructor(
    scene: Phaser.Scene,
    x: number,
    y: number,
    readonly words: readonly string[],
    private readonly referenceClass: () => PointsReceiver,
  ) {
    super(scene, x, y);
    scene.add.existing(this);
    this.creatCells();
  }

  private creatCells() {
    const { scene, words } = this;
    const unit = scene.scale.baseSize.height / 800;
    // The words share 560 of 800 units: seven get 80 each, and type of at most 68, which is 0.85
    // of that.
    const spacing = Math.floor((0.7 * 800) / words.length) * unit;
    const fontSize = `${Math.floor(Math.min(72 * unit, 0.85 * spacing))}px`;
    const style = { color: '#f5dcbe', fontFamily: FontFamily.DEFAULT, fontSize };
    for (const [i, word] of words.entries()) {
      const label = scene.add.text(0, spacing * (i + 1), word, style).setOrigin(0.5);
      this.cells.set(word, label);
      this.add(label);
    }
  }

  submit(word: string, matched: boolean) {
    const label = this.cells.get(word);
    if (matched && label) this.hide(label, word.length);
    else this.referenceClass().dispatchPoints(false, { pts: 0 });
  }

  private hide(label: Phaser.GameObjects.Text, pts: number) {
    const { width, height } = label;
    // Labels are placed relative to the container, so its own place is added to get the one on the
    // screen. This is read while the label still exists.
    const spot = { x: this.x + label.x, y: this.y + label.y, width, height, pts };
    const onComplete = () => {
      label.destroy();
      this.referenceClass().dispatchPoints(true, spot);
    };
    // Swells for 80 ms and folds for 200, so the points set off 280 ms after the verdict.
    this.scene.tweens.chain({
      targets: label,
      tweens: [
        { scaleX: 1.1, duration: 80 },
        { scaleX: 0, duration: 200, ease: 'Back.In', onComplete },
      ],
    });
  }
}
