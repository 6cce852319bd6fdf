import Phaser from 'phaser';

const SIZES = [1, 4, 8];

const quads = Phaser.Renderer.WebGL.RenderNodes.BatchHandlerQuad.prototype;
const { finalizeTextureCount } = quads;

/**
 * The engine compiles a program for every number of textures that meet in a batch, when they first meet: in a level
 * that is a hitch at every other find. A few programs serve all numbers, and the first screens have them compiled.
 */
quads.finalizeTextureCount = function (this: typeof quads, count) {
  const size = SIZES.find(enough => enough >= count) ?? this.maxTexturesPerBatch;
  finalizeTextureCount.call(this, Math.min(size, this.maxTexturesPerBatch));
};
