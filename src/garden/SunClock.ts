import type { Game } from '../Game';

type World = Pick<Game, 'playerData' | 'constant' | 'getSunsToCollect'>;

/** Who has just come doesn't wait long for the first sun: the bar is part full, by the second of the minute. */
function firstCycle(now: number) {
  const second = (Math.floor(now / 1000) % 60) % 40;
  return { from: second / 60, length: 400 * (60 - second) };
}

/**
 * Watches the garden make its next sun while the player is there. The save alone counts: whatever else asks it
 * meanwhile, and however long the phone slept, no sun comes twice and none is lost.
 */
export class SunClock {
  /** Only until the first sun. */
  private first?: { from: number; length: number; start: number };
  private known: number;

  constructor(
    private readonly game: World,
    private readonly now = Date.now,
  ) {
    this.known = game.getSunsToCollect();
    this.first = { ...firstCycle(now()), start: now() };
  }

  private get global() {
    return this.game.playerData.getGlobal();
  }

  get waiting() {
    return this.global.sunsResourceParameters.sunsToCollect;
  }

  get isFull() {
    return this.global.resources.suns + this.waiting >= this.game.constant.suns.max;
  }

  /** Of the next sun, how much is there: 0 to 1. */
  get progress(): number {
    const { first, now } = this;
    if (first) return Math.min(1, first.from + ((now() - first.start) / first.length) * (1 - first.from));
    const since = this.global.gardenData.timeGeneratedSun ?? now();
    return (now() - since) / this.game.constant.suns.baseFillRate;
  }

  /** How many suns have come since the last look. */
  look(): number {
    const { progress } = this;
    if (!this.isFull && (progress >= 1 || progress < 0)) this.count();
    const made = this.waiting - this.known;
    this.known = this.waiting;
    if (made) this.first = undefined;
    return Math.max(0, made);
  }

  private count() {
    const { game, global, known } = this;
    const hasCome = game.getSunsToCollect() > known;
    if (this.first && !hasCome) {
      global.sunsResourceParameters.sunsToCollect += 1;
      global.gardenData.timeGeneratedSun = this.now();
      game.playerData.save();
    }
    this.first = undefined;
  }

  /** Gives all that wait, which then wait no more. */
  collect(): number {
    const suns = this.game.getSunsToCollect();
    this.global.sunsResourceParameters.sunsToCollect = 0;
    this.known = 0;
    return suns;
  }
}
