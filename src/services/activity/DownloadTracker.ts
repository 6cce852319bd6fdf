import { type TrackedGame, Tracker } from './Tracker';
import { TrackerSession } from './TrackerSession';

/** Times the download screen and its three kinds of work. */
export class DownloadTracker extends Tracker<'download'> {
  protected override readonly reportedFigures = [
    'averageSessionTimeSpent',
    'averageDownloadingSession',
    'averageUnzippingSession',
    'averageSavingSession',
  ];
  private readonly downloading = new TrackerSession(this, 'numberOfDownloadingSessions', 'averageDownloadingSession');
  private readonly unzipping = new TrackerSession(this, 'numberOfUnzippingSessions', 'averageUnzippingSession');
  private readonly saving = new TrackerSession(this, 'numberOfSavingSessions', 'averageSavingSession');

  constructor(game: TrackedGame) {
    super(game, 'download');
  }

  startDownloadingSession() {
    this.downloading.start();
  }

  endDownloadingSession() {
    this.downloading.end();
  }

  startUnzippingSession() {
    this.unzipping.start();
  }

  endUnzippingSession() {
    this.unzipping.end();
  }

  startSavingSession() {
    this.saving.start();
  }

  endSavingSession() {
    this.saving.end();
  }

  /** Whatever was being done is over, well or not. */
  endWork() {
    for (const session of [this.downloading, this.unzipping, this.saving]) session.end();
  }

  override endAllSessions() {
    super.endAllSessions();
    this.endWork();
  }
}
