export interface LevelClockConfig {
  /** Seconds at the start; missing or 0 stands for the usual ones. */
  sceneTime?: number;
  timeIsForward?: boolean;
  /** From these seconds on it is time to hurry. */
  notifyOnSeconds?: number;
}

export interface LevelClockListener {
  ended(): void;
  /** The first time the seconds run short; with the seconds whenever a change lands on them. */
  hurryUp(seconds?: number): void;
}

const USUAL_TIME = 120;
const RED_FROM = 10;

/** The time of a level: counts down (or up) second by second, can be held, and can be given more or less. */
export class LevelClock {
  readonly initialTime: number;
  readonly timeIsForward: boolean;
  readonly notifyOnSeconds?: number;
  seconds: number;
  isTicking = false;
  isPaused = false;
  isStopped = false;
  /** The last seconds are shown in red. */
  isRed = false;
  private hasNotified = false;

  constructor(
    { sceneTime, timeIsForward = false, notifyOnSeconds }: LevelClockConfig,
    private readonly listener: LevelClockListener,
  ) {
    this.timeIsForward = timeIsForward;
    this.notifyOnSeconds = notifyOnSeconds;
    this.initialTime = sceneTime || (timeIsForward ? 0 : USUAL_TIME);
    this.seconds = this.initialTime;
  }

  /** False when there is no time left to count down. */
  start(): boolean {
    if (!this.timeIsForward && this.seconds <= 0) {
      this.stop();
      return false;
    }
    this.isTicking = true;
    this.isPaused = this.isStopped = false;
    return true;
  }

  pause() {
    if (!this.isTicking) return;
    this.isTicking = false;
    this.isPaused = true;
  }

  /** False as well when no time is left. */
  resume(): boolean {
    const hasTime = this.start();
    this.isPaused = false;
    return hasTime;
  }

  stop() {
    if (!this.isTicking) return;
    this.isTicking = false;
    this.isPaused = this.isStopped = true;
  }

  restart() {
    this.stop();
    this.seconds = this.initialTime;
    this.warn();
    this.isRed = this.seconds < RED_FROM; // a fresh start never begins red
    this.start();
  }

  tick() {
    this.seconds += this.timeIsForward ? 1 : -1;
    this.warn();
    if (this.seconds <= 0) this.end();
  }

  /** Time given or taken. More of it sets a clock going that had run out, but not one that is held. */
  change(delta: number) {
    this.seconds = Math.max(0, this.seconds + delta);
    if (this.seconds === 0) this.end();
    if (this.seconds === this.notifyOnSeconds) this.listener.hurryUp(this.seconds);
    if (this.isStopped && delta > 0) this.start();
    this.warn();
  }

  private end() {
    this.isTicking = false;
    this.isPaused = this.isStopped = true;
    this.listener.ended();
  }

  private warn() {
    this.isRed = this.seconds <= RED_FROM;
    if (this.hasNotified || this.notifyOnSeconds === undefined || this.seconds > this.notifyOnSeconds) return;
    this.hasNotified = true;
    this.listener.hurryUp();
  }
}
