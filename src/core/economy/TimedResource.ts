import { Resource, type ResourceConfig } from './Resource';
import { ResourceEvent } from './ResourceEvent';
import type { ResourceManager } from './ResourceManager';

export interface TimedResourceConfig extends ResourceConfig {
  resourceManager: ResourceManager;
  /** When the game was last put away. */
  lastTimePlayed?: number;
  /** Of the unit that was growing then. */
  secondsPassed?: number;
}

const SECOND = 1000;

/** A resource that grows by itself, up to its maximum, also while nobody plays. */
export class TimedResource extends Resource {
  override readonly isTimeRelated = true;
  secondsPassed: number;
  readonly secondsPerUnit: number;
  private timer?: ReturnType<typeof setInterval>;

  constructor(private readonly config: TimedResourceConfig) {
    super(config);
    this.secondsPerUnit = config.secondsPerUnit ?? 60;
    this.secondsPassed = config.secondsPassed ?? 0;
  }

  private get isFull() {
    return this.maxValue !== undefined && this.value >= this.maxValue;
  }

  /** Gives what has grown since the game was last played. */
  async checkTimePassed(): Promise<void> {
    await undefined; // until the save listens too
    const { lastTimePlayed } = this.config;
    if (lastTimePlayed) this.grow(Math.max(0, Math.floor((Date.now() - lastTimePlayed) / SECOND)));
    this.startTimer();
  }

  /** After each change: a full store rests. */
  startTimer(): void {
    if (!this.isFull) {
      this.timer ??= setInterval(() => this.grow(1), SECOND);
      return;
    }
    clearInterval(this.timer);
    this.timer = undefined;
    this.secondsPassed = 0;
  }

  private grow(seconds: number) {
    const { resourceManager } = this.config;
    this.secondsPassed += seconds;
    const units = Math.floor(this.secondsPassed / this.secondsPerUnit);
    this.secondsPassed %= this.secondsPerUnit;
    if (units) resourceManager.updateResource(this.id, units);
    resourceManager.emit(ResourceEvent.TIMER_UPDATE, this);
  }
}
