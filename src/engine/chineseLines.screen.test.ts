import Phaser from 'phaser';
import { afterEach, expect, test, vi } from 'vitest';
import { stage } from './stage';

const SENTENCE = '多玩几关就能 解锁 这朵花（向日葵）啦！\n  再收集 12 颗星星，去花店看看吧。';
const WIDTHS = [150, 200, 260, 330, 400];

afterEach(() => vi.unstubAllGlobals());

/** The sentence at every width. */
async function breakLines() {
  const scene = await stage(Phaser.Scene);
  const text = scene.add.text(0, 0, SENTENCE, { fontSize: '30px' });
  return WIDTHS.map(width => text.setWordWrapWidth(width).getWrappedText());
}

test.each(['with its words', 'in an older web view, which knows none'])('Chinese is broken %s', async view => {
  const knowsWords = view === 'with its words';
  if (!knowsWords) vi.stubGlobal('Intl', { Segmenter: undefined });
  for (const lines of await breakLines()) {
    expect(lines.join('').replace(/ /g, '')).toBe(SENTENCE.replace(/\s/g, ''));
    expect(lines.some(line => line.includes('12 颗'))).toBe(true);
    expect(lines.filter(line => /^[ ）！，。]|[ （]$/.test(line))).toEqual([]);
    const broken = ['解锁', '向日葵', '星星', '花店'].filter(word => !lines.some(line => line.includes(word)));
    if (knowsWords) expect(broken).toEqual([]);
  }
});

test('Chinese is bold, and what comes after it in the same place no longer', async () => {
  const scene = await stage(Phaser.Scene);
  const text = scene.add.text(0, 0, '找到所有物品', { fontSize: '30px' });
  expect(text.context.font).toContain('bold');
  expect(text.setText('Find all items').context.font).not.toContain('bold');
});
