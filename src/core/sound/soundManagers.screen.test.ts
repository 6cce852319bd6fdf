import Phaser from 'phaser';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { stage } from '../../engine/stage';
import { AmbienceManager } from './AmbienceManager';
import type { CustomSoundManager } from './CustomSoundManager';
import { MusicManager } from './MusicManager';
import { SfxManager } from './SfxManager';

let game: Phaser.Game;
let channel: Phaser.Sound.WebAudioSoundManager;

beforeEach(async () => {
  ({ game } = await stage(Phaser.Scene));
  await userEvent.click(document.body); // sound needs a touch first
  channel = new Phaser.Sound.WebAudioSoundManager(game);
  for (const key of ['theme', 'puzzle', 'garden'])
    game.cache.audio.add(key, channel.context.createBuffer(1, 4800, 4800));
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
});
afterEach(() => {
  vi.useRealTimers();
  channel.destroy();
  game.cache.json.remove('soundLengths');
});

const pass = (ms: number) => {
  vi.advanceTimersByTime(ms);
  return new Promise(resolve => setTimeout(resolve));
};
const heard = ({ sounds }: CustomSoundManager) => sounds.filter(({ isPlaying }) => isPlaying).map(({ key }) => key);

test('a song fades out before the next one starts', async () => {
  const music = new MusicManager(game, 1, channel);
  music.loop('theme');
  music.loop('puzzle');
  await pass(2940);
  expect(heard(music)).toEqual(['theme']);
  await pass(30);
  expect(heard(music)).toEqual(['puzzle']);
  expect(music.volume).toBe(1);
});

test.each<[string, (music: MusicManager) => void, string[]]>([
  ['back to the first song', music => music.loop('theme'), ['theme']],
  ['on to a third song', music => music.play('garden'), ['garden']],
  ['silence', music => void music.stop(), []],
  [
    'silence, then the first song',
    music => {
      void music.stop();
      music.loop('theme');
    },
    ['theme'],
  ],
])('during a change of songs the latest wish wins: %s', async (_wish, ask, expected) => {
  const music = new MusicManager(game, 0.6, channel);
  music.loop('theme');
  music.loop('puzzle');
  await pass(1000);
  ask(music);
  await pass(4000);
  expect(heard(music)).toEqual(expected);
  expect(music).toMatchObject({ volume: 0.6, currentPlayingFile: expected[0] ?? '' });
});

test('a song that was played once can be asked to go on', async () => {
  const music = new MusicManager(game, 1, channel);
  const once = music.play('theme')!;
  once.stop();
  once.emit(Phaser.Sound.Events.COMPLETE);
  music.loop('theme');
  await pass(3000);
  expect(heard(music)).toEqual(['theme']);
});

test('a song makes way for a tune; what is asked for meanwhile waits for its end', async () => {
  const music = new MusicManager(game, 0.5, channel);
  const effects = new SfxManager(game, 1, channel);
  const tune = () => effects.play('garden')!;
  const end = (sound: Phaser.Sound.BaseSound) => Object.assign(sound, { hasEnded: true }).update(0, 0);
  music.loop('theme');
  await pass(0);
  const [first, second] = [tune(), tune()];
  void music.makeWayFor(first);
  await pass(250);
  expect(music.volume).toBe(0);
  void music.makeWayFor(second);
  end(first);
  await pass(3000);
  expect(music.volume).toBe(0);
  end(second);
  await pass(0);
  await pass(3000);
  expect(music.volume).toBe(0.5);

  const third = tune();
  void music.makeWayFor(third);
  music.loop('puzzle');
  await pass(3000);
  expect(heard(music)).not.toContain('puzzle');
  end(third);
  await pass(0);
  expect(heard(music)).toEqual(['puzzle']);
  expect(music.volume).toBe(0.5);
});

