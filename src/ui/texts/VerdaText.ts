import Phaser from 'phaser';
import { shrinkSmoothly } from '../shrinkSmoothly';
import { balance } from './balance';
import { FontFamily } from './FontFamily';
import { Glyph } from './Glyph';
import { SystemFontText } from './SystemFontText';
import type { TextStyle } from './TextStyles';

const { BitmapText } = Phaser.GameObjects;

const SHEET = 'boogaloo_bitmap';
const EMPTY_SHEET = 'no_glyphs';
const COLOURED_SHEETS: Partial<Record<string, string>> = {
  [FontFamily.DARK]: 'boogaloo_bitmap_dark',
  [FontFamily.TEAL]: 'boogaloo_bitmap_teal',
};
const ALIGNMENT: Partial<Record<string, number>> = {
  left: BitmapText.ALIGN_LEFT,
  center: BitmapText.ALIGN_CENTER,
  right: BitmapText.ALIGN_RIGHT,
};
/** A letter fills less of its line in the sheet than in a font of the same size. */
const SHEET_SIZE = 1.3;

/** Text in the game's typeface that can hold icons of resources. Scripts beyond its sheet get the system's font. */
export class VerdaText extends BitmapText {
  static readonly Glyph = Glyph;

  declare private hasForeignLetters: boolean; // set while the engine constructs the text
  private systemText?: SystemFontText;

  constructor(
    scene: Phaser.Scene,
    x: number,
    y: number,
    text: string | string[],
    readonly style: TextStyle = {},
  ) {
    super(scene, x, y, loadedSheet(scene), '', 10);
    shrinkSmoothly(this.texture); // the sheet is drawn for large words
    this.setOrigin(0.5);
    this.applyStyle();
    this.setText(text); // last: each change before would lay out the lines anew
    balance(this);
    scene.add.existing(this);
  }

  /** The number that a text such as "45px" holds. */
  static extractFirstNumbers(text?: string): number | undefined {
    return text ? Number.parseFloat(text.replace(/[^\d.]/g, '')) : undefined;
  }

  static convertCSSHexToRealHex(colour?: string): number {
    return colour ? Number.parseInt(colour.split('#')[1] ?? '', 16) : 0;
  }

  override setText(text: string | string[]): this {
    super.setText(text);
    const { chars } = this.fontData;
    this.hasForeignLetters = [...this.text].some(char => !chars[char.charCodeAt(0)] && /[\p{L}\p{N}]/u.test(char));
    return this;
  }

  setColor(colour = this.style.color): this {
    if (!colour) return this;
    const sixDigits = colour.length === 4 ? colour.replace(/[^#]/g, '$&$&') : colour;
    return this.setTint(VerdaText.convertCSSHexToRealHex(sixDigits));
  }

  setShadow(x: number, y: number, colour?: string): this {
    return this.setDropShadow(x, y, VerdaText.convertCSSHexToRealHex(colour), 1);
  }

  /** This text as the system's font draws it, when its own sheet can't. */
  getSystemText(): SystemFontText | undefined {
    if (!this.hasForeignLetters) return undefined;
    this.systemText ??= new SystemFontText(this.scene);
    return this.systemText.follow(this, this.fontSize / SHEET_SIZE);
  }

  override renderWebGLStep(...[renderer, , ...rest]: Parameters<Phaser.GameObjects.BitmapText['renderWebGLStep']>) {
    const systemText = this.getSystemText();
    if (systemText) systemText.renderWebGLStep(renderer, systemText, ...rest);
    else super.renderWebGLStep(renderer, this, ...rest);
  }

  override destroy(fromScene?: boolean) {
    this.systemText?.destroy();
    super.destroy(fromScene);
  }

  private applyStyle() {
    const { align, wordWrap, shadow } = this.style;
    this.applyFont();
    this.align = ALIGNMENT[align ?? ''] ?? this.align;
    this.setColor();
    if (wordWrap?.width) {
      this.style.wordWrapWidth = wordWrap.width;
      this.maxWidth = wordWrap.width;
    }
    if (shadow) this.setShadow(shadow.offsetX ?? 0, shadow.offsetY ?? 0, shadow.color);
  }

  private applyFont() {
    const [fontSize, fontFamily] = this.style.font?.split(' ') ?? [];
    const size = VerdaText.extractFirstNumbers(String(this.style.fontSize ?? fontSize ?? ''));
    const family = this.style.fontFamily ?? fontFamily ?? FontFamily.DEFAULT;
    const sheet = COLOURED_SHEETS[family];
    if (size) this.setFontSize(size * SHEET_SIZE);
    if (!sheet) this.setFont(family);
    else if (this.scene.textures.exists(sheet)) this.setTexture(sheet);
  }
}

/** The glyph sheet; without it an empty one, so that texts fall back to the system's font. */
function loadedSheet({ cache: { bitmapFont } }: Phaser.Scene) {
  if (bitmapFont.exists(SHEET)) return SHEET;
  if (!bitmapFont.exists(EMPTY_SHEET)) {
    console.error(`[Verda Text] - The font ${SHEET} is not loaded`);
    const data = { font: EMPTY_SHEET, size: 221, lineHeight: 221, chars: {} };
    bitmapFont.add(EMPTY_SHEET, { data, texture: '__DEFAULT', frame: null });
  }
  return EMPTY_SHEET;
}

type Size = 'width' | 'height' | 'maxWidth';
const engine = Object.getOwnPropertyDescriptors<Record<Size, number>>(BitmapText.prototype);

// The engine's types name these as plain members, which a class may not override with accessors.
Object.defineProperties(VerdaText.prototype, {
  width: {
    get(this: VerdaText) {
      return this.getSystemText()?.displayWidth ?? engine.width.get!.call(this);
    },
  },
  height: {
    get(this: VerdaText) {
      return this.getSystemText()?.displayHeight ?? engine.height.get!.call(this);
    },
  },
  // Written in the text's own units, read as it shows: the engine compares it with scaled widths.
  maxWidth: {
    set: engine.maxWidth.set!,
    get(this: VerdaText) {
      return engine.maxWidth.get!.call(this) * this.scaleX;
    },
  },
});
