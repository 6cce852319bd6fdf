import type Phaser from 'phaser';
import { unpackPicture } from '../engine/pictureFiles';
import type { Game } from '../Game';
import { type SkeletonAtlas, skeletonAtlases } from './skeletonFiles';

type Hub = Pick<Game, 'textures' | 'cache' | 'sound'>;

/** Makes of a file's content what the engine's own loader would have made of it. What can't be used is rejected. */
export class FileProcessor {
  constructor(private game: Hub) {}

  /** Without `add` nobody else gets to know the picture. */
  async processImage(key: string, data: ArrayBuffer, type: string, add = true): Promise<HTMLImageElement> {
    const image = await unpackPicture(new Blob([data], { type })).catch(() => Promise.reject(key));
    if (add) this.game.textures.addImage(key, image);
    return image;
  }

  async processJSON(key: string, text: string, add = true): Promise<unknown> {
    try {
      const content: unknown = JSON.parse(text);
      if (add) this.game.cache.json.add(key, content);
      return content;
    } catch {
      throw new Error(key);
    }
  }

  async processBinary(key: string, data: ArrayBuffer) {
    if (!key || !data) throw new Error(key);
    this.game.cache.binary.add(key, data);
    return key;
  }

  async processAtlas(key: string, data: ArrayBuffer, type: string, frames: string) {
    try {
      const image = await this.processImage(key, data, type, false);
      const places = (await this.processJSON(key, frames, false)) as object;
      this.game.textures.addAtlas(key, image, places);
      return key;
    } catch {
      throw new Error(key);
    }
  }

  /** The atlas must call its one page "<key>.png". */
  async processSpine(
    key: string,
    page: ArrayBuffer,
    type: string,
    skeleton: string,
    atlas: string,
    preMultipliedAlpha: boolean,
  ) {
    try {
      await this.processImage(`${key}.png`, page, type);
      await this.processJSON(key, skeleton);
    } catch {
      throw new Error(key);
    }
    const entry: SkeletonAtlas = { preMultipliedAlpha, data: atlas, prefix: '' };
    skeletonAtlases(this.game.cache).add(key, entry);
    return key;
  }

  async processAudio(key: string, data: ArrayBuffer) {
    if (!key || !data) throw new Error(key);
    const { context } = this.game.sound as Phaser.Sound.WebAudioSoundManager;
    this.game.cache.audio.add(key, await context.decodeAudioData(data));
  }

  destroy() {
    (this.game as Hub | undefined) = undefined;
  }
}
