import Phaser from 'phaser';
import { animate } from './animate';
import { apply, ColourNode, named } from './ColourNode';

const DEFAULT_NAME = 'VerdaTint';

interface TintOptions {
  item: Phaser.GameObjects.GameObject;
  tint?: number;
  intensity?: number;
  name?: string;
  scene?: Phaser.Scene;
}

interface TintFade {
  scene?: Phaser.Scene;
  name?: string;
  tint?: number;
  duration?: number;
}

/** Multiplies the colours of pictures by one colour. */
export class TintPipeline extends ColourNode {
  static readonly DEFAULT_NAME = DEFAULT_NAME;

  /** Where a fade begins. */
  tint = 0xffffff;

  static create({ item, tint = 0xffffff, name = DEFAULT_NAME, scene = item.scene }: TintOptions): void {
    const node = named(TintPipeline, scene, name);
    const { red, green, blue } = Phaser.Display.Color.IntegerToColor(tint);
    node.multiplyBy(red + 0.01, green + 0.01, blue + 0.01);
    apply(item, node);
  }

  static async fadeTo({ scene, name = DEFAULT_NAME, tint = 0xffffff, duration = 5000 }: TintFade): Promise<void> {
    if (!scene) return;
    const node = named(TintPipeline, scene, name);
    const from = Phaser.Display.Color.IntegerToColor(node.tint);
    const to = Phaser.Display.Color.IntegerToColor(tint);
    const colour = { red: from.red, green: from.green, blue: from.blue };
    const onUpdate = () => node.multiplyBy(colour.red, colour.green, colour.blue);
    await animate(scene, { targets: colour, red: to.red, green: to.green, blue: to.blue, duration, onUpdate });
  }

  private multiplyBy(red: number, green: number, blue: number) {
    this.mix = [red / 255, 0, 0, 0, green / 255, 0, 0, 0, blue / 255];
  }
}
