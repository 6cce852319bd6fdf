import type { BoneData } from './SkeletonData';

type Matrix = [a: number, b: number, c: number, d: number, x: number, y: number];

/** A joint of a skeleton. Code may move, turn and scale it while an animation plays; the animation adds its own. */
export class Bone {
  readonly name: string;
  x: number;
  y: number;
  rotation: number;
  scaleX: number;
  scaleY: number;
  /** What the animation adds right now. */
  readonly motion = { x: 0, y: 0, angle: 0, scaleX: 1, scaleY: 1 };
  /** From the bone's own space to the skeleton's. */
  readonly matrix: Matrix = [1, 0, 0, 1, 0, 0];
  private readonly keepsSize: boolean;

  constructor(
    data: BoneData,
    readonly parent?: Bone,
  ) {
    this.name = data.name;
    this.x = data.x ?? 0;
    this.y = data.y ?? 0;
    this.rotation = data.rotation ?? 0;
    this.scaleX = data.scaleX ?? 1;
    this.scaleY = data.scaleY ?? 1;
    this.keepsSize = data.transform?.startsWith('noScale') ?? false;
  }

  /** Works out the matrix; the parent's must be up to date. */
  update() {
    const { motion, matrix } = this;
    const angle = ((this.rotation + motion.angle) * Math.PI) / 180;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    const [wide, high] = [this.scaleX * motion.scaleX, this.scaleY * motion.scaleY];
    const [x, y] = [this.x + motion.x, this.y + motion.y];
    const [a, b, c, d, left, top] = this.parent?.matrix ?? [1, 0, 0, 1, 0, 0];
    matrix[4] = a * x + c * y + left;
    matrix[5] = b * x + d * y + top;
    const [across, down] = this.keepsSize ? [Math.hypot(a, b) || 1, Math.hypot(c, d) || 1] : [1, 1];
    matrix[0] = ((a / across) * cos + (c / down) * sin) * wide;
    matrix[1] = ((b / across) * cos + (d / down) * sin) * wide;
    matrix[2] = ((c / down) * cos - (a / across) * sin) * high;
    matrix[3] = ((d / down) * cos - (b / across) * sin) * high;
  }
}
