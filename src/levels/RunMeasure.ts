import type { ActivityTracker } from '../services/activity/ActivityTracker';

/** Why a run ended without saying how the player plays. */
type Discarded = 'timesLeftScene' | 'timesReplayed' | 'timesClosedAfterFailed';

/** Measures one run of a level, and alone decides what it counts for: the economy always, the story only its own levels. */
export class RunMeasure {
  constructor(
    private readonly tracker: Pick<ActivityTracker, 'economy' | 'level'>,
    private readonly isDaily: boolean,
  ) {}

  private get counting() {
    const { economy, level } = this.tracker;
    return this.isDaily ? [economy] : [economy, level];
  }

  start() {
    for (const tracker of this.counting) tracker.startSession();
    if (!this.isDaily) this.tracker.level.set('lastLevelItemsCollected', 0);
  }

  pause() {
    for (const tracker of this.counting) tracker.pauseSession();
  }

  resume() {
    for (const tracker of this.counting) tracker.resumeSession();
  }

  /** A lost level of the story may still go on; everything else is over. */
  finish(won: boolean) {
    if (!won && !this.isDaily) this.pause();
    else for (const tracker of this.counting) tracker.endSession();
  }

  discard(reason: Discarded) {
    const { economy, level } = this.tracker;
    economy.endSession(true);
    if (this.isDaily) return;
    level.increment(reason);
    level.endSession();
  }
}
