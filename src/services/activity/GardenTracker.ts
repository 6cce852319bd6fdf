import { type TrackedGame, Tracker } from './Tracker';

/** Times the visits to the garden and counts what is done there. */
export class GardenTracker extends Tracker<'garden'> {
  constructor(game: TrackedGame) {
    super(game, 'garden');
  }

  incrementCoins(coins: number) {
    this.add('coinsSpent', coins);
  }
}
