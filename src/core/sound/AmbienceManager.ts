import type { Sound, SoundConfig } from './CustomSoundManager';
import { LongSoundManager } from './LongSoundManager';

const FADE_RATE = 20;

/** Lets the sounds of the valley rise softly behind the music. */
export class AmbienceManager extends LongSoundManager {
  override readonly TAG = '[AMB-SM] ';

  override play(key: string, config: SoundConfig = { loop: true }): Sound | undefined {
    this.stopAll();
    void this.rise(key, config);
    return this.getReferenceToCurrentPlayingFile(key);
  }

  async stop(): Promise<void> {
    await this.fadeAway(FADE_RATE);
    if (!this.wanted) this.makeRoomFor();
  }

  private async rise(key: string, config: SoundConfig) {
    const isLatest = this.newRequest();
    const arrival = this.bring(key);
    if (!this.game.cache.audio.exists(key)) await arrival;
    if (this.locked) await this.untilUnlocked();
    if (!isLatest()) return;
    this.makeRoomFor(key);
    void this.fadeIn(0, -1);
    if (!this._playFile(key, config)) return;
    await this.fadeIn(undefined, FADE_RATE).catch(reason => {
      if (isLatest()) console.error(this.TAG, reason);
    });
  }
}
