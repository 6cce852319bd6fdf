import { nextAverage, type TrackedGame, Tracker } from './Tracker';
import { TrackerEventNames } from './TrackerEventNames';

/** Measures how the flower book is read. */
export class FlowerpediaTracker extends Tracker<'flowerpedia'> {
  protected override readonly sessionFigures = [
    'numberOfSessions',
    'averageSessionTimeSpent',
    'lastSessionTimeSpent',
    'lastTimePagesTurned',
    'averagePagesTurned',
  ];

  constructor(game: TrackedGame) {
    const { SESSION_START } = TrackerEventNames.flowerpedia;
    super(game, 'flowerpedia', { SESSION_START }); // its visits end quietly
  }

  override startSession() {
    super.startSession();
    this.set('lastTimePagesTurned', 0);
  }

  protected override storeSession(duration: number) {
    const record = this.getData();
    const { averagePagesTurned, numberOfSessions, lastTimePagesTurned } = record;
    record.averagePagesTurned = nextAverage(averagePagesTurned, numberOfSessions, lastTimePagesTurned);
    super.storeSession(duration);
  }
}
