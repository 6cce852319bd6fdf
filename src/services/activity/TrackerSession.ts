import { now, type Tracker } from './Tracker';

/** Times one thing within a visit. It knows only since when; count and average live in the tracker's record. */
export class TrackerSession {
  private startedAt: number | undefined;

  constructor(
    private readonly tracker: Tracker,
    private readonly numberKey: string,
    private readonly averageKey: string,
  ) {}

  get isRunning() {
    return this.startedAt !== undefined;
  }

  /** One that runs already goes on. */
  start() {
    this.startedAt ??= now();
  }

  end() {
    if (this.startedAt === undefined) return;
    this.tracker.count(this.numberKey, this.averageKey, now() - this.startedAt);
    this.startedAt = undefined;
  }
}
