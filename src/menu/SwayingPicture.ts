import type Phaser from 'phaser';
import { MovingMesh } from '../engine/figures/MovingMesh';
import type { Hanging, Wind } from './valleyLayout';

const ROWS = 3;

/** A picture that stands on its lower edge and sways: grass, in which one sees the wind pass, or a tree. */
export class SwayingPicture extends MovingMesh {
  private readonly columns: number;
  /** Where its points are while there is no wind. */
  private readonly rest: number[];

  constructor(
    scene: Phaser.Scene,
    atlas: string,
    { frame: name, x, y, scaleX, scaleY, originX, originY }: Hanging,
    private readonly wind: Wind,
  ) {
    const { width, height, cutX, cutY, source } = scene.textures.getFrame(atlas, name);
    const columns = Math.ceil(1 + wind.gusts * 4);
    const vertices: number[] = [];
    const indices: number[] = [];
    for (let row = 0; row <= ROWS; row++) {
      for (let column = 0; column <= columns; column++) {
        const [left, top] = [(width * column) / columns, (height * row) / ROWS];
        const corner = vertices.length / 4;
        vertices.push(left - width * originX, top - height * originY);
        vertices.push((cutX + left) / source.width, (cutY + top) / source.height);
        if (row === ROWS || column === columns) continue;
        const below = corner + columns + 1;
        indices.push(corner, corner + 1, below, 0, corner + 1, below, below + 1, 0);
      }
    }
    super(scene, x, y, atlas, vertices, indices, true);
    this.columns = columns;
    this.buildOrderedIndices(2, true);
    this.setSize(width, height).setOrigin(originX, originY).setScale(scaleX, scaleY);
    this.rest = vertices.filter((_, i) => i % 4 === 0);
  }

  preUpdate(time: number): void {
    const { columns, rest, vertices } = this;
    const { lean, gusts, every } = this.wind;
    for (let column = 0; column <= columns; column++) {
      const gust = 2 * Math.PI * (time / every - (gusts * column) / columns);
      const push = lean * (Math.sin(gust) + 0.35 * Math.sin(2.3 * gust + 1));
      for (let row = 0; row < ROWS; row++) {
        const point = row * (columns + 1) + column;
        vertices[point * 4] = rest[point]! + push * (1 - row / ROWS) ** 1.6;
      }
    }
  }
}
