import Phaser from 'phaser';

type GlTexture = Phaser.Renderer.WebGL.Wrappers.WebGLTextureWrapper;

const textureUnits = Phaser.Renderer.WebGL.Wrappers.WebGLTextureUnitsWrapper.prototype;
const { bind } = textureUnits;
const textures = Phaser.Renderer.WebGL.Wrappers.WebGLTextureWrapper.prototype;
const { createResource } = textures;

/** Whether it takes no room on the graphics card at present. */
export const isResting = (texture: GlTexture | null) => texture?.webGLTexture === null;

/**
 * Takes a picture off the graphics card until it is drawn again. It stays loaded, and nobody has to fetch it back: the
 * card gets it anew in the middle of the frame that needs it.
 */
export function rest({ source }: Phaser.Textures.Texture) {
  for (const { glTexture, image } of source)
    if (glTexture && !isResting(glTexture) && image instanceof HTMLImageElement) takeOff(glTexture);
}

function takeOff(texture: GlTexture) {
  const { gl, glTextureUnits } = texture.renderer;
  glTextureUnits.unbindTexture(texture);
  gl.deleteTexture(texture.webGLTexture);
  texture.webGLTexture = null;
}

/** The engine fills textures at the first unit. That does no harm here, as it binds the first unit last. */
textureUnits.bind = function (this: typeof textureUnits, texture, ...place) {
  if (texture?.pixels && isResting(texture)) texture.createResource();
  bind.call(this, texture, ...place);
};

/** Once the phone gives lost graphics memory back, all pictures rest: to fill it at once would take seconds. */
textures.createResource = function (this: typeof textures) {
  if (this.renderer.contextLost && this.pixels instanceof HTMLImageElement) this.webGLTexture = null;
  else createResource.call(this);
};
