import Phaser from 'phaser';
import { expect, onTestFinished, test } from 'vitest';
import { pixel, stage } from '../engine/stage';
import { DynamicLoader } from './DynamicLoader';
import { runLoader } from './runLoader';

const file = (text: string) => URL.createObjectURL(new Blob([text]));
const picture = () => new OffscreenCanvas(4, 4).getContext('2d')!.canvas.convertToBlob().then(URL.createObjectURL);

test('a file that is missing or not what it says costs only itself', async () => {
  const { load, cache, sys } = await stage(Phaser.Scene);
  const context = new AudioContext();
  const { audio } = sys.game.config;
  audio.noAudio = false; // of the game that all tests share
  onTestFinished(() => {
    audio.noAudio = true;
  });
  load.json('missing', 'nothing/here.json').json('cut short', file('{"a":')).pack('no list', file('<html>'));
  load.json('no chapter', `${file('{"error":404}')}#chapter1/data.json`);
  load.image('no picture', file('text')).audio({ key: 'no sound', url: file('text'), context });
  load.atlas('no atlas', await picture(), file('null'));
  load.bitmapFont('no font', await picture(), file('<font/>'));
  load.pack('list', file(JSON.stringify({ data: { files: [{ type: 'json', key: 'listed', url: file('[1]') }] } })));
  load.json('fine', file('{"a":1}'));
  sys.pause(); // as when the app is put away
  const failed = await runLoader(load);
  const bad = ['cut short', 'missing', 'no atlas', 'no chapter', 'no font', 'no list', 'no picture', 'no sound'];
  expect(failed.sort()).toEqual(bad);
  expect(['fine', 'listed', 'no chapter'].map(key => cache.json.get(key))).toEqual([{ a: 1 }, [1], undefined]);
});

test('a picture arrives as it was drawn', async () => {
  const scene = await stage(Phaser.Scene);
  const canvas = new OffscreenCanvas(8, 8);
  const context = canvas.getContext('2d')!;
  context.fillStyle = '#f00';
  context.fillRect(0, 0, 8, 4);
  context.fillStyle = '#00f8';
  context.fillRect(0, 4, 8, 4);
  scene.load.image('flag', URL.createObjectURL(await canvas.convertToBlob()));
  await runLoader(scene.load);
  scene.add.rectangle(0, 0, 100, 100, 0xffffff);
  scene.add.image(0, 0, 'flag').setOrigin(0);
  expect([pixel(4, 2), pixel(4, 6)]).toEqual([0xff0000, 0x7777ff]);
  expect(scene.textures.getPixel(4, 2, 'flag')).toMatchObject({ red: 255, blue: 0 });
});

test('a loader that has done its work leaves nothing on its scene', async () => {
  const scene = await stage(Phaser.Scene);
  const listeners = () => scene.sys.events.eventNames().map(name => scene.sys.events.listenerCount(name));
  const before = listeners();
  const loader = new DynamicLoader(scene);
  loader.json('data', file('{}'));
  await loader.startLoading();
  loader.destroy();
  expect(listeners()).toEqual(before);
});
