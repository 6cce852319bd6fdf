/*
 * Draws a small test figure on a real Phaser stage and reads single pixels back. One helper puts a
 * picture and an encoded figure file into the scene's caches under the same key. Each test then
 * makes characters and compares colours at chosen spots, so loading, posing, mirroring and
 * blending are tried together.
 */
import { encode } from '@msgpack/msgpack';
import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { pixel, play, stage } from '../stage';
import { CreatureCharacter } from './CreatureCharacter';
import type { FigurePack } from './FigurePack';

const GLAD = 0xffcc00;
const SAD = 0x0066ff;

/** A face 100 wide that stands on its position; its left half is glad, or sad over that, and rises by 100 within a second. */
function face(scene: Phaser.Scene) {
  const picture = scene.textures.createCanvas('face', 20, 10)!;
  // Glad fills x 0 to 10 of the picture and sad 10 to 20; the uvs stay within 0.1–0.4 and 0.6–0.9,
  // so neither colour bleeds in at the edges.
  for (const [i, colour] of [GLAD, SAD].entries()) {
    picture.context.fillStyle = Phaser.Display.Color.IntegerToColor(colour).rgba;
    picture.context.fillRect(i * 10, 0, 10, 10);
  }
  picture.refresh();
  const half = (y: number) => [-50, y - 100, 0, y - 100, -50, y, 0, y];
  const pack: FigurePack = {
    width: 100,
    height: 100,
    originX: 0.5,
    originY: 1,
    uvs: [0.1, 0.1, 0.4, 0.1, 0.1, 0.9, 0.4, 0.9, 0.6, 0.1, 0.9, 0.1, 0.6, 0.9, 0.9, 0.9],
    parts: [
      { triangles: [0, 1, 2, 1, 2, 3], expression: 'DEFAULT' },
      { triangles: [0, 1, 2, 1, 2, 3, 4, 5, 6, 5, 6, 7], expression: 'SAD' },
    ],
    clips: { idle: { times: [0, 1], frames: [0, -100].map(y => [...half(y), ...half(y)]) } },
  };
  scene.cache.binary.add('face', encode(pack));
}

test('a character shows how it feels, looks the other way when mirrored, and moves while its scene runs', async () => {
  const scene = await stage(Phaser.Scene);
  face(scene);
  const somebody = new CreatureCharacter({ scene, x: 300, y: 400, binary: 'face', texture: 'face' });
  scene.add.existing(somebody);
  expect([pixel(275, 350), pixel(325, 350)]).toEqual([GLAD, 0]);

  somebody.setExpression('SAD').setScale(-1, 1);
  expect([pixel(275, 350), pixel(325, 350)]).toEqual([0, SAD]);
  expect(somebody.getBounds()).toMatchObject({ x: 250, y: 300, width: 100, height: 100 });

  await play(900);
  // After 0.9 s the half has risen by 90 and covers y 210 to 310: 390 is empty, 230 is filled.
  expect([pixel(325, 390), pixel(325, 230)]).toEqual([0, SAD]);
  scene.sys.pause();
  await play(400);
  // Had it run on, 1.3 s would wrap to 0.3 s and leave y 230 empty.
  expect(pixel(325, 230)).toBe(SAD);
});

test('a character fades as a whole: no part shows through another', async () => {
  const scene = await stage(Phaser.Scene);
  face(scene);
  const sad = { scene, x: 300, y: 400, binary: 'face', texture: 'face', characterExpression: 'SAD' } as const;
  const person = scene.add.existing(new CreatureCharacter(sad));
  scene.add.container(0, 0, person).setAlpha(0.5);
  // This is SAD at half strength over black; any red would be the glad part showing through.
  expect(pixel(275, 350)).toBe(0x003380);
});

test('a character whose file is missing or broken leaves the screen standing', async () => {
  const scene = await stage(Phaser.Scene);
  scene.cache.binary.add('broken', new Uint8Array([1, 2, 3]));
  for (const texture of ['nobody', 'broken']) scene.add.existing(new CreatureCharacter({ scene, texture }));
  await play(100);
  expect(scene.children.length).toBe(2);
});
