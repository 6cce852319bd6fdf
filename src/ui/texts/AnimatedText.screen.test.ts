/*
 * Lets time pass on a test stage and looks at the words, alpha and scale of animated texts.
 * Covered are the cycle of the dots, popping in and out with an interruption, and a text that
 * always stays visible.
 */
import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { play, stage } from '../../engine/stage';
import { AnimatedText, type AnimatedTextConfig, AnimatedVerdaText } from './AnimatedText';

const make = async (Form: typeof AnimatedText, config: Partial<AnimatedTextConfig>) =>
  new Form({ scene: await stage(Phaser.Scene), x: 600, y: 300, text: 'Loading', ...config });

test.each([AnimatedText, AnimatedVerdaText])('%o: the dots come and go', async Form => {
  const text = await make(Form, { shouldAnimateThreeDots: true });
  const shown: string[] = [];
  for (let i = 0; i < 4; i++) {
    await play(333);
    shown.push(text.textObject.text);
  }
  // Each dot behind the word is matched by a space in front; the fourth step returns to the bare
  // word.
  expect(shown).toEqual([' Loading.', '  Loading..', '   Loading...', 'Loading']);
  text.setText('Done');
  await play(333);
  expect(text.textObject.text).toBe(' Done.');
});

test('pops in and out, and a change of mind counts', async () => {
  const text = await make(AnimatedVerdaText, { initiallyVisible: false });
  expect(text).toMatchObject({ visible: false, alpha: 0 });
  text.show();
  await play(540);
  expect(text).toMatchObject({ visible: true, alpha: 1, scale: 1 });
  text.hide();
  // Breaks in 200 ms into a fade of 1000; if that went on, it would reach 0 well within the next
  // 1200.
  await play(200);
  text.show();
  await play(1200);
  expect(text.alpha).toBe(1);
});

test('what is always visible fits and never hides', async () => {
  const text = await make(AnimatedText, { alwaysVisible: true, maxWidth: 50 });
  text.hide();
  await play(1200);
  expect(text.alpha).toBe(1);
  // 'Loading' is wider than 50 in the default style, so it's scaled down.
  expect(text.getBounds().width).toBeCloseTo(50, 0);
});
