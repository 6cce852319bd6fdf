import type { GlobalSave } from '../core/save/defaultSave';
import type { Game } from '../Game';
import { TrackerEventNames } from './TrackerEventNames';

export type Activity = GlobalSave['activity'];
type Figures = Record<string, unknown>;
/** The figures of a record that can be counted up. */
export type Counts<Record> = { [Key in keyof Record]: Record[Key] extends number ? Key : never }[keyof Record] & string;
type SessionEvents = { SESSION_START?: string; SESSION_END?: string };

/** What trackers need of the hub. Analytics joins it later than the first visit begins. */
export type TrackedGame = Pick<Game, 'playerData'> & Partial<Pick<Game, 'firebase'>>;

/** The average of `count` values after one more has come. */
export const nextAverage = (average: number | null, count: number, value: number) =>
  ((average ?? 0) * count + value) / (count + 1);

/** Milliseconds by a clock that nobody can set. */
export const now = () => Math.round(performance.now());

/** Times one kind of visit and counts what happens in it. All figures live in the save. */
export class Tracker<Name extends keyof Activity = keyof Activity> {
  /** What a pause writes and a resume takes back. */
  protected readonly sessionFigures: string[] = ['numberOfSessions', 'averageSessionTimeSpent', 'lastSessionTimeSpent'];
  /** What analytics hears when a visit ends. */
  protected readonly reportedFigures: string[] = ['averageSessionTimeSpent', 'lastSessionTimeSpent'];
  protected startedAt: number | undefined;
  private pause: { since: number; startedAt: number; figures: Figures } | undefined;

  constructor(
    protected readonly game: TrackedGame,
    readonly property: Name,
    private readonly events = eventsOf(property),
  ) {}

  getData(): Activity[Name] {
    return this.game.playerData.getGlobal().activity[this.property];
  }

  get isRunning() {
    return this.startedAt !== undefined;
  }

  get isPaused() {
    return this.pause !== undefined;
  }

  // ---- visits ----

  startSession() {
    if (!('numberOfSessions' in this.getData())) return;
    if (this.isRunning) this.warn('Session already started');
    this.startedAt = now();
    if (this.events.SESSION_START) this.firebaseLogEvent(this.events.SESSION_START, Date.now());
  }

  endSession() {
    if (this.startedAt !== undefined) {
      this.storeSession(now() - this.startedAt);
      this.logEndSession();
    } else if (!this.pause) this.warn('Session was not started');
    this.startedAt = this.pause = undefined; // the figures written at a pause stand
  }

  endAllSessions() {
    if (this.isRunning || this.isPaused) this.endSession();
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
    const figures = this.copy(this.sessionFigures);
    this.endSession();
    this.pause = { since: now(), startedAt, figures };
  }

  /** Goes on as if there had been no pause. */
  resumeSession() {
    if (!this.pause) return;
    this.startedAt = this.pause.startedAt + now() - this.pause.since;
    this.takeBackPause();
  }

  protected takeBackPause() {
    if (this.pause) Object.assign(this.getData(), this.pause.figures);
    this.pause = undefined;
  }

  protected storeSession(duration: number) {
    this.count('numberOfSessions', 'averageSessionTimeSpent', duration);
    if ('lastSessionTimeSpent' in this.getData()) this.write('lastSessionTimeSpent', duration);
  }

  protected logEndSession() {
    if (this.events.SESSION_END) this.firebaseLogEvent(this.events.SESSION_END, this.copy(this.reportedFigures));
  }

  // ---- the record ----

  /** Counts one more of something that lasted so long. */
  count(numberKey: string, averageKey: string, duration: number) {
    const record = this.getData() as Record<string, number | null>;
    const count = record[numberKey] ?? 0;
    record[averageKey] = Math.round(nextAverage(record[averageKey] ?? null, count, duration));
    record[numberKey] = count + 1;
  }

  set<Key extends keyof Activity[Name] & string>(
    property: Key,
    value: Activity[Name][Key],
    shouldLogToFirebase = false,
  ) {
    this.write(property, value, shouldLogToFirebase);
  }

  increment(property: Counts<Activity[Name]>, shouldLogToFirebase = false) {
    this.add(property, 1, shouldLogToFirebase);
  }

  protected write(property: string, value: unknown, shouldLogToFirebase = false) {
    const record: Figures = this.getData();
    if (!(property in record)) {
      this.warn(`Property: ${property} does not exist`);
      return;
    }
    record[property] = value;
    if (shouldLogToFirebase) this.firebaseLogEvent(property, value);
  }

  protected add(property: string, amount: number, shouldLogToFirebase = false) {
    const value = (this.getData() as Figures)[property];
    if (typeof value === 'number') this.write(property, value + amount, shouldLogToFirebase);
    else this.warn(`Property: ${property} is not number`);
  }

  firebaseLogEvent(name: string, parameters: unknown) {
    this.game.firebase?.logEvent(name, parameters);
  }

  protected warn(text: string) {
    console.warn(`[Tracker] ${this.property} -`, text);
  }

  private copy(keys: string[]): Figures {
    const record: Figures = this.getData();
    return Object.fromEntries(keys.filter(key => key in record).map(key => [key, structuredClone(record[key])]));
  }
}

const eventsOf = (property: keyof Activity): SessionEvents =>
  (TrackerEventNames as Partial<Record<keyof Activity, SessionEvents>>)[property] ?? {};
