import Phaser from 'phaser';
import { Glyph } from './Glyph';
import type { VerdaText } from './VerdaText';

const FONT = 'boogaloo, sans-serif';
const SHEET_COLOURS: Partial<Record<string, string>> = {
  boogaloo_bitmap_dark: '#402925',
  boogaloo_bitmap_teal: '#fee6ca',
};
const ALIGNMENT = ['left', 'center', 'right'];
const ICONS = new RegExp(`[${Object.values(Glyph).join('')}]`, 'g');
type Place = [x: number, y: number, width: number, height: number];
const ICON_ROOM = '\u2003'; // a space as wide as the font is high
/** Chinese breaks between any two signs, but never before a closing one. */
const UNBREAKABLE = /[ \n]|\p{Script=Han}[^\p{L}\p{N} \n]*|[^ \n\p{Script=Han}]+/gu;

/** Draws the words of a `VerdaText` whose letters its glyph sheet lacks. The icons still come from the sheet. */
export class SystemFontText extends Phaser.GameObjects.Text {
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
    this.write(original, fontSize);
    return this.setPosition(x, y)
      .setScale(scaleX, scaleY)
      .setRotation(rotation)
      .setOrigin(originX, originY)
      .setAlpha(alphaTopLeft, alphaTopRight, alphaBottomLeft, alphaBottomRight)
      .setTint(tintTopLeft, tintTopRight, tintBottomLeft, tintBottomRight)
      .setBlendMode(blendMode);
  }

  override updateText(): this {
    super.updateText();
    if (this.original) this.drawIcons(this.original);
    return this;
  }

  private write(original: VerdaText, fontSize: number) {
    const { text, align, scaleX, dropShadowX, dropShadowY, dropShadowColor, texture } = original;
    const width = Math.round(original.maxWidth / scaleX) || 0;
    const look = [text, fontSize, align, width, dropShadowX, dropShadowY, dropShadowColor, texture.key].join();
    if (look === this.look) return;
    this.look = look;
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
      wordWrap: { callback: (words: string) => (width ? this.wrap(words, width) : words) },
    });
    this.setText(text.replace(ICONS, ICON_ROOM));
  }

  private wrap(words: string, width: number): string {
    let line = '';
    let lines = '';
    for (const piece of words.match(UNBREAKABLE) ?? []) {
      const isFull = line !== '' && this.context.measureText(line + piece).width > width;
      if (piece === '\n' || isFull) {
        lines += `${line}\n`;
        line = '';
      }
      if (piece !== '\n' && !(isFull && piece === ' ')) line += piece;
    }
    return lines + line;
  }

  private drawIcons({ text, font, fontData, texture }: VerdaText) {
    const icons = text.match(ICONS) ?? [];
    const { textures, cache } = this.scene;
    const sheet = texture.getSourceImage() as HTMLImageElement;
    const density = sheet.width / textures.get(cache.bitmapFont.get(font).texture).getSourceImage().width;
    const { fontSize: lineHeight } = this.getTextMetrics();
    for (const [row, line] of this.getWrappedText().entries()) {
      const lineStart = ((this.width - this.context.measureText(line).width) * ALIGNMENT.indexOf(this.style.align)) / 2;
      for (const { index } of line.matchAll(new RegExp(ICON_ROOM, 'g'))) {
        const glyph = fontData.chars[icons.shift()?.charCodeAt(0) ?? 0];
        if (!glyph) continue;
        const room = this.context.measureText(ICON_ROOM).width;
        const height = (room * glyph.height) / glyph.width;
        const left = lineStart + this.context.measureText(line.slice(0, index)).width;
        const top = row * lineHeight + (lineHeight - height) / 2;
        const place = [glyph.x, glyph.y, glyph.width, glyph.height].map(side => side * density);
        this.context.drawImage(sheet, ...(place as Place), left, top, room, height);
      }
    }
    if (text.match(ICONS)) this.frame.source.update();
  }
}
