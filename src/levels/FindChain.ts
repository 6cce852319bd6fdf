import type { ComboLevel } from '../core/HiddenSceneEvents';

/** How long a find waits for the next one. */
export const CHAIN_WINDOW = 3000;
const STRONGEST = 5;

/** Counts quick finds: the second in a row starts a combo, which lasts until the combo bar runs empty. */
export class FindChain {
  count = 0;
  inCombo = false;

  /** The combo step this find reaches; none for the first of a chain. */
  find(): ComboLevel | undefined {
    this.count += 1;
    if (this.count < 2) return undefined;
    this.inCombo = true;
    return Math.min(this.count - 1, STRONGEST) as ComboLevel;
  }

  /** A miss starts the count again; the bar goes on running. */
  miss() {
    this.count = 0;
  }

  /** No find came in time. */
  pause() {
    if (!this.inCombo) this.count = 0;
  }

  barIsEmpty() {
    this.count = 0;
    this.inCombo = false;
  }
}
