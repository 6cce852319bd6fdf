import { type TrackedGame, Tracker } from './Tracker';
import { TrackerSession } from './TrackerSession';

/** Times the loading screen, and within any screen what the engine and the device's own files take to load. */
export class LoaderTracker extends Tracker<'loader'> {
  protected override readonly reportedFigures = [
    'averageSessionTimeSpent',
    'averageCustomLoadingSession',
    'averageDynamicLoadingSession',
  ];
  private readonly custom = new TrackerSession(this, 'numberOfCustomLoadingSessions', 'averageCustomLoadingSession');
  private readonly dynamic = new TrackerSession(this, 'numberOfDynamicLoadingSessions', 'averageDynamicLoadingSession');

  constructor(game: TrackedGame) {
    super(game, 'loader');
  }

  startDynamicLoadingSession() {
    this.dynamic.start();
  }

  endDynamicLoadingSession() {
    this.dynamic.end();
  }

  startCustomLoadingSession() {
    this.custom.start();
  }

  endCustomLoadingSession() {
    this.custom.end();
  }

  override endAllSessions() {
    super.endAllSessions();
    this.dynamic.end();
    this.custom.end();
  }
}
