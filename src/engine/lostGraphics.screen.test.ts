import Phaser from 'phaser';
import { expect, test, vi } from 'vitest';
import type { Hub } from '../core/Hub';
import { restWithoutGraphics } from './lostGraphics';
import { pixel, play, stage } from './stage';

const { LOSE_WEBGL, RESTORE_WEBGL } = Phaser.Renderer.Events;

test('without its graphics memory the game rests, and what is built meanwhile is there afterwards', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const scene = await stage(Phaser.Scene);
  const game = scene.game as Hub;
  const renderer = game.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  restWithoutGraphics(game);
  const memory = renderer.gl.getExtension('WEBGL_lose_context')!;
  const passed = vi.fn();
  scene.time.delayedCall(100, passed);

  memory.loseContext();
  await new Promise(lost => renderer.once(LOSE_WEBGL, lost));
  const texture = scene.textures.addDynamicTexture('built', 100, 100)!;
  scene.add.image(200, 200, texture);
  await play(1000);
  expect([passed.mock.calls.length, game.input.enabled]).toEqual([0, false]);

  memory.restoreContext();
  await new Promise(back => renderer.once(RESTORE_WEBGL, back));
  texture.fill(0xff0000).render();
  expect([pixel(200, 200), game.input.enabled]).toEqual([0xff0000, true]);
  await play(200);
  expect(passed).toHaveBeenCalledOnce();
});
