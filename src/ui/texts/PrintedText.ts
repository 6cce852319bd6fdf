import Phaser from 'phaser';
import type { TextStyle } from './TextStyles';

const PRINT = 'print_';
/** So many prints that nobody shows are kept for the next time. */
const KEPT = 24;

/** Oldest first. */
const unused = new Set<string>();
const users = new WeakMap<Phaser.Textures.Texture, number>();

/**
 * Words that are drawn once and shown wherever they come again; the engine draws each text anew, which costs frames.
 * Whoever makes them puts them into a container.
 */
export class PrintedText extends Phaser.GameObjects.Image {
  constructor(
    scene: Phaser.Scene,
    x: number,
    y: number,
    private words: string,
    private style: TextStyle,
  ) {
    super(scene, x, y, '__DEFAULT');
    this.print();
  }

  get text(): string {
    return this.words;
  }

  setText(words: string): this {
    if (words === this.words) return this;
    this.words = words;
    return this.print();
  }

  setFontSize(pixels: number): this {
    const fontSize = `${pixels}px`;
    if (fontSize === this.style.fontSize) return this;
    this.style = { ...this.style, fontSize };
    return this.print();
  }

  override destroy(fromScene?: boolean): void {
    const { scene, texture } = this;
    super.destroy(fromScene);
    if (scene) giveBack(texture);
  }

  private print(): this {
    const before = this.texture;
    this.setTexture(take(this.scene, this.words, this.style));
    giveBack(before);
    return this;
  }
}

function take(scene: Phaser.Scene, words: string, style: TextStyle): string {
  const { textures } = scene;
  const fonts = document.fonts.size; // words printed before the game's font was there look different
  const key = PRINT + JSON.stringify([words, style, fonts]);
  if (!textures.exists(key)) draw(scene, key, words, style);
  const texture = textures.get(key);
  users.set(texture, (users.get(texture) ?? 0) + 1);
  unused.delete(key);
  return key;
}

function draw(scene: Phaser.Scene, key: string, words: string, style: TextStyle): void {
  const text = new Phaser.GameObjects.Text(scene, 0, 0, words, style);
  const print = scene.textures.createCanvas(key, text.canvas.width, text.canvas.height)!;
  print.context.drawImage(text.canvas, 0, 0);
  print.refresh();
  text.destroy();
}

function giveBack(print: Phaser.Textures.Texture): void {
  const left = (users.get(print) ?? 0) - 1;
  if (left < 0) return; // no print
  users.set(print, left);
  if (left > 0) return;
  unused.add(print.key);
  const [oldest] = unused;
  if (unused.size <= KEPT || !oldest) return;
  unused.delete(oldest);
  print.manager.remove(oldest);
}
