import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../engine/stage';
import { MusicPlaylist } from './MusicPlaylist';

const THEME = 'mainTitle_magicInTheAir';
const music = { loop: vi.fn(), play: vi.fn(), bring: vi.fn(async (_key: string) => true) };
let scene: Phaser.Scene;

beforeEach(async () => {
  vi.clearAllMocks();
  MusicPlaylist.CurrentlyPlaying = '';
  const loader = { startDynamicLoadingSession() {}, endDynamicLoadingSession() {} };
  scene = await stage(Phaser.Scene, { music, songHasStarted: false, tracker: { loader } });
});

test('the theme starts once, however often screens ask for it', async () => {
  await MusicPlaylist.mainTheme(scene);
  await MusicPlaylist.mainTheme(scene);
  expect(music.loop.mock.calls).toEqual([[THEME]]);
  expect(scene.game).toMatchObject({ songHasStarted: true });
});

test('a song that is missing stays silent and can be asked for again', async () => {
  music.bring.mockResolvedValueOnce(false);
  await MusicPlaylist.mainTheme(scene);
  expect(music.loop).not.toHaveBeenCalled();
  expect(scene.game).toMatchObject({ songHasStarted: false });
  await MusicPlaylist.mainTheme(scene);
  expect(music.loop).toHaveBeenCalledWith(THEME);
});
