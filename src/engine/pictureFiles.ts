import Phaser from 'phaser';

type File = Phaser.Loader.File;
type GlTexture = Phaser.Renderer.WebGL.Wrappers.WebGLTextureWrapper;

const { WebGLTextureWrapper } = Phaser.Renderer.WebGL.Wrappers;
const { createResource } = WebGLTextureWrapper.prototype;

/** Pictures as the graphics card takes them: upside down, and multiplied with their alpha. */
const unpacked = new WeakMap<object, ImageBitmap>();
const CARD_FORMAT = { imageOrientation: 'flipY', premultiplyAlpha: 'premultiply' } as const;

/** Unpacks a picture beside the game's own work. The engine would do it between two frames, and hold up both. */
export async function unpackPicture(packed: Blob): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = URL.createObjectURL(packed);
  try {
    const unpacking = createImageBitmap(packed, CARD_FORMAT).catch(() => undefined); // no room; the engine will do it
    const [bitmap] = await Promise.all([unpacking, hasArrived(image)]);
    if (bitmap) unpacked.set(image, bitmap);
    return image;
  } finally {
    URL.revokeObjectURL(image.src);
  }
}

Object.assign(Phaser.Loader.FileTypes.ImageFile.prototype, {
  async onProcess(this: File) {
    this.state = Phaser.Loader.FILE_PROCESSING;
    try {
      this.data = await unpackPicture(this.xhrLoader!.response);
    } catch {
      this.onProcessError();
      return;
    }
    this.onProcessComplete();
  },
});

const hasArrived = (image: HTMLImageElement) =>
  new Promise((resolve, reject) => {
    image.onload = resolve;
    image.onerror = reject;
  });

WebGLTextureWrapper.prototype.createResource = function (this: GlTexture) {
  const { pixels } = this;
  const bitmap = pixels && unpacked.get(pixels);
  if (!bitmap || !this.flipY || !this.pma) {
    createResource.call(this);
    return;
  }
  this.pixels = bitmap;
  createResource.call(this);
  this.pixels = pixels; // for the day when the card loses its textures
  unpacked.delete(pixels);
  bitmap.close();
};
