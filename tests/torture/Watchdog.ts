import type { View } from './look';

/** In this time something must have happened, however slow the machine is. */
const PATIENCE = { time: 60_000, frames: 300 };

/** Notices when the game has stopped: nothing changes whatever the player does, or nobody lets the player do anything. */
export class Watchdog {
  private sight = '';
  private lastChange = { time: 0, frame: 0 };
  private lastInput = { time: 0, frame: 0 };

  isFrozen(view: View): boolean {
    const { scenes, targets, itemsLeft, owned, takesInput, frame } = view;
    const now = { time: Date.now(), frame };
    const sight = JSON.stringify([scenes, targets.map(({ name }) => name), itemsLeft, owned]);
    if (sight !== this.sight) this.lastChange = now;
    if (takesInput) this.lastInput = now;
    this.sight = sight;
    return [this.lastChange, this.lastInput].some(
      last => now.time > last.time + PATIENCE.time && now.frame > last.frame + PATIENCE.frames,
    );
  }

  /** The page has begun anew. */
  reset() {
    this.lastChange = this.lastInput = { time: Date.now(), frame: 0 };
  }
}
