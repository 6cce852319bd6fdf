import type { MilestoneSaveData } from './ObjectiveDefinition';

/** How many rewards a repeating objective has paid, of how many. */
export class Milestone implements MilestoneSaveData {
  amount: number;
  current: number;
  readonly infinite: boolean;
  readonly initial_amount: number;
  readonly initial_current: number;

  constructor({ amount = 0, current = 0, infinite = false }: Partial<MilestoneSaveData>) {
    this.amount = this.initial_amount = amount;
    this.current = this.initial_current = current;
    this.infinite = infinite;
  }

  increment() {
    if (this.infinite || this.current < this.amount) this.current++;
  }

  reached() {
    return !this.infinite && this.current >= this.amount;
  }

  reset() {
    this.amount = this.initial_amount;
    this.current = this.initial_current;
  }

  getSaveData(): MilestoneSaveData {
    const { amount, current, infinite } = this;
    return { amount, current, infinite };
  }
}
