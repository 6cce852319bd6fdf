import type { FigurePack } from './FigurePack';

/** Plays the clips of a figure in a loop and tells where its points stand. */
export class FigurePlayer {
  readonly animations: readonly string[];
  private active: string;
  private time = 0;

  constructor(private readonly pack: FigurePack) {
    this.animations = Object.keys(pack.clips);
    this.active = this.animations.includes('default') ? 'default' : this.animations[0]!;
  }

  get animation() {
    return this.active;
  }

  /** A name that the figure doesn't have changes nothing. */
  setAnimation(name: string) {
    if (name === this.active || !this.animations.includes(name)) return;
    this.active = name;
    this.time = 0;
  }

  /** Negative seconds play backwards. */
  advance(seconds: number) {
    const length = this.pack.clips[this.active]!.times.at(-1)!;
    if (length > 0) this.time = (((this.time + seconds) % length) + length) % length;
  }

  /** Moves the points in a mesh's vertices, which hold x, y, u and v of each. */
  pose(vertices: number[]) {
    const { times, frames } = this.pack.clips[this.active]!;
    let next = 1;
    while (times[next]! <= this.time) next++;
    const from = frames[next - 1]!;
    const to = frames[next] ?? from;
    const start = times[next - 1]!;
    const share = (this.time - start) / ((times[next] ?? start) - start || 1);
    for (let i = 0, v = 0; i < from.length; i += 2, v += 4) {
      vertices[v] = from[i]! + (to[i]! - from[i]!) * share;
      vertices[v + 1] = from[i + 1]! + (to[i + 1]! - from[i + 1]!) * share;
    }
  }
}
