/*
 * Builds one mesh for a whole skeleton: a quad for each slot, in slot order, with the corners
 * refilled in every frame. The constructor takes the skeleton data and the atlas text from the
 * scene's caches, so both must be loaded before. While the scene runs, each update advances the
 * skeleton and then poses it into the mesh's vertices.
 */
import type Phaser from 'phaser';
import { atlasRegions } from './atlasRegions';
import type { Bone } from './Bone';
import { MovingMesh } from './MovingMesh';
import { Skeleton } from './Skeleton';
import type { SkeletonData } from './SkeletonData';
import { unsupportedIn } from './unsupported';

/**
 * Keyed by the data, so many objects made from one loaded skeleton warn once.
 */
const told = new WeakSet<SkeletonData>();

function tellUnsupported(key: string, data: SkeletonData) {
  if (told.has(data)) return;
  told.add(data);
  const parts = unsupportedIn(data);
  if (parts.length) console.warn(`[Skeleton] "${key}" is shown without ${parts.join(', ')}.`);
}

/** Draws a skeleton that was loaded under `key`; it stands on its position. */
export class SkeletonObject extends MovingMesh {
  /** By name, blanks as underscores. Their scale may be tweened while an animation plays. */
  readonly bones: Readonly<Record<string, Bone>>;
  private readonly skeleton: Skeleton;

  constructor(scene: Phaser.Scene, x: number, y: number, key: string) {
    const data: SkeletonData = scene.cache.json.get(key);
    const atlas: { data: string } | undefined = scene.cache.custom.skeletonAtlas?.get(key);
    if (!data || !atlas) throw new Error(`no skeleton is loaded under the key "${key}"`);
    tellUnsupported(key, data);
    const skeleton = new Skeleton(data, atlasRegions(atlas.data));
    const vertices: number[] = new Array(skeleton.slotCount * 16).fill(0);
    const quads = Array.from({ length: skeleton.slotCount }, (_, i) => i * 4);
    // Two triangles share the middle edge, each followed by a 0. The second slot, with first 4,
    // gives 4, 5, 6, 0, 5, 6, 7, 0.
    const indices = quads.flatMap(first => [first, first + 1, first + 2, 0, first + 1, first + 2, first + 3, 0]);
    super(scene, x, y, `${key}.png`, vertices, indices, true);
    this.skeleton = skeleton;
    this.bones = Object.fromEntries([...skeleton.bones].map(([name, bone]) => [name.replaceAll(' ', '_'), bone]));
    this.setSize(data.skeleton.width ?? 0, data.skeleton.height ?? 0).setOrigin(0.5, 1);
    this.buildOrderedIndices(2, true);
    skeleton.pose(vertices);
  }

  get animations(): readonly string[] {
    return this.skeleton.animations;
  }

  play(animation: string, loop = true): this {
    this.skeleton.play(animation, loop);
    return this;
  }

  preUpdate(_time: number, delta: number) {
    // The engine counts in milliseconds, the skeleton in seconds.
    this.skeleton.advance(delta / 1000);
    this.skeleton.pose(this.vertices);
  }
}
