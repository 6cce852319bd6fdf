import type { Hub } from '../core/Hub';

/** The game's input while something is being told: switched off for a while, and given back once, however that ends. */
export class HeldInput {
  private isHeld = false;

  constructor(private readonly hub: Hub) {}

  hold() {
    this.isHeld = true;
    this.hub.disableInput();
  }

  giveBack() {
    if (!this.isHeld) return;
    this.isHeld = false;
    this.hub.enableInput();
  }
}
