import Phaser from 'phaser';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DynamicLoader } from '../content/DynamicLoader';
import { stage } from '../engine/stage';
import { MusicPlaylist } from './MusicPlaylist';

const THEME = 'mainTitle_magicInTheAir';
const music = { loop: vi.fn(), play: vi.fn() };
let scene: Phaser.Scene;
let arrive: (song: string) => void;

beforeEach(async () => {
  vi.clearAllMocks();
  MusicPlaylist.CurrentlyPlaying = '';
  const loader = { startDynamicLoadingSession() {}, endDynamicLoadingSession() {} };
  scene = await stage(Phaser.Scene, { music, songHasStarted: false, tracker: { loader } });
  scene.cache.audio.add(THEME, {});
  const loading = new Promise<void>(loaded => {
    arrive = song => {
      scene.cache.audio.add(song, {});
      loaded();
    };
  });
  vi.spyOn(DynamicLoader.prototype, 'startLoading').mockReturnValue(loading);
});

afterEach(() => vi.restoreAllMocks());

test('the theme starts once, however often screens ask for it', async () => {
  await MusicPlaylist.mainTheme(scene);
  await MusicPlaylist.mainTheme(scene);
  expect(music.loop.mock.calls).toEqual([[THEME]]);
  expect(scene.game).toMatchObject({ songHasStarted: true });
});

test('a song that arrives after another one was asked for stays silent', async () => {
  await MusicPlaylist.mainTheme(scene);
  const late = MusicPlaylist.loadAndPlay(scene, 'slow song', true);
  await MusicPlaylist.mainTheme(scene);
  arrive('slow song');
  await late;
  expect(music.loop.mock.calls).toEqual([[THEME]]);
  await MusicPlaylist.loadAndPlay(scene, 'slow song');
  expect(music.play).toHaveBeenCalledWith('slow song', undefined);
});

test('a song that is missing stays silent and can be asked for again', async () => {
  vi.mocked(DynamicLoader.prototype.startLoading).mockRejectedValueOnce(new Error('not loaded'));
  await MusicPlaylist.mainTheme(scene);
  await MusicPlaylist.loadAndPlay(scene, 'lost song');
  expect(scene.game).toMatchObject({ songHasStarted: false });
  arrive('lost song');
  await MusicPlaylist.loadAndPlay(scene, 'lost song');
  expect(music.play).toHaveBeenCalledWith('lost song', undefined);
});
