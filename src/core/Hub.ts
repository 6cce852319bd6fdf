import Phaser from 'phaser';

/** The running engine as every scene and widget knows it: its measures, its input, and whether a popup is open. */
export class Hub extends Phaser.Game {
  private openPopUps = 0;

  // Asked anew each time: a phone may know its real size only after the start.

  /** 1 at 16:9, less on wider screens. */
  get aspectRatioModifier(): number {
    return 1 + (1.77 - Number(this.config.width) / Number(this.config.height)) / 2;
  }

  /** 1 at a height of 1080. */
  get responsiveValue(): number {
    return Number(this.config.height) / 1080;
  }

  /** Whether at least one popup is open. Every popup sets it true when it opens and false when it closes. */
  get inPopUp(): boolean {
    return this.openPopUps > 0;
  }

  set inPopUp(open: boolean) {
    if (typeof open === 'boolean') this.openPopUps = Math.max(0, this.openPopUps + (open ? 1 : -1));
  }

  setInPopUp(open = true): this {
    this.inPopUp = open;
    return this;
  }

  /** Lets go of every press that the engine still holds. */
  resetPointers(): this {
    for (const pointer of this.input.pointers) pointer.reset();
    return this;
  }

  disableInput(): this {
    this.input.enabled = false;
    return this;
  }

  enableInput(): this {
    this.input.enabled = true;
    return this.resetPointers();
  }
}
