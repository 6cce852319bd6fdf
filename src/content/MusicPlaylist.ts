import type Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import { randomElement } from '../core/randomElement';
import type { SoundConfig } from '../core/sound/CustomSoundManager';
import type { Game } from '../Game';

type Scene = Phaser.Scene;

const MAIN_THEME = 'mainTitle_magicInTheAir';
const LEVEL_SONGS = [
  'levelScene_excuseMeCat',
  'levelScene_allSweetnes',
  'levelScene_beforeTheSkySheds',
  'levelScene_theNymphsTea',
].map(key => ({ key, extra: { volume: 1.1 } }));
const GARDEN_SONGS = ['gardenScene_WhichPathToTake', 'gardenScene_pixieMakeover'];
const MINIGAME_SONGS = ['minigame_bestAdventureEver', 'minigame_solveTheRiddle'];

/** Which music belongs to which part of the game. Nobody waits for a song: it begins when it's there. */
export const MusicPlaylist = {
  CurrentlyPlaying: '',

  /** A screen that asks for the song already playing changes nothing. */
  async loadAndPlay(scene: Scene, key: string, loop = false, config?: SoundConfig): Promise<void> {
    const { music } = hubOf(scene);
    if (MusicPlaylist.CurrentlyPlaying === key && music.currentPlayingFile === key)
      await music.bring(key); // and of no other one any more
    else if (loop) await MusicPlaylist.loopSong(scene, key);
    else await MusicPlaylist.playSong(scene, key, config);
  },

  async loopSong(scene: Scene, key: string, _config?: SoundConfig): Promise<void> {
    if (await isThere(hubOf(scene), key)) hubOf(scene).music.loop(key);
  },

  async playSong(scene: Scene, key: string, config?: SoundConfig): Promise<void> {
    if (await isThere(hubOf(scene), key)) hubOf(scene).music.play(key, config);
  },

  mainTheme: (scene?: Scene) => playLooped(scene, MAIN_THEME),

  chooseRandomLevelSong: () => randomElement(LEVEL_SONGS)!,
  hiddenScenePlaylist: (scene?: Scene) => playLooped(scene, MusicPlaylist.chooseRandomLevelSong().key),

  chooseRandomGardenSong: () => randomElement(GARDEN_SONGS)!,
  gardenScenePlaylist: (scene?: Scene) => playLooped(scene, MusicPlaylist.chooseRandomGardenSong()),

  minigame: (scene?: Scene) => playLooped(scene, randomElement(MINIGAME_SONGS)!),
};

async function playLooped(scene: Scene | undefined, key: string) {
  if (scene) await MusicPlaylist.loadAndPlay(scene, key, true);
}

/** Brings the song; false when another one was asked for meanwhile, or when it can't be had. */
async function isThere(game: Game, key: string): Promise<boolean> {
  const { loader } = game.tracker;
  game.songHasStarted = false;
  loader.startDynamicLoadingSession();
  const isThere = await game.music.bring(key);
  loader.endDynamicLoadingSession();
  if (!isThere) return false;
  console.log('[PLAY_MUSIC] - song successfuly started');
  game.songHasStarted = true;
  MusicPlaylist.CurrentlyPlaying = key;
  return true;
}