test('of the songs asked for before the first touch only the last one plays', async () => {
  const music = new MusicManager(game, 1, channel);
  Object.assign(channel, { locked: true });
  music.loop('theme');
  music.play('puzzle');
  await pass(4000);
  expect(heard(music)).toEqual([]);
  Object.assign(channel, { locked: false }).emit(Phaser.Sound.Events.UNLOCKED);
  await pass(0);
  expect(heard(music)).toEqual(['puzzle']);
});

test('the touch that lets sound begin is heard itself, what was asked for before is not', async () => {
  const effects = new SfxManager(game, 1, channel);
  Object.assign(channel, { locked: true });
  const now = vi.spyOn(performance, 'now').mockReturnValue(0);
  effects.play('theme');
  now.mockReturnValue(800);
  effects.play('garden');
  now.mockReturnValue(900);
  Object.assign(channel, { locked: false }).emit(Phaser.Sound.Events.UNLOCKED);
  await pass(0);
  now.mockRestore();
  expect(heard(effects)).toEqual(['garden']);
});

test.each([
  ['from song to song', ['theme', 'puzzle', 'garden'], ['theme', 'garden', 'puzzle', 'theme']],
  ['with its only song', ['theme'], ['theme', 'theme', 'theme', 'theme']],
])('a playlist goes on %s', async (_, songs, expected) => {
  const music = new MusicManager(game, 1, channel);
  const order: string[] = [];
  music.loop(songs);
  for (let i = 0; i < 4; i++) {
    await pass(3000);
    order.push(...heard(music));
    const [song] = music.sounds.filter(({ isPlaying }) => isPlaying);
    song!.stop();
    song!.emit(Phaser.Sound.Events.COMPLETE);
  }
  expect(order).toEqual(expected);
});

test('the ambience rises from silence, also when it had just been sent away', async () => {
  const ambience = new AmbienceManager(game, 0.5, channel);
  ambience.play('garden');
  await pass(400);
  expect(ambience.volume).toBeCloseTo(0.2);
  await pass(600);
  expect(ambience.volume).toBe(0.5);
  void ambience.stop();
  await pass(400);
  ambience.play('garden');
  await pass(2000);
  expect(heard(ambience)).toEqual(['garden']);
  expect(ambience.volume).toBe(0.5);
});

test('who turns the ambience down while it rises is not overruled', async () => {
  const ambience = new AmbienceManager(game, 0.5, channel);
  ambience.play('garden');
  await pass(400);
  ambience.volume = ambience.volumeToSet = 0.1;
  await pass(1000);
  expect(ambience.volume).toBe(0.1);
});

test('short sounds overlap, each with its own colour; a missing one is only missed', () => {
  const effects = new SfxManager(game, 1, channel);
  const high = effects.play('theme', { detune: 500, volume: 0.2 });
  effects.play('theme');
  expect(heard(effects)).toEqual(['theme', 'theme']);
  expect(high).toMatchObject({ currentConfig: { detune: 500, volume: 0.2 } });
  expect(effects.play('never loaded')).toBeUndefined();
});

test('a short sound that has ended is used again, without the colour of the last time', () => {
  const effects = new SfxManager(game, 1, channel);
  const first = effects.play('theme', { detune: 500, volume: 0.2, delay: 1 })!;
  Object.assign(first, { hasEnded: true }).update(0, 0);
  const [again, another] = [effects.play('theme'), effects.play('theme')];
  expect(again).toBe(first);
  expect(another).not.toBe(first);
  expect(again).toMatchObject({ isPlaying: true, currentConfig: { detune: 0, volume: 1, delay: 0 } });

  Object.assign(again!, { hasEnded: true }).update(0, 0);
  for (const sound of effects.sounds) if (!sound.isPlaying) sound.destroy();
  expect(effects.play('theme')).toMatchObject({ isPlaying: true, pendingRemove: false });
});

test('a loop leaves out the silence that the decoder put around the song', () => {
  game.cache.json.add('soundLengths', { theme: 0.9 });
  const song = new SfxManager(game, 1, channel).play('theme', { loop: true });
  expect(song).toMatchObject({ loop: true, duration: 0.9, currentMarker: { start: expect.closeTo(0.05) } });
  const { startTime } = song as Phaser.Sound.WebAudioSound;
  expect(startTime - channel.context.currentTime).toBeGreaterThan(0.05); // on time, as its second round will be
});

