/*
 * Checks how printed words share their textures, by counting keys with the print prefix and
 * comparing texture objects. Prints on display must survive, old unused ones must go, and a new
 * font must lead to new prints.
 */
import Phaser from 'phaser';
import { expect, onTestFinished, test } from 'vitest';
import { draw, stage } from '../../engine/stage';
import { PrintedText } from './PrintedText';
import { TextStyles } from './TextStyles';

test('words are drawn once; what nobody has shown for long is forgotten', async () => {
  const scene = await stage(Phaser.Scene);
  const print = (words: string) => new PrintedText(scene, 0, 0, words, TextStyles.POPUP.HEADLINE);
  const prints = () => scene.textures.getTextureKeys().filter(key => key.startsWith('print_')).length;
  const shown = print('Play');
  const { texture } = shown;
  print('Play').destroy();
  // Each change gives the previous print back, 'Play' first. That makes 50 unused prints, of which
  // 24 are kept, so 'Play' is gone.
  for (let i = 0; i < 50; i++) shown.setText(`${i} coins`);
  const again = print('Play');
  expect(again.texture).not.toBe(texture);
  const { key } = shown.texture;
  for (let i = 0; i < 50; i++) print(`${i} stars`).destroy();
  // 24 unused prints and the two on display make 26.
  expect(prints()).toBeLessThan(30);
  expect(scene.textures.exists(key)).toBe(true);
  expect(print('Play').texture).toBe(again.texture);
  expect(again.width).toBeGreaterThan(50);
  draw(); // also what was shown all the time is still there
});

test('words printed before the font had loaded are printed anew', async () => {
  const scene = await stage(Phaser.Scene);
  const print = () => new PrintedText(scene, 0, 0, 'Play', TextStyles.POPUP.HEADLINE).texture;
  const early = print();
  const font = await new FontFace('boogaloo', 'url(/assets/static/fonts/boogaloo.ttf)').load();
  // Raises `document.fonts.size`, which is part of a print's key, so the same words get another
  // texture.
  document.fonts.add(font);
  onTestFinished(() => void document.fonts.delete(font));
  expect(print()).not.toBe(early);
});
