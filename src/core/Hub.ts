import Phaser from 'phaser';
import { type Holder, isThere, whenGone } from './Holder';

/** What somebody can need from everybody else for a while. */
type Quiet =
  /** Nothing is pressed: something is on its way. */
  | 'input'
  /** A popup is open, or will be in a moment. */
  | 'popup'
  /** Something else covers the screen: a layer, a photo, the leaves. */
  | 'layer'
  /** The level's time stands. It does so behind layers, too. */
  | 'clock'
  /** No idle hooks. */
  | 'hooks';

/** The running engine as every scene and widget knows it: its measures, and who needs quiet. */
export class Hub extends Phaser.Game {
  /** Told whenever somebody begins or ends to need quiet. */
  static readonly QUIET_CHANGED = 'quietChanged';

  /** Who holds what. A look at it in the console tells why a screen takes no taps. */
  readonly holds: Record<Quiet, Map<() => void, Holder>> = {
    input: new Map(),
    popup: new Map(),
    layer: new Map(),
    clock: new Map(),
    hooks: new Map(),
  };

  // Asked anew each time: a phone may know its real size only after the start.

  /** 1 at 16:9, less on wider screens. */
  get aspectRatioModifier(): number {
    return 1 + (1.77 - Number(this.config.width) / Number(this.config.height)) / 2;
  }

  /** 1 at a height of 1080. */
  get responsiveValue(): number {
    return Number(this.config.height) / 1080;
  }

  // ---- who needs quiet ----

  /**
   * Asks for quiet until the answer is called, once or more often. Nobody else can end it, and it ends by itself when its
   * holder is destroyed or its scene closes or goes to sleep.
   */
  hold(what: Quiet, holder: Holder): () => void {
    if (!isThere(holder)) return () => {};
    const holds = this.holds[what];
    const release = () => {
      if (!holds.delete(release)) return;
      forget();
      this.followHolds();
    };
    const forget = whenGone(holder, release);
    holds.set(release, holder);
    this.followHolds();
    return release;
  }

  /** The same for as long as the work lasts, however it ends. */
  async holdWhile<Result>(what: Quiet, holder: Holder, work: () => Promise<Result>): Promise<Result> {
    const release = this.hold(what, holder);
    try {
      return await work();
    } finally {
      release();
    }
  }

  private followHolds() {
    const isEnabled = !this.holds.input.size;
    if (isEnabled && !this.input.enabled) this.resetPointers();
    this.input.enabled = isEnabled;
    this.events.emit(Hub.QUIET_CHANGED);
  }

  /** Something may open over the screen. Whatever doesn't wait in the queue of popups has to ask. */
  get isFree(): boolean {
    const { input, popup, layer } = this.holds;
    return input.size + popup.size + layer.size === 0;
  }

  /** Something is to be read or answered, or the level has not begun. */
  get clockRests(): boolean {
    const { layer, clock } = this.holds;
    return layer.size + clock.size > 0;
  }

  /** For the phone's back button. */
  get canLeaveGame(): boolean {
    return this.isFree;
  }

  get inPopUp(): boolean {
    return this.holds.popup.size > 0;
  }

  get hook_blocker(): boolean {
    return this.holds.hooks.size > 0;
  }

  /** Lets go of every press that the engine still holds. */
  resetPointers(): this {
    for (const pointer of this.input.pointers) pointer.reset();
    return this;
  }
}
