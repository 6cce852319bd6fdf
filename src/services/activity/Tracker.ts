import { createDefaultPlayerData, type GlobalSave } from '../../core/save/defaultSave';
import type { Game } from '../../Game';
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
  /** The visit that is running, by the clock that nobody can set. */
  readonly session = { sessionStarted: null as number | null };
  private isInterrupted = false;
  private pause: { since: number; startedAt: number; figures: Figures } | undefined;

  constructor(
    protected readonly game: TrackedGame,
    readonly property: Name,
    private readonly events = eventsOf(property),
  ) {}

  getData(): Activity[Name] {
    return this.game.playerData.getGlobal().activity[this.property];
  }

  /** As a new player has it. */
  getInitialData(): Activity[Name] {
    return createDefaultPlayerData().global.activity[this.property];
  }

  /** Begins the record anew. */
  resetData() {
    this.game.playerData.getGlobal().activity[this.property] = this.getInitialData();
  }

  get isRunning() {
    return this.session.sessionStarted !== null;
  }

  get isPaused() {
    return this.pause !== undefined;
  }

  // ---- visits ----

  startSession() {
    if (!('numberOfSessions' in this.getData())) return;
    if (this.isRunning) this.warn('Session already started');
    this.session.sessionStarted = now();
    if (this.events.SESSION_START) this.firebaseLogEvent(this.events.SESSION_START, Date.now());
  }

  endSession() {
    const { sessionStarted } = this.session;
    if (sessionStarted !== null) {
      this.storeSession(now() - sessionStarted);
      this.logEndSession();
    } else if (!this.pause) this.warn('Session was not started');
    this.session.sessionStarted = null;
    this.pause = undefined; // the figures written at it stand
  }

  endAllSessions() {
    if (this.isRunning || this.isPaused) this.endSession();
  }

  /** The app goes away. */
  pauseAllSessions() {
    this.isInterrupted ||= this.isRunning;
    this.pauseSession();
  }

  /** It comes back. What the game itself had paused stays so. */
  resumeAllSessions() {
    if (this.isInterrupted) this.resumeSession();
    this.isInterrupted = false;
  }

  /** Counts the visit so far, in case the game never comes back. */
  pauseSession() {
    const { sessionStarted: startedAt } = this.session;
    if (startedAt === null) return;
    const figures = this.copy(this.sessionFigures);
    this.endSession();
    this.pause = { since: now(), startedAt, figures };
  }

  /** Goes on as if there had been no pause. */
  resumeSession() {
    if (!this.pause) return;
    this.session.sessionStarted = this.pause.startedAt + now() - this.pause.since;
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

  decrement(property: Counts<Activity[Name]>, shouldLogToFirebase = false) {
    this.add(property, -1, shouldLogToFirebase);
  }

  propertyExists(property: string): boolean {
    return property in this.getData();
  }

  propertyIsNumber(property: string): boolean {
    return typeof (this.getData() as Figures)[property] === 'number';
  }

  protected write(property: string, value: unknown, shouldLogToFirebase = false) {
    if (!this.propertyExists(property)) {
      this.warn(`Property: ${property} does not exist`);
      return;
    }
    (this.getData() as Figures)[property] = value;
    if (shouldLogToFirebase) this.firebaseLogEvent(property, value);
  }

  protected add(property: string, amount: number, shouldLogToFirebase = false) {
    const value = (this.getData() as Figures)[property];
    if (this.propertyIsNumber(property)) this.write(property, Number(value) + amount, shouldLogToFirebase);
    else this.warn(`Property: ${property} is not number`);
  }

  firebaseLogEvent(name: string, parameters: unknown) {
    this.game.firebase?.logEvent(name, parameters);
  }

  firebaseSetUserProperty(name: string, value: unknown) {
    this.game.firebase?.setUserProperty(name, value);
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
