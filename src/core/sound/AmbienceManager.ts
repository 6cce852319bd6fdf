import { CustomSoundManager, type Sound, type SoundConfig } from './CustomSoundManager';

const FADE_RATE = 20;

/** Lets the sounds of the valley rise softly behind the music. */
export class AmbienceManager extends CustomSoundManager {
  override readonly TAG = '[AMB-SM] ';

  override play(key: string, config: SoundConfig = { loop: true }): Sound | undefined {
    this.stopAll();
    void this.rise(key, config);
    return this.getReferenceToCurrentPlayingFile(key);
  }

  stop(): Promise<void> {
    return this.fadeAway(FADE_RATE);
  }

  private async rise(key: string, config: SoundConfig) {
    const isLatest = this.newRequest();
    if (this.locked) await this.untilUnlocked();
    if (!isLatest()) return;
    this.fadeIn(0, -1);
    if (!this._playFile(key, config)) return;
    await this.fadeIn(this.volumeToSet, FADE_RATE).catch(reason => {
      if (isLatest()) console.error(this.TAG, reason);
    });
  }
}
