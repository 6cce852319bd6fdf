import type Phaser from 'phaser';
import { animate } from './animate';
import { apply, ColourNode, type Mix, named } from './ColourNode';

const DEFAULT_NAME = 'VerdaHue';

interface HueOptions {
  item: Phaser.GameObjects.GameObject & { setHue?(hue: number): void };
  hue?: number;
  name?: string;
  scene?: Phaser.Scene;
  intensity?: number;
}

interface HueFade {
  scene: Phaser.Scene;
  hue: number;
  name?: string;
  duration?: number;
}

/** Turns the hue of pictures around the colour wheel, at equal brightness. */
export class HuePipeline extends ColourNode {
  static readonly DEFAULT_NAME = DEFAULT_NAME;
  private angle = 0;

  /** In radians. */
  get hue(): number {
    return this.angle;
  }

  set hue(angle: number) {
    this.angle = angle;
    this.mix = turn(angle);
  }

  /** From the game's own measure to radians. */
  static calculate(hue: number): number {
    return (-6.28 * hue) / 100 / 3.14;
  }

  /** Gives the object `setHue`, which turns all that share its name. */
  static create({ item, hue, name = DEFAULT_NAME, scene = item.scene }: HueOptions): void {
    const node = named(HuePipeline, scene, name);
    item.setHue = value => {
      node.hue = HuePipeline.calculate(value);
    };
    if (hue !== undefined) item.setHue(hue);
    apply(item, node);
  }

  static fadeTo({ scene, hue, name = DEFAULT_NAME, duration = 5000 }: HueFade): Promise<void> {
    const targets = named(HuePipeline, scene, name);
    return animate(scene, { targets, hue: HuePipeline.calculate(hue), duration });
  }
}

/** Brightness stays; the two axes of colour of the television standard turn. */
function turn(angle: number): Mix {
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  const mixed = [
    { y: 0.299, i: 0.596, q: 0.212 },
    { y: 0.587, i: -0.275, q: -0.523 },
    { y: 0.114, i: -0.321, q: 0.311 },
  ].map(({ y, i, q }) => ({ y, i: i * cos - q * sin, q: q * cos + i * sin }));
  const row = (fromI: number, fromQ: number) => mixed.map(({ y, i, q }) => y + fromI * i + fromQ * q);
  return [...row(0.956, 0.621), ...row(-0.272, -0.647), ...row(-1.107, 1.704)] as Mix;
}
