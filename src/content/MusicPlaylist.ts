import type Phaser from 'phaser';
import { DynamicLoader } from '../content/DynamicLoader';
import type { SoundConfig } from '../core/sound/CustomSoundManager';
import type { Game } from '../Game';

type Scene = Phaser.Scene;

const FOLDER = './assets/dynamic/sounds/music/';
const MAIN_THEME = 'mainTitle_magicInTheAir';
const LEVEL_SONGS = [
  'levelScene_excuseMeCat',
  'levelScene_allSweetnes',
  'levelScene_beforeTheSkySheds',
  'levelScene_theNymphsTea',
].map(key => ({ key, extra: { volume: 1.1 } }));
const GARDEN_SONGS = ['gardenScene_WhichPathToTake', 'gardenScene_pixieMakeover'];
const MINIGAME_SONGS = ['minigame_bestAdventureEver', 'minigame_solveTheRiddle'];

const hub = (scene: Scene) => scene.game as Game;
const pick = <T>(songs: T[]) => songs[Math.floor(Math.random() * songs.length)]!;

/** The song asked for last; a song that arrives later than that stays silent. */
let wanted = '';

/** Which music belongs to which part of the game. A screen that asks for the song already playing changes nothing. */
export const MusicPlaylist = {
  CurrentlyPlaying: '',

  async loadAndPlay(scene: Scene, key: string, loop = false, config?: SoundConfig): Promise<void> {
    wanted = key;
    if (MusicPlaylist.CurrentlyPlaying === key) return;
    const { cache } = scene;
    hub(scene).songHasStarted = false;
    if (!cache.audio.exists(key)) await load(scene, key);
    if (wanted !== key || MusicPlaylist.CurrentlyPlaying === key || !cache.audio.exists(key)) return;
    console.log('[PLAY_MUSIC] - song successfuly started');
    hub(scene).songHasStarted = true;
    if (loop) MusicPlaylist.loopSong(scene, key);
    else MusicPlaylist.playSong(scene, key, config);
  },

  loopSong(scene: Scene, key: string, _config?: SoundConfig) {
    hub(scene).music.loop(key);
    MusicPlaylist.CurrentlyPlaying = wanted = key;
  },

  playSong(scene: Scene, key: string, config?: SoundConfig) {
    hub(scene).music.play(key, config);
    MusicPlaylist.CurrentlyPlaying = wanted = key;
  },

  mainTheme: (scene?: Scene) => playLooped(scene, MAIN_THEME),

  chooseRandomLevelSong: () => pick(LEVEL_SONGS),
  hiddenScenePlaylist: (scene?: Scene) => playLooped(scene, MusicPlaylist.chooseRandomLevelSong().key),

  chooseRandomGardenSong: () => pick(GARDEN_SONGS),
  gardenScenePlaylist: (scene?: Scene) => playLooped(scene, MusicPlaylist.chooseRandomGardenSong()),

  minigame: (scene?: Scene) => playLooped(scene, pick(MINIGAME_SONGS)),
};

async function playLooped(scene: Scene | undefined, key: string) {
  if (scene) await MusicPlaylist.loadAndPlay(scene, key, true);
}

/** A song that can't be had stays silent; so does one whose screen has closed meanwhile. */
async function load(scene: Scene, key: string) {
  const { loader: tracker } = hub(scene).tracker;
  const loader = new DynamicLoader(scene);
  loader.audio(key, `${FOLDER}${key}.mp3`);
  tracker.startDynamicLoadingSession();
  try {
    await loader.startLoading();
  } catch (error) {
    console.warn('[PLAY_MUSIC] -', error);
  } finally {
    tracker.endDynamicLoadingSession();
  }
}
