import { type TrackedGame, Tracker } from './Tracker';
import { TrackerEventNames } from './TrackerEventNames';

/** Measures how levels are played, for prices and rewards that follow the player. */
export class EconomyTracker extends Tracker<'economy'> {
  protected override readonly sessionFigures = [
    'numberOfSessions',
    'averageSessionTimeSpent',
    'levels',
    'averageTimePerLastLevels',
  ];

  protected override readonly reportedFigures = ['averageSessionTimeSpent'];

  constructor(game: TrackedGame) {
    super(game, 'economy', TrackerEventNames.level);
  }

  /** Ends a level. One that is discarded never happened, even when a pause had already counted it. */
  override endSession(discard = false) {
    if (!discard) {
      super.endSession();
      return;
    }
    this.session.sessionStarted = null;
    if (!this.isPaused) return;
    this.takeBackPause();
    this.calculateAverageLevelsPerHint();
  }

  override endAllSessions() {
    this.endSession(true);
  }

  incrementHintsUsed(count = 1) {
    this.add('hintsUsed', count);
    this.calculateAverageLevelsPerHint();
  }

  /** Lets the running level count as that much longer. */
  addTimeToTracker(duration: number) {
    if (this.session.sessionStarted !== null) this.session.sessionStarted -= duration;
  }

  calculateAverageLevelsPerHint() {
    const record = this.getData();
    record.averageLevelsPerHint = record.hintsUsed
      ? record.numberOfSessions / record.hintsUsed
      : this.game.playerData.getGlobal().global_level;
  }

  protected override storeSession(duration: number) {
    const record = this.getData();
    record.levels = [...record.levels, duration].slice(-record.numberOfLastLevels);
    record.averageTimePerLastLevels = Math.round(
      record.levels.reduce((sum, time) => sum + time) / record.levels.length,
    );
    this.count('numberOfSessions', 'averageSessionTimeSpent', duration);
    this.calculateAverageLevelsPerHint();
  }
}
