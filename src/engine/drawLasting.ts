import Phaser from 'phaser';

const { RESTORE_WEBGL } = Phaser.Renderer.Events;

/**
 * Draws onto a texture now, and again each time the graphics card has lost what was drawn: a phone's may, while the
 * game is away. It ends with its owner, a game object or the events of a scene.
 */
export function drawLasting({ sys }: Phaser.Scene, owner: Phaser.Events.EventEmitter, draw: () => void): void {
  const renderer = sys.renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  draw();
  renderer.on(RESTORE_WEBGL, draw);
  owner.once(Phaser.Scenes.Events.DESTROY, () => renderer.off(RESTORE_WEBGL, draw));
}
