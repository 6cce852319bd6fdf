import type { Game } from '../../Game';
import { fileAddress } from '../fileAddress';
import { CustomSoundManager } from './CustomSoundManager';

const FOLDERS: Record<string, string> = {
  minigame_solveTheRiddle: 'static/sounds/music',
  ambience: 'static/sounds/ambience',
  ambience_night: 'static/sounds/ambience',
};

/**
 * Where a song or an ambience lies. What plays longest also comes as ogg, which loops without a gap, but which Apple's
 * browsers can't read.
 */
function fileOf(key: string, isApple: boolean): string {
  const isLevelSong = key.startsWith('levelScene_');
  const folder = FOLDERS[key] ?? `dynamic/sounds/music${isLevelSong ? '/levelScene' : ''}`;
  const hasOgg = isLevelSong || folder.endsWith('ambience');
  return `./assets/${folder}/${key}.${hasOgg && !isApple ? 'ogg' : 'mp3'}`;
}

/**
 * A channel for songs and ambiences. The game never waits for one, and as each takes some 30 MB once it's decoded,
 * only what plays is kept.
 */
export abstract class LongSoundManager extends CustomSoundManager {
  /** What was asked for last; all else that still arrives is dropped. */
  protected wanted = '';
  private readonly coming = new Map<string, Promise<void>>();
  private readonly fetched = new Set<string>();

  /** Fetches a sound that isn't there yet. False when it can't be had, or when it's no longer wanted. */
  async bring(key: string): Promise<boolean> {
    this.wanted = key;
    const { audio } = this.game.cache;
    if (!audio.exists(key)) {
      const coming = this.coming.get(key) ?? this.fetch(key);
      this.coming.set(key, coming);
      await coming.catch(error => console.warn(this.TAG, `"${key}" stays silent:`, error));
      this.coming.delete(key);
    }
    return this.wanted === key && audio.exists(key);
  }

  private async fetch(key: string): Promise<void> {
    const { deviceType, device } = this.game as Game;
    const answer = await fetch(fileAddress(fileOf(key, deviceType.isIOS() || device.browser.safari)));
    // Not "ok": an iPhone's app hands out its own sounds with a status of 0.
    if (answer.status >= 400) throw new Error(`${answer.status} ${answer.statusText}`);
    const file = await answer.arrayBuffer();
    if (this.wanted !== key) return;
    const { context } = this.channel as Phaser.Sound.WebAudioSoundManager;
    const sound = await context.decodeAudioData(file);
    if (this.wanted !== key) return;
    this.game.cache.audio.add(key, sound);
    this.fetched.add(key);
  }

  protected override fadeAway(rate?: number): Promise<void> {
    this.wanted = '';
    return super.fadeAway(rate);
  }

  /** Lets go of all that has played, but for the sound that comes next. */
  protected makeRoomFor(next?: string): void {
    for (const sound of this.sounds) sound.destroy();
    for (const key of this.fetched) {
      if (key === next) continue;
      this.fetched.delete(key);
      this.game.cache.audio.remove(key);
    }
  }
}
