import Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import { GrayscalePipeline } from './GrayscalePipeline';
import { HuePipeline } from './HuePipeline';
import { pixel, play, stage } from './stage';
import { TintPipeline } from './TintPipeline';

const ORANGE = [200, 100, 40] as const;
let scene: Phaser.Scene;
let item: Phaser.GameObjects.Image;

beforeEach(async () => {
  scene = await stage(Phaser.Scene);
  const orange = scene.textures.createCanvas('orange', 40, 40)!;
  orange.context.fillStyle = `rgb(${ORANGE})`;
  orange.context.fillRect(0, 0, 40, 40);
  orange.refresh();
  item = scene.add.image(100, 100, 'orange');
});

function shown(x = 100) {
  const { red, green, blue } = Phaser.Display.Color.IntegerToColor(pixel(x, 100));
  return [red, green, blue];
}

const about = (colour: readonly number[]) => colour.map(part => expect.closeTo(part, -0.7)); // two steps of 255

test.each<[string, (item: Phaser.GameObjects.Image) => void, readonly number[]]>([
  ['tint', item => TintPipeline.create({ item, tint: 0xff8000 }), [200, 50, 0]],
  ['no hue', item => HuePipeline.create({ item, hue: 0 }), ORANGE],
  ['turned hue', item => HuePipeline.create({ item, hue: 20 }), [176, 121, 0]],
  ['grey', item => GrayscalePipeline.create({ item }), [123, 123, 123]],
  ['half grey', item => GrayscalePipeline.create({ item, intensity: 0.5 }), [162, 112, 82]],
])('%s starts from the picture itself and can be taken off', (_name, apply, expected) => {
  apply(item.setTint(0x0000ff).setAlpha(0.5));
  expect(shown()).toEqual(about(expected));
  TintPipeline.reset(item.clearTint().setAlpha(1));
  expect(shown()).toEqual(about(ORANGE));
});

test('objects under one name share its effect, those inside a container too', async () => {
  const other = scene.add.container(200, 100, scene.add.image(0, 0, 'orange'));
  TintPipeline.create({ item, name: 'shared', tint: 0xffffff });
  TintPipeline.create({ item: other, name: 'shared', tint: 0xff0000 });
  expect([shown(), shown(200)]).toEqual([about([200, 0, 0]), about([200, 0, 0])]);
  void TintPipeline.fadeTo({ scene, name: 'shared', tint: 0x00ff00, duration: 100 });
  await play(200);
  expect([shown(), shown(200)]).toEqual([about([0, 100, 0]), about([0, 100, 0])]);
});

test('the hue fades from where it is', async () => {
  HuePipeline.create({ item, name: 'night', hue: 0 });
  const faded = HuePipeline.fadeTo({ scene, name: 'night', hue: 20, duration: 100 });
  await play(200);
  await faded;
  expect(shown()).toEqual(about([176, 121, 0]));
});

test('what cannot lose its colours is left alone and named in the log', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  GrayscalePipeline.create({ item: scene.add.rectangle(100, 100, 40, 40, 0x00ff00) });
  expect(shown()).toEqual([0, 255, 0]);
  expect(log).toHaveBeenCalledOnce();
});
