import type { GlobalSave } from '../core/save/defaultSave';
import type { Game } from '../Game';

export type Activity = GlobalSave['activity'];
type Figures = Record<string, unknown>;

/** The average of `count` values after one more has come. */
const nextAverage = (average: number | null, count: number, value: number) =>
  Math.round(((average ?? 0) * count + value) / (count + 1));

/** Milliseconds by a clock that nobody can set. */
export const now = () => Math.round(performance.now());

/** Times one kind of visit and counts what happens in it. All figures live in the save. */
export class Tracker<Name extends keyof Activity = keyof Activity> {
  /** What a pause writes and a resume takes back. */
  protected readonly sessionFigures: string[] = ['numberOfSessions', 'averageSessionTimeSpent', 'lastSessionTimeSpent'];
  protected startedAt: number | undefined;
  private pause: { since: number; startedAt: number; figures: Figures } | undefined;

  constructor(
    protected readonly game: Pick<Game, 'playerData'>,
    readonly property: Name,
  ) {}

  getData(): Activity[Name] {
    return this.game.playerData.getGlobal().activity[this.property];
  }

  get isPaused() {
    return this.pause !== undefined;
  }

  startSession() {
    if ('numberOfSessions' in this.getData()) this.startedAt = now();
  }

  endSession() {
    if (this.startedAt !== undefined) this.storeSession(now() - this.startedAt);
    this.startedAt = this.pause = undefined; // the figures written at a pause stand
  }

  endAllSessions() {
    this.endSession();
  }

  pauseAllSessions() {
    this.pauseSession();
  }

  resumeAllSessions() {
    this.resumeSession();
  }

  /** Counts the visit so far, in case the game never comes back. */
  pauseSession() {
    const { startedAt } = this;
    if (startedAt === undefined) return;
    const record: Figures = this.getData();
    const figures = Object.fromEntries(
      this.sessionFigures.filter(key => key in record).map(key => [key, structuredClone(record[key])]),
    );
    this.endSession();
    this.pause = { since: now(), startedAt, figures };
  }

  /** Goes on as if there had been no pause. */
  resumeSession() {
    if (!this.pause) return;
    this.startedAt = this.pause.startedAt + now() - this.pause.since;
    this.takeBackPause();
  }

  set(key: string, value: unknown) {
    const record: Figures = this.getData();
    if (key in record) record[key] = value;
  }

  increment(key: string, by = 1) {
    const value = (this.getData() as Figures)[key];
    if (typeof value === 'number') this.set(key, value + by);
  }

  protected takeBackPause() {
    if (this.pause) Object.assign(this.getData(), this.pause.figures);
    this.pause = undefined;
  }

  protected storeSession(duration: number) {
    this.count('numberOfSessions', 'averageSessionTimeSpent', duration);
    this.set('lastSessionTimeSpent', duration);
  }

  protected count(numberKey: string, averageKey: string, duration: number) {
    const record = this.getData() as Record<string, number | null>;
    const count = record[numberKey] ?? 0;
    record[averageKey] = nextAverage(record[averageKey] ?? null, count, duration);
    record[numberKey] = count + 1;
  }
}
