import Phaser from 'phaser';
import type { Sound, SoundConfig } from './CustomSoundManager';
import { LongSoundManager } from './LongSoundManager';

/** `fadeRate`: milliseconds per step while the song before fades out. */
export type MusicConfig = SoundConfig & { fadeRate?: number };

const { COMPLETE, STOP, DESTROY } = Phaser.Sound.Events;
/** Milliseconds per step: a song at half its volume is gone within a quarter of a second. */
const ASIDE = 5;

/** Plays one song at a time; the one asked for last wins. */
export class MusicManager extends LongSoundManager {
  override readonly TAG = '[MUS-SM] ';
  previousPlayingFile = '';
  private loops = false;
  /** Ends with the tune for which the song is silent. */
  private tune?: Promise<void>;

  /** Silences the song before at once. */
  override play(key = this.currentPlayingFile, config: MusicConfig = {}): Sound | undefined {
    this.stopAll();
    void this.switchTo(key, config);
    return this.getReferenceToCurrentPlayingFile(key);
  }

  /** Lets the song before fade out. A list plays song after song. */
  override loop(keys: string | string[], shuffle = false): void {
    if (typeof keys === 'string') void this.switchTo(keys, { loop: true });
    else void this.playList(shuffle ? Phaser.Utils.Array.Shuffle([...keys]) : keys);
  }

  /** The song stays at hand: a level's goes on after its end screen. */
  stop(): Promise<void> {
    return this.fadeAway();
  }

  /** Two tunes at once are noise: the song falls silent for one of the effects, and comes back after it. */
  async makeWayFor(effect: Sound): Promise<void> {
    const tune = endOf(effect);
    this.tune = tune;
    if (this.currentPlayingFile) this.fadeOut(0, ASIDE).catch(() => {});
    await tune;
    if (this.tune !== tune) return; // the next one has begun
    this.tune = undefined;
    if (this.currentPlayingFile) this.fadeIn().catch(() => {});
  }

  private async playList(keys: readonly string[]) {
    const key = keys[0]!;
    console.log(`${this.TAG}Playing music with key:`, key);
    const song = await this.switchTo(key, { loop: false });
    if (!song) return console.warn(`${this.TAG}Music play method was rejected`, key);
    song.once(COMPLETE, () => {
      if (this.currentPlayingFile !== key) return; // another one was asked for meanwhile
      this.currentPlayingFile = '';
      this.loop([keys.at(-1)!, ...keys.slice(0, -1)]);
    });
  }

  /** Nothing comes back when the song is refused, or overtaken by a newer request. */
  private async switchTo(key: string, { fadeRate, ...config }: MusicConfig): Promise<Sound | undefined> {
    if (!key) {
      console.error(`${this.TAG}the file to play is missing`);
      return undefined;
    }
    const loops = config.loop === true;
    if (key === this.currentPlayingFile && loops === this.loops) return undefined;
    const isLatest = this.newRequest();
    this.loops = loops;
    this.previousPlayingFile = this.currentPlayingFile;
    this.currentPlayingFile = key;
    if (this.previousPlayingFile) await this.fadeOut(0, fadeRate).catch(() => {});
    while (this.tune) await this.tune;
    if (this.locked && isLatest()) await this.untilUnlocked();
    return isLatest() ? this.begin(key, config) : undefined;
  }

  private begin(key: string, config: SoundConfig) {
    this.stopAll();
    this.makeRoomFor(key);
    const song = this._playFile(key, config);
    if (!song) {
      console.warn(`${this.TAG}song was unsuccessfuly played`, key);
      this.currentPlayingFile = ''; // so that it can be asked for again
    }
    void this.fadeIn(undefined, -1);
    return song;
  }
}

function endOf(sound: Sound): Promise<void> {
  return new Promise(resolve => {
    const end = () => {
      for (const event of [COMPLETE, STOP, DESTROY]) sound.off(event, end);
      resolve();
    };
    for (const event of [COMPLETE, STOP, DESTROY]) sound.on(event, end);
  });
}
