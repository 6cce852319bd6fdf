import Phaser from 'phaser';

type GlTexture = Phaser.Renderer.WebGL.Wrappers.WebGLTextureWrapper;

const quads = Phaser.Renderer.WebGL.RenderNodes.BatchHandlerQuad.prototype;
const { batchTextures, pushCurrentBatchEntry } = quads;

/** After so many batches the places are given anew: what a screen draws first is the quickest to draw in the first. */
const ROUND = 1000;
const places = new Map<GlTexture, number>();
let batches = 0;

/**
 * The engine gives out the card's places for textures anew in each batch, so that a screen and its display take them
 * from each other in every frame: a third of the valley's script time. Here a texture goes where it was before.
 */
quads.batchTextures = function (this: typeof quads, texture, options) {
  const { currentBatchEntry: entry, maxTexturesPerBatch: most, renderOptions } = this;
  if (!renderOptions.multiTexturing || texture.batchUnit !== -1) return batchTextures.call(this, texture, options);
  let place = places.get(texture) ?? places.size;
  places.set(texture, place);
  for (let tries = 0; entry.texture[place % most]; tries++, place++) {
    if (tries < most) continue;
    this.pushCurrentBatchEntry(); // all are taken
    return this.batchTextures(texture, options);
  }
  const unit = place % most;
  texture.batchUnit = unit;
  entry.texture[unit] = texture;
  entry.unit = Math.max(entry.unit, unit + 1);
  return unit;
};

/** What this batch doesn't use stays where it is. */
quads.pushCurrentBatchEntry = function (this: typeof quads) {
  const { texture: textures, count } = this.currentBatchEntry;
  if (count) {
    const units = this.manager.renderer.glTextureUnits.units as (GlTexture | null)[];
    const any = textures.find(texture => texture)!;
    for (let unit = 0; unit < textures.length; unit++) textures[unit] ??= units[unit] ?? any;
    if (++batches % ROUND === 0) places.clear();
  }
  pushCurrentBatchEntry.call(this);
};
