import { CustomSoundManager, type Sound, type SoundConfig } from './CustomSoundManager';

/** Plays the short sounds; any number of them at once. */
export class SfxManager extends CustomSoundManager {
  override readonly TAG = '[SFX-SM] ';

  /** The sound that now plays, to be stopped early if need be. */
  override play(key: string, config?: SoundConfig): Sound | undefined {
    if (this.locked) return undefined; // else all that were asked for would start together at the first touch
    return this._playFile(key, config);
  }
}
