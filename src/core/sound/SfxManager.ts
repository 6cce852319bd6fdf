import Phaser from 'phaser';
import { CustomSoundManager, type Sound, type SoundConfig } from './CustomSoundManager';

/** What a sound that is heard again must not keep of the last time. */
const PLAIN: SoundConfig = { mute: false, volume: 1, rate: 1, detune: 0, pan: 0 };

const OF_THE_TOUCH = 500;

/** Plays the short sounds; any number of them at once. */
export class SfxManager extends CustomSoundManager {
  override readonly TAG = '[SFX-SM] ';
  /** By key, ready to be heard again: building one takes longer than all that a find draws. */
  private readonly resting = new Map<string, Sound[]>();

  /** The sound that now plays, to be stopped before its end if need be. */
  override play(key: string, config?: SoundConfig): Sound | undefined {
    if (!this.locked) return this._playFile(key, { ...PLAIN, ...config });
    void this.playAfterTouch(key, config);
    return undefined;
  }

  /** Only what the touch itself has caused: else all that were ever asked for would start together. */
  private async playAfterTouch(key: string, config?: SoundConfig) {
    const asked = performance.now();
    await this.untilUnlocked();
    if (performance.now() - asked <= OF_THE_TOUCH) this._playFile(key, { ...PLAIN, ...config });
  }

  protected override take(key: string): Sound {
    const resting = this.resting.get(key) ?? [];
    this.resting.set(key, resting);
    const known = resting.pop();
    if (known) return known;
    const sound = this.add(key);
    const { COMPLETE, DESTROY } = Phaser.Sound.Events;
    sound.once(DESTROY, () => Phaser.Utils.Array.Remove(resting, sound)); // screens may clear away what has ended
    return sound.on(COMPLETE, () => resting.push(sound));
  }
}