describe('songs and ambiences', () => {
  const LEVEL_SONG = 'levelScene_allSweetnes';
  const MINIGAME_SONG = 'minigame_solveTheRiddle';
  const answers = new Map<string, (status: number) => void>();
  const answer = (file: string, status = 200) => answers.get(`./assets/${file}`)!(status);
  const arrive = () => {
    answer(`dynamic/sounds/music/levelScene/${LEVEL_SONG}.ogg`);
    answer(`static/sounds/music/${MINIGAME_SONG}.mp3`);
  };
  const kept = () => game.cache.audio.getKeys().filter(key => !['theme', 'puzzle', 'garden'].includes(key));

  beforeEach(() => {
    vi.useRealTimers();
    answers.clear();
    Object.assign(game, { deviceType: { isIOS: () => false } });
    vi.spyOn(channel.context, 'decodeAudioData').mockImplementation(async () =>
      channel.context.createBuffer(1, 4800, 4800),
    );
    vi.spyOn(globalThis, 'fetch').mockImplementation(
      address =>
        new Promise(resolve =>
          answers.set(`${address}`, status => resolve(status ? new Response('', { status }) : Response.error())),
        ),
    );
  });
  afterEach(() => {
    for (const key of kept()) game.cache.audio.remove(key);
  });

  test('only the song that plays is kept', async () => {
    const music = new MusicManager(game, 0.02, channel);
    for (const [song, file] of [
      [LEVEL_SONG, `dynamic/sounds/music/levelScene/${LEVEL_SONG}.ogg`],
      [MINIGAME_SONG, `static/sounds/music/${MINIGAME_SONG}.mp3`],
    ] as const) {
      const isThere = music.bring(song);
      answer(file);
      expect(await isThere).toBe(true);
      music.loop(song);
      await vi.waitFor(() => expect(heard(music)).toEqual([song]), { timeout: 60_000 });
      expect(kept()).toEqual([song]);
    }
  });

  test.each([
    ["an iPhone's app, which hands out its own without a status", true, false, 'mp3', 0],
    ['Safari on a Mac, which reads no ogg', false, true, 'mp3', 200],
  ])('songs are heard in %s', async (_, iOS, safari, kind, status) => {
    Object.assign(game, { deviceType: { isIOS: () => iOS } });
    vi.spyOn(game.device, 'browser', 'get').mockReturnValue({ ...game.device.browser, safari });
    const isThere = new MusicManager(game, 1, channel).bring(LEVEL_SONG);
    answer(`dynamic/sounds/music/levelScene/${LEVEL_SONG}.${kind}`, status);
    expect(await isThere).toBe(true);
  });

  test('a song that comes too late is dropped, a missing one can be asked for again', async () => {
    const music = new MusicManager(game, 0.02, channel);
    const songs = [music.bring(LEVEL_SONG), music.bring(MINIGAME_SONG)];
    arrive();
    expect(await Promise.all(songs)).toEqual([false, true]);
    const late = music.bring(LEVEL_SONG);
    await music.stop();
    arrive();
    expect(await late).toBe(false);
    const again = music.bring(LEVEL_SONG);
    answer(`dynamic/sounds/music/levelScene/${LEVEL_SONG}.ogg`, 404);
    expect(await again).toBe(false);
    expect(kept()).toEqual([MINIGAME_SONG]);
  });

  test('an ambience rises when it is there, and is gone with its last tone', async () => {
    const ambience = new AmbienceManager(game, 0.02, channel);
    ambience.play('ambience');
    answer('static/sounds/ambience/ambience.ogg');
    await vi.waitFor(() => expect(heard(ambience)).toEqual(['ambience']), { timeout: 60_000 });
    await ambience.stop();
    expect(kept()).toEqual([]);
  });
});
