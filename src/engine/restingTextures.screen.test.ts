import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import { isResting, rest } from './restingTextures';
import { draw, pixel, play, stage } from './stage';

const { LOSE_WEBGL, RESTORE_WEBGL } = Phaser.Renderer.Events;

async function loadPicture(scene: Phaser.Scene, colour: string) {
  const canvas = Object.assign(document.createElement('canvas'), { width: 10, height: 10 });
  const context = canvas.getContext('2d')!;
  context.fillStyle = colour;
  context.fillRect(0, 0, 10, 10);
  const image = Object.assign(new Image(), { src: canvas.toDataURL() });
  await image.decode();
  return scene.textures.addImage(colour, image)!;
}

test.each([[['red']], [['blue']], [['lime', 'blue']], [['red', 'lime', 'blue']]])(
  'pictures that rested are drawn again: %s',
  async keys => {
    const scene = await stage(Phaser.Scene);
    const pictures = [];
    for (const [i, colour] of ['red', 'lime', 'blue'].entries()) {
      pictures.push(await loadPicture(scene, colour));
      scene.add.image(100 * i + 50, 50, colour);
    }
    const glTextures = pictures.map(({ source }) => source[0]!.glTexture);
    draw();
    for (const key of keys) rest(scene.textures.get(key));
    expect(glTextures.filter(isResting)).toHaveLength(keys.length);
    expect([pixel(50, 50), pixel(150, 50), pixel(250, 50)]).toEqual([0xff0000, 0x00ff00, 0x0000ff]);
    expect(glTextures.filter(isResting)).toEqual([]);
  },
);

test('a picture that is removed while it rests is not fetched back for that', async () => {
  const scene = await stage(Phaser.Scene);
  rest(await loadPicture(scene, 'red'));
  const { gl } = scene.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  const upload = vi.spyOn(gl, 'texImage2D');
  scene.textures.remove('red');
  expect(upload).not.toHaveBeenCalled();
});

test('after the graphics memory was lost, each picture comes back only when it is drawn', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const scene = await stage(Phaser.Scene);
  const renderer = scene.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  const [seen, unseen] = [await loadPicture(scene, 'red'), await loadPicture(scene, 'blue')];
  scene.add.image(50, 50, seen);
  const memory = renderer.gl.getExtension('WEBGL_lose_context')!;

  memory.loseContext();
  await new Promise(lost => renderer.once(LOSE_WEBGL, lost));
  await play(20); // it can't come back within the event
  memory.restoreContext();
  await new Promise(back => renderer.once(RESTORE_WEBGL, back));

  expect(pixel(50, 50)).toBe(0xff0000);
  expect([seen, unseen].map(({ source }) => isResting(source[0]!.glTexture))).toEqual([false, true]);
});
