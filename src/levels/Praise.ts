import type Phaser from 'phaser';
import { type ComboLevel, HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { FillBar } from '../ui/bars/FillBar';
import { CHAIN_WINDOW, FindChain } from './FindChain';
import type { HiddenScene } from './HiddenScene';

const SIZE = 60;
const COMPLIMENTS = ['excellent', 'outstanding', 'perfect', 'amazing', 'astonishing'] as const;

/** Praises quick finds and feeds the combo bar, where there is one. */
export class Praise {
  private readonly chain = new FindChain();
  private chainTimer?: Phaser.Time.TimerEvent;

  constructor(private readonly picture: HiddenScene) {
    for (const word of this.compliments) picture.words.prepare(word, SIZE);
  }

  private get compliments(): string[] {
    const { levelScene } = this.picture.game.localization;
    return COMPLIMENTS.map(word => levelScene[word]);
  }

  /** Finds in the running chain; the sound of a find rises with it. */
  get complimentCounter() {
    return this.chain.count;
  }

  checkForCompliment() {
    const { picture, chain } = this;
    const bar = picture.gui?.comboBar;
    if (!bar) return;
    const level: ComboLevel | undefined = chain.find();
    this.startComplimentTimer();
    bar.off(FillBar.Events.EMPTY, this.onComboBarEmpty, this).on(FillBar.Events.EMPTY, this.onComboBarEmpty, this);
    if (!level) return;
    picture.createTextAtPointerPosition(this.compliments[level - 1], SIZE);
    void bar.addCumulativeValue(1);
    picture.emitter.emit(HiddenSceneEvents.COMBO, level);
  }

  /** A chain of finds doesn't wait for ever. */
  private startComplimentTimer() {
    const { chain, picture } = this;
    this.chainTimer?.remove();
    this.chainTimer = picture.time.addEvent({ delay: CHAIN_WINDOW, loop: true, callback: () => chain.pause() });
  }

  resetComplimentCounter() {
    this.chain.miss();
    this.chainTimer?.remove();
  }

  private onComboBarEmpty() {
    this.chain.barIsEmpty();
    this.chainTimer?.remove();
  }
}
