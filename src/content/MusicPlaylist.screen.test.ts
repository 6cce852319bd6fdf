import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../engine/stage';
import { MusicPlaylist } from './MusicPlaylist';

const THEME = 'mainTitle_magicInTheAir';
const music = {
  currentPlayingFile: '',
  loop: vi.fn((key: string) => void (music.currentPlayingFile = key)),
  bring: vi.fn(async (_key: string) => true),
};
let scene: Phaser.Scene;

beforeEach(async () => {
  vi.clearAllMocks();
  music.currentPlayingFile = '';
  MusicPlaylist.CurrentlyPlaying = '';
  const loader = { startDynamicLoadingSession() {}, endDynamicLoadingSession() {} };
  scene = await stage(Phaser.Scene, { music, songHasStarted: false, tracker: { loader } });
});

test('the theme starts once, however often screens ask for it, and again when one of them had silenced it', async () => {
  await MusicPlaylist.mainTheme(scene);
  await MusicPlaylist.mainTheme(scene);
  expect(music.loop.mock.calls).toEqual([[THEME]]);
  expect(scene.game).toMatchObject({ songHasStarted: true });
  music.currentPlayingFile = '';
  await MusicPlaylist.mainTheme(scene);
  expect(music.loop).toHaveBeenCalledTimes(2);
});

test('a song that is missing stays silent and can be asked for again', async () => {
  music.bring.mockResolvedValueOnce(false);
  await MusicPlaylist.mainTheme(scene);
  expect(music.loop).not.toHaveBeenCalled();
  expect(scene.game).toMatchObject({ songHasStarted: false });
  await MusicPlaylist.mainTheme(scene);
  expect(music.loop).toHaveBeenCalledWith(THEME);
});
