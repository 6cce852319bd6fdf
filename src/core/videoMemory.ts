import type Phaser from 'phaser';
import { isResting } from '../engine/restingTextures';

/** Figures of the debugging extension that counts what WebGL has allocated. */
interface MemoryExtension {
  getMemoryInfo(): { memory: Record<'buffer' | 'drawingbuffer' | 'renderbuffer' | 'texture' | 'total', number> };
}

const megabytes = (bytes: number) => `${Math.floor(bytes / 1024 / 1024)} MB`;

/** For the console: what the textures whose key contains `filter` take, and what WebGL has allocated in all. */
export function calculateVRAM({ textures, renderer, config }: Phaser.Game, filter = '') {
  const { gl } = renderer as Phaser.Renderer.WebGL.WebGLRenderer;
  const memory = (gl.getExtension('GMAN_webgl_memory') as MemoryExtension | null)?.getMemoryInfo().memory;
  const sources = textures
    .getTextureKeys()
    .filter(key => key.includes(filter))
    .map(key => textures.get(key).source[0]!)
    .filter(({ glTexture }) => !isResting(glTexture));
  const mipmapped = (source: Phaser.Textures.TextureSource) => config.mipmapFilter && source.isPowerOf2;
  const bytes = sources.reduce(
    (sum, source) => sum + source.width * source.height * 4 * (mipmapped(source) ? 1.33 : 1),
    0,
  );
  return {
    textures: megabytes(bytes),
    buffer: megabytes(memory?.buffer ?? 0),
    drawingBuffer: `drawingBuffer: ${megabytes(memory?.drawingbuffer ?? 0)}`,
    renderBuffer: `renderBuffer: ${megabytes(memory?.renderbuffer ?? 0)}`,
    textureBuffer: `textureBuffer: ${megabytes(memory?.texture ?? 0)}`,
    totalBuffer: `totalBuffer: ${megabytes(memory?.total ?? 0)}`,
  };
}
