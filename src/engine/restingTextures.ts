import type Phaser from 'phaser';

type GlTexture = Phaser.Renderer.WebGL.Wrappers.WebGLTextureWrapper;

const resting = new WeakSet<GlTexture>();

/** Whether it takes no room on the graphics card at present. */
export const isResting = (texture: GlTexture | null) => texture !== null && resting.has(texture);

/**
 * Takes a picture off the graphics card until it is drawn again. It stays loaded, and nobody has to fetch it back: the
 * card gets it anew in the middle of the frame that needs it.
 */
export function rest({ source }: Phaser.Textures.Texture) {
  for (const { glTexture, image } of source)
    if (glTexture && image instanceof HTMLImageElement && !resting.has(glTexture)) takeOff(glTexture);
}

function takeOff(texture: GlTexture) {
  const { gl, glTextureUnits } = texture.renderer;
  glTextureUnits.unbindTexture(texture);
  gl.deleteTexture(texture.webGLTexture);
  resting.add(texture);
  const become = (value: WebGLTexture | null) => {
    resting.delete(texture);
    Object.defineProperty(texture, 'webGLTexture', { value, writable: true, configurable: true, enumerable: true });
  };
  // The engine asks for it only to bind it.
  Object.defineProperty(texture, 'webGLTexture', {
    get: () => {
      putBack(texture);
      return texture.webGLTexture;
    },
    set: become,
    configurable: true,
  });
}

/** The engine fills textures at the first unit; what was bound there, and which unit is in use, must not change. */
function putBack(texture: GlTexture) {
  const { glTextureUnits, glWrapper } = texture.renderer;
  const { units } = glTextureUnits;
  const [first = null] = units;
  const unit = Math.max(0, units.indexOf(texture)); // recorded already, though not bound yet
  units[unit] = null;
  texture.createResource();
  if (unit > 0) glTextureUnits.bind(first, 0);
  glWrapper.updateBindingsActiveTexture({ bindings: { activeTexture: unit } });
  units[unit] = texture;
}
