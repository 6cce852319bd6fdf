import Phaser from 'phaser';
import type { Game } from '../Game';

type DynamicTexture = Phaser.Textures.DynamicTexture;

const KEY_PREFIX = 'dynamicTexture_';

/** Lends out textures to draw into, and keeps those given back, tiny and empty, for the next one who asks. */
export class DynamicTextureManager {
  static readonly TAG = '[DYN-TEX-MNG] - ';

  private readonly pool: DynamicTexture[] = [];
  private readonly occupied = new Set<DynamicTexture>();
  private keyCounter = 0;

  constructor(private readonly game: Pick<Game, 'textures' | 'api'>) {}

  requestTexture(width = 1, height = 1): DynamicTexture {
    if (!width) this.reportMissing('hidth', width, height);
    if (!height) this.reportMissing('height', width, height);
    const size = [width || 1, height || 1] as const;
    const texture = this.pool.find(pooled => !this.occupied.has(pooled)) ?? this.createTexture(...size);
    this.occupied.add(texture);
    return resize(texture, ...size);
  }

  /** A new texture in the pool, free for whoever asks next. */
  createTexture(width = 1, height = 1): DynamicTexture {
    const key = KEY_PREFIX + this.keyCounter++;
    const texture = resize(this.game.textures.addDynamicTexture(key, width, height, false)!, width, height);
    this.pool.push(texture);
    console.log(
      `${DynamicTextureManager.TAG}Created new dynamic texture with key: ${key}, with width: ${width}px and height: ${height}px`,
    );
    return texture;
  }

  /** Takes in a texture that was made elsewhere. */
  add(texture: Phaser.Textures.Texture): DynamicTexture | undefined {
    if (!(texture instanceof Phaser.Textures.DynamicTexture)) return undefined;
    console.log(`${DynamicTextureManager.TAG}texture with key "${texture.key}" added to dynamic texture manager`);
    this.pool.push(texture);
    this.occupied.delete(texture);
    return texture;
  }

  getTexture(key: string): DynamicTexture | null {
    const texture = this.pool.find(pooled => pooled.key === key);
    if (texture) return texture;
    console.warn(
      `${DynamicTextureManager.TAG}Dynamic texture with key ${key} was not found in Dynamic Texture Manager`,
    );
    return null;
  }

  /** Whoever gives a texture back must have stopped showing it. */
  releaseTexture(textureOrKey: DynamicTexture | string): void {
    const texture =
      typeof textureOrKey === 'string' ? this.pool.find(pooled => pooled.key === textureOrKey) : textureOrKey;
    if (!texture) {
      console.warn(
        `${DynamicTextureManager.TAG}Dynamic texture with key ${textureOrKey} was not found in manager to be released`,
      );
      return;
    }
    resize(texture.clear().render(), 1, 1);
    this.occupied.delete(texture);
  }

  destroy(): void {
    this.pool.length = 0;
    this.occupied.clear();
  }

  private reportMissing(side: string, width: number, height: number) {
    const text = `${side} was null in dynamicTextureManater.requestTexture(), width: ${width}, height: ${height}`;
    this.game.api?.error.create(text).then(
      answer => console.log(DynamicTextureManager.TAG, answer),
      reason => console.warn(DynamicTextureManager.TAG, reason),
    );
  }
}

/** The engine would make odd sizes even. */
function resize(texture: DynamicTexture, width: number, height: number) {
  return texture.setSize(Math.ceil(width), Math.ceil(height), false);
}
