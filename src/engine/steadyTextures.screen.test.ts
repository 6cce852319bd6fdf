import Phaser from 'phaser';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { draw, pixel, stage } from './stage';

let renderer: Phaser.Renderer.WebGL.WebGLRenderer;
let scene: Phaser.Scene;
beforeEach(async () => {
  scene = await stage(Phaser.Scene);
  renderer = scene.renderer as typeof renderer;
  renderer.renderNodes.setMaxParallelTextureUnits(8);
});
afterEach(() => void renderer.renderNodes.setMaxParallelTextureUnits(1));

const colourOf = (i: number) => 0x060606 * (i + 1);

test.each([
  ['that all fit on the card', 8, 0],
  ['of which some have to make room', 10, 4],
  ['that are far too many', 30, 40],
])('two screens over each other show pictures %s, and fetch no more than they must', (_, count, fetched) => {
  const above = scene.scene.add('above', Phaser.Scene, true)!;
  for (let i = 0; i < count; i++) {
    const picture = scene.textures.createCanvas(`picture${i}`, 10, 10)!;
    picture.context.fillStyle = `#${colourOf(i).toString(16).padStart(6, '0')}`;
    picture.context.fillRect(0, 0, 10, 10);
    picture.refresh();
    (i % 2 ? above : scene).add.image(20 * i + 10, 50, picture.key);
  }
  draw();
  draw();
  const bind = vi.spyOn(renderer.gl, 'bindTexture');
  draw();
  expect(bind.mock.calls.length).toBeLessThanOrEqual(fetched);
  for (let i = 0; i < count; i++) expect(pixel(20 * i + 10, 50)).toBe(colourOf(i));
});
