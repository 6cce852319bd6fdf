import Phaser from 'phaser';
import { unitOf } from '../core/hubOf';
import { FontFamily } from '../ui/texts/FontFamily';

/** Of the screen's height: there the counters would cover a word. */
const HEADER = 0.12;

interface Point {
  x: number;
  y: number;
}

/** Praise, warnings and lost seconds: they pop up above the finger, rise and fade, one at a time. */
export class FloatingWords {
  /** Drawn once for each thing there is to say. */
  private readonly texts = new Map<string, Phaser.GameObjects.Text>();
  /** Pixels of the screen to one of the design. */
  private readonly unit: number;

  constructor(private readonly scene: Phaser.Scene) {
    this.unit = unitOf(scene);
  }

  /** Says something at a point of the picture, within what the player sees of it. */
  say(words: string, { x, y }: Point, view: Phaser.Geom.Rectangle, size = 48, shadow?: string) {
    const { scene, texts } = this;
    const text = texts.get(words) ?? this.prepare(words, size, shadow);
    const rise = 50 * this.unit;
    const room = text.width / 2 + rise; // between two pictures a post hides their edges
    const others = [...texts.values()];
    scene.tweens.killTweensOf(others);
    for (const old of others) old.setAlpha(0);
    const middle = Phaser.Math.Clamp(x, view.left + room, view.right - room);
    const foot = Math.max(y - 30, view.top + HEADER * view.height + text.height + rise);
    text.setPosition(middle, foot).setScale(0.5).setAlpha(1);
    scene.children.bringToTop(text);
    scene.tweens.add({ targets: text, alpha: 0, y: `-=${rise}`, duration: 800 });
    scene.tweens.add({ targets: text, scale: 1, duration: 200, ease: 'Back.easeOut' });
  }

  /** Drawing a word takes several frames' time, which nobody has in the middle of a combo. */
  prepare(words: string, size: number, shadow = '#000000') {
    const { unit } = this;
    const style = {
      fontFamily: FontFamily.DEFAULT,
      fontSize: size * unit,
      color: '#f5f5f5',
      stroke: '#57303c',
      strokeThickness: 8 * unit,
      shadow: { offsetY: 3 * unit, blur: 5 * unit, color: shadow, fill: true },
    };
    const text = this.scene.add.text(0, 0, words, style).setOrigin(0.5, 1).setAlpha(0); // the finger hides what lies lower
    this.texts.set(words, text);
    return text;
  }
}
