/*
 * Checks how VerdaText turns a style into size, sheet and tint, how it breaks lines, and when it
 * hands over to the system's font. The made-up font has round measures, so expected widths can be
 * worked out by hand. Tests that need icons or a coloured sheet paint or replace the textures
 * themselves.
 */
import Phaser from 'phaser';
import { afterEach, expect, test } from 'vitest';
import { draw, stage, texture } from '../../engine/stage';
import { FontFamily } from './FontFamily';
import { fitText } from './fitText';
import { TextStyles } from './TextStyles';
import { VerdaText } from './VerdaText';

/**
 * Measures at the font's own size of 221; x is added for each letter.
 */
const GLYPH = {
  y: 0,
  width: 100,
  height: 200,
  xOffset: 0,
  yOffset: 0,
  xAdvance: 100,
  kerning: {},
  u0: 0,
  v0: 1,
  u1: 1,
  v1: 0,
};

/** A stage with a sheet on which every letter of "Ab ½" is 100 wide. */
async function stageWithFont() {
  const scene = await stage(Phaser.Scene);
  for (const key of ['boogaloo_bitmap', 'boogaloo_bitmap_dark']) texture(key, 400, 200);
  // Keyed by character code, as VerdaText looks letters up. The star's sign ½ comes fourth and so
  // starts at 300.
  const chars = Object.fromEntries([...'Ab ½'].map((char, i) => [char.charCodeAt(0), { ...GLYPH, x: i * 100 }]));
  const data = { font: 'test', size: 221, lineHeight: 221, chars };
  scene.cache.bitmapFont.add('boogaloo_bitmap', { data, texture: 'boogaloo_bitmap', frame: null });
  // A font left in the cache could be found by the last test, which needs it to be missing.
  afterEach(() => void scene.cache.bitmapFont.remove('boogaloo_bitmap'));
  return scene;
}

// The expected sizes are those of the style times 1.3: 60 becomes 78 and 45 becomes 58.5.
test.each([
  [{ fontFamily: FontFamily.DARK, fontSize: '60px', color: '#fff' }, 78, 'boogaloo_bitmap_dark', 0xffffff],
  [{ font: '45px boogaloo', color: '#000' }, 58.5, 'boogaloo_bitmap', 0x000000],
  [{ ...TextStyles.POPUP.INFO, color: '' }, 78, 'boogaloo_bitmap', 0xffffff],
  [TextStyles.POPUP.INFO, 78, 'boogaloo_bitmap', 0x402925],
])('the style %o', async (style, fontSize, sheet, tint) => {
  const scene = await stageWithFont();
  const text = scene.add.existing(new VerdaText(scene, 0, 0, 'A', style));
  expect(text).toMatchObject({ fontSize, tintTopLeft: tint, originX: 0.5 });
  expect(text.texture.key).toBe(sheet);
});

test('lines break at the width of the style, whatever the scale', async () => {
  const scene = await stageWithFont();
  // 170 * 1.3 is 221, the size of the font itself, so its measures hold unchanged. "Ab Ab" would
  // take 500 and has to break at 250.
  const style = { fontSize: '170px', wordWrap: { width: 250 } }; // one letter is 100 wide
  const text = new VerdaText(scene, 0, 0, 'Ab Ab', style);
  for (const scale of [1, 0.5, 3]) {
    text.setScale(scale);
    expect(text.getTextBounds().wrappedText).toBe('Ab\nAb');
    // Stored in the text's own units but read as scaled: 125 at scale 0.5, 750 at 3.
    expect(text.maxWidth).toBe(250 * scale);
  }
});

test('no word is left alone in a line, and in a fitted text no long one sticks out', async () => {
  const scene = await stageWithFont();
  const style = { fontSize: '170px', wordWrap: { width: 550 } }; // one letter is 100 wide
  const write = (words: string) => new VerdaText(scene, 0, 0, words, style);
  // Filling each line up to 550 would give "b b b", "A" and "b A". With the same three lines, the
  // even solution has 300 in each.
  for (const text of [write('b b b A\nb A'), fitText(write('b b b A\nb A'), 1000)])
    expect(text.getTextBounds().wrappedText).toBe('b b\nb A\nb A');
  // Eight letters take 800 and have no place to break, so the text shrinks: 560 at scale 0.7 is
  // still too wide, 520 at 0.65 fits.
  expect(fitText(write('AbAbAbAb'), 1000).width).toBeLessThanOrEqual(550);
});

test('letters beyond the sheet are drawn in the system font, icons included', async () => {
  const scene = await stageWithFont();
  // Both letters are on the sheet, so at first there is no system text.
  const text = new VerdaText(scene, 640, 360, 'Ab', { ...TextStyles.POPUP.INFO, wordWrap: { width: 300 } });
  expect(text.getSystemText()).toBeUndefined();
  text.setText('收集 50 ½， 让花园 开满鲜花！').setScale(0.5);
  draw();
  const lines = text.getSystemText()!.getWrappedText();
  expect(lines.length).toBeGreaterThan(1);
  // A comma or an exclamation mark must not open a line.
  expect(lines.filter(line => /^[，！]/.test(line))).toEqual([]);
  expect(lines.join('')).toMatch(/，让花园开满鲜花！$/);
  expect(text.width).toBeGreaterThan(100);
  // The wrapping width of 300 at scale 0.5.
  expect(text.width).toBeLessThanOrEqual(150);
  text.setText('Ab');
  expect(text.getSystemText()).toBeUndefined();
});

test('the icons come from the coloured sheet, which may have fewer pixels', async () => {
  const scene = await stageWithFont();
  // The key has to be free for the smaller sheet, and that has to exist before the text is made,
  // which looks for it in its constructor.
  scene.textures.remove('boogaloo_bitmap_dark');
  const sheet = texture('boogaloo_bitmap_dark', 200, 100) as Phaser.Textures.CanvasTexture;
  sheet.context.fillStyle = '#0000ff';
  sheet.context.fillRect(150, 0, 50, 100); // the star
  const { canvas, context } = new VerdaText(scene, 0, 0, '收集 ½', TextStyles.POPUP.INFO_DARK).getSystemText()!;
  const { data } = context.getImageData(0, 0, canvas.width, canvas.height);
  // Each pixel has four values, red first and blue third. Strong blue without any red can't come
  // from the brown letters, only from the star.
  expect(data.some((blue, i) => i % 4 === 2 && blue > 250 && data[i - 2] === 0)).toBe(true);
});

// No font is loaded, so an empty sheet takes its place, and every letter and digit counts as
// foreign to it.
test('without its font a text still shows', async () => {
  const scene = await stage(Phaser.Scene);
  const text = new VerdaText(scene, 0, 0, '50 coins', TextStyles.POPUP.INFO);
  draw();
  expect(text.width).toBeGreaterThan(50);
});
