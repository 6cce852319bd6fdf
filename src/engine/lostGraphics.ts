import Phaser from 'phaser';
import type { Hub } from '../core/Hub';

const { LOSE_WEBGL, RESTORE_WEBGL } = Phaser.Renderer.Events;
const framebuffers = Phaser.Renderer.WebGL.Wrappers.WebGLFramebufferWrapper.prototype;
const { createResource } = framebuffers;

/**
 * The phone can take the graphics memory away from the game: for a call, for another app. Until it comes back, nothing
 * moves and nobody can press anything, as nothing would be seen.
 */
export function restWithoutGraphics(game: Hub) {
  let wake = () => {};
  game.renderer
    .on(LOSE_WEBGL, () => {
      wake();
      wake = game.hold('input', game);
      game.pause();
    })
    .on(RESTORE_WEBGL, () => {
      wake();
      game.resume();
    });
}

/** What has been loaded meanwhile is built all the same: it gets its place in the memory with all else. */
framebuffers.createResource = function (this: typeof framebuffers) {
  if (!this.renderer.gl.isContextLost()) createResource.call(this);
};
