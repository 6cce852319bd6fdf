import type Phaser from 'phaser';
import { type FigurePack, readFigurePack } from './FigurePack';
import { FigurePlayer } from './FigurePlayer';
import { MovingMesh } from './MovingMesh';

export interface FigureConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  /** Cache key of the picture. */
  texture: string;
  /** Cache key of the figure file; the picture's key when left out. */
  binary?: string;
  /** 0.05 is the pace it was drawn for; a negative speed plays backwards. */
  speed?: number;
  /** A negative scale mirrors it. */
  scaleX?: number;
  scaleY?: number;
}

export const NATURAL_SPEED = 0.05;
const nobody: FigurePack = {
  width: 0,
  height: 0,
  originX: 0.5,
  originY: 1,
  uvs: [],
  parts: [],
  clips: { default: { times: [0], frames: [[]] } },
};

/** The triangles of each expression as the engine draws them fastest. To sort them takes longer than all else. */
const orders = new WeakMap<FigurePack, Record<string, number[]>>();

/** A drawn figure that moves by itself while its scene runs. */
export class Figure extends MovingMesh {
  speed: number;
  private readonly pack: FigurePack;
  private readonly player: FigurePlayer;

  constructor({ scene, x = 0, y = 0, texture, binary = texture, speed, scaleX = 1, scaleY = 1 }: FigureConfig) {
    const pack = packOf(scene, binary);
    const vertices = pack.uvs.flatMap((u, i) => (i % 2 ? [] : [0, 0, u, pack.uvs[i + 1]!]));
    super(scene, x, y, texture, vertices, [], true);
    this.pack = pack;
    this.player = new FigurePlayer(pack);
    this.speed = speed ?? NATURAL_SPEED;
    this.setSize(pack.width, pack.height).setOrigin(pack.originX, pack.originY).setScale(scaleX, scaleY);
    this.showParts();
    this.player.pose(this.vertices);
  }

  getAvailableAnimations(): readonly string[] {
    return this.player.animations;
  }

  setActiveAnimation(name: string): this {
    this.player.setAnimation(name);
    return this;
  }

  /** Shows the parts that belong to every expression, and those of the given one. */
  protected showParts(expression = '') {
    const known = orders.get(this.pack) ?? {};
    orders.set(this.pack, known);
    known[expression] ??= this.orderParts(expression);
    this.indicesOrdered = known[expression];
    this.useOrderedIndices = true;
  }

  private orderParts(expression: string) {
    const shown = this.pack.parts.filter(part => !part.expression || part.expression === expression);
    this.indices = shown.flatMap(({ triangles }) =>
      triangles.flatMap((point, i) => (i % 3 === 2 ? [point, 0] : [point])),
    );
    return this.buildOrderedIndices(2).indicesOrdered!;
  }

  preUpdate(_time: number, delta: number) {
    this.player.advance((delta / 1000) * (this.speed / NATURAL_SPEED));
    this.player.pose(this.vertices);
  }
}

/** A missing or broken file costs the figure, not the screen. */
function packOf(scene: Phaser.Scene, key: string): FigurePack {
  try {
    const file: unknown = scene.cache.binary.get(key);
    if (file instanceof ArrayBuffer || file instanceof Uint8Array) return readFigurePack(file);
    console.error('[Figure] - no figure file is loaded under the key', key);
  } catch (error) {
    console.error('[Figure] - cannot read', key, error);
  }
  return nobody;
}
