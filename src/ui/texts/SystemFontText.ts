/*
 * Draws words on a canvas in the system's font, then copies icons from the original's glyph sheet
 * into gaps left for them. Calling follow repeatedly is cheap: position, scale, tint and blending
 * are copied each time, but the canvas is redrawn only when something that shapes the picture has
 * changed. A redraw sets style and words, which makes the engine run updateText, and this paints
 * the icons over the finished letters.
 */
import Phaser from 'phaser';
import { Glyph } from './Glyph';
import type { VerdaText } from './VerdaText';

const FONT = 'boogaloo, sans-serif';
const SHEET_COLOURS: Partial<Record<string, string>> = {
  boogaloo_bitmap_dark: '#402925',
  boogaloo_bitmap_teal: '#fee6ca',
};
const ALIGNMENT = ['left', 'center', 'right'];
/**
 * The values of Glyph go into a character class unescaped and are matched one UTF-16 unit at a
 * time, so each has to be a single unit without a special meaning there.
 */
const ICONS = new RegExp(`[${Object.values(Glyph).join('')}]`, 'g');
const ICON_ROOM = '\u2003'; // a space as wide as the font is high
const NO_BREAK = '\u00a0';

/** Draws the words of a `VerdaText` whose letters its glyph sheet lacks. The icons still come from the sheet. */
export class SystemFontText extends Phaser.GameObjects.Text {
  /**
   * Joined values of the last redraw; equal values mean that the canvas is still right.
   */
  private look = '';
  private original?: VerdaText;

  constructor(scene: Phaser.Scene) {
    super(scene, 0, 0, '', {});
  }

  /** Takes over what the original says and where it stands. */
  follow(original: VerdaText, fontSize: number): this {
    const { x, y, scaleX, scaleY, rotation, originX, originY, blendMode } = original;
    const { alphaTopLeft, alphaTopRight, alphaBottomLeft, alphaBottomRight } = original;
    const { tintTopLeft, tintTopRight, tintBottomLeft, tintBottomRight } = original;
    // Comes before setOrigin, which turns its shares into pixels of the current size.
    this.write(original, fontSize);
    return this.setPosition(x, y)
      .setScale(scaleX, scaleY)
      .setRotation(rotation)
      .setOrigin(originX, originY)
      .setAlpha(alphaTopLeft, alphaTopRight, alphaBottomLeft, alphaBottomRight)
      .setTint(tintTopLeft, tintTopRight, tintBottomLeft, tintBottomRight)
      .setBlendMode(blendMode);
  }

  /**
   * The engine clears and redraws the canvas here, so the icons have to follow each time. Its
   * constructor can get here too, before there is an original, hence the check.
   */
  override updateText(): this {
    super.updateText();
    if (this.original) this.drawIcons(this.original);
    return this;
  }

  private write(original: VerdaText, fontSize: number) {
    const { text, align, scaleX, dropShadowX, dropShadowY, dropShadowColor, texture } = original;
    // maxWidth reads as scaled, so dividing gives the text's own units: 300 at scale 0.5 reads as
    // 150, and 150 / 0.5 is 300 again. Rounding keeps tiny float differences from forcing a
    // redraw. At scale 0 the division gives NaN, which becomes 0: no wrapping.
    const width = Math.round(original.maxWidth / scaleX) || 0;
    const look = [text, fontSize, align, width, dropShadowX, dropShadowY, dropShadowColor, texture.key].join();
    if (look === this.look) return;
    this.look = look;
    // Has to be set before setStyle, which already leads to updateText and so to drawIcons.
    this.original = original;
    this.setStyle({
      fontFamily: FONT,
      fontStyle: 'bold', // nearer to the weight of the game's own letters
      fontSize,
      color: SHEET_COLOURS[texture.key] ?? '#fff',
      align: ALIGNMENT[align],
      shadow: {
        offsetX: dropShadowX,
        offsetY: dropShadowY,
        color: `#${dropShadowColor.toString(16).padStart(6, '0')}`,
        fill: Boolean(dropShadowX || dropShadowY),
      },
      wordWrap: { width },
    });
    // An icon preceded by a blank stays on the line of the word before it: in "50 ½" the blank
    // becomes one that can't break.
    this.setText(text.replace(ICONS, ICON_ROOM).replaceAll(` ${ICON_ROOM}`, NO_BREAK + ICON_ROOM));
  }

  private drawIcons(original: VerdaText) {
    // Wrapping keeps the order of the icons, so the gaps, taken row by row, can use up this list
    // from its front.
    const icons = original.text.match(ICONS);
    if (!icons) return;
    const { fontSize: lineHeight } = this.getTextMetrics();
    for (const [row, line] of this.getWrappedText().entries()) {
      // The index of the alignment is 0, 1 or 2, so with 100 pixels to spare a line starts at 0,
      // 50 or 100.
      const lineStart = ((this.width - this.widthOf(line)) * ALIGNMENT.indexOf(this.style.align)) / 2;
      for (const { index } of line.matchAll(new RegExp(ICON_ROOM, 'g'))) {
        const left = lineStart + this.widthOf(line.slice(0, index));
        // With more gaps than icons, as when the words hold such a wide space themselves, the
        // empty string finds no glyph and nothing is drawn.
        this.drawIcon(original, icons.shift() ?? '', left, (row + 0.5) * lineHeight);
      }
    }
    // The engine passed the canvas on before the icons were on it; without another update they
    // would not show.
    this.frame.source.update();
  }

  private drawIcon({ font, fontData, texture }: VerdaText, icon: string, left: number, middle: number) {
    const glyph = fontData.chars[icon.charCodeAt(0)];
    if (!glyph) return;
    const { textures, cache } = this.scene;
    const sheet = texture.getSourceImage() as HTMLImageElement;
    const layoutSheet = textures.get(cache.bitmapFont.get(font).texture).getSourceImage();
    // The glyph's place is given in pixels of the font's own sheet. If that is 400 wide and the
    // coloured one 200, density is 0.5, and a glyph at 300 with width 100 is read at 150 with
    // width 50.
    const density = sheet.width / layoutSheet.width; // a coloured sheet may have fewer pixels than the font's own
    const { x, y, width, height } = glyph;
    const room = this.widthOf(ICON_ROOM);
    // Keeps the glyph's proportions: one of 100 by 200 in a room of 60 becomes 120 high, and its
    // top lies 60 above the middle.
    const high = (room * height) / width;
    const place = [x * density, y * density, width * density, height * density] as const;
    this.context.drawImage(sheet, ...place, left, middle - high / 2, room, high);
  }

  private widthOf(words: string): number {
    return this.context.measureText(words).width;
  }
}
