import { now, type TrackedGame, Tracker } from './Tracker';

/** Times the steps of the lessons, and adds them up for each lesson. */
export class WalkthroughTracker extends Tracker<'walkthrough'> {
  constructor(game: TrackedGame) {
    super(game, 'walkthrough');
  }

  override endSession(walkthroughId?: number) {
    const { sessionStarted } = this.session;
    super.endSession();
    if (sessionStarted === null || walkthroughId === undefined) return;
    const { sessionTimeSpent } = this.getData();
    sessionTimeSpent[walkthroughId] = (sessionTimeSpent[walkthroughId] ?? 0) + now() - sessionStarted;
  }
}
