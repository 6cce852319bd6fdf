import { beforeEach, expect, test, vi } from 'vitest';
import type { ListedChapter } from '../../content/ChapterManager';
import { play, tap, texture } from '../../engine/stage';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { silenceLog } from '../../ui/popups/popupStage';
import { displayStage } from '../displayStage';
import { LevelListPopup } from './LevelListPopup';

beforeEach(silenceLog);

const PICTURES = { 'chapter-panel': [880, 141], 'chapter-panel-locked': [880, 141], 'level-play': [120, 92] } as const;

/** So many chapters of three levels each, with the player at the second level of one of them. */
async function open(chapters: number, current: number) {
  const { gui, emitter } = await displayStage({});
  for (const [key, [width, height]] of Object.entries(PICTURES)) texture(key, width, height);
  const next = 3 * current - 1;
  const list: ListedChapter[] = Array.from({ length: chapters }, (_, i) => ({
    name: `Chapter ${i + 1}`,
    locked: i + 1 > current,
    levels: [1, 2, 3].map(n => ({ name: `Level ${3 * i + n}`, completed: 3 * i + n < next, locked: 3 * i + n > next })),
  }));
  const popup = new LevelListPopup(gui, list);
  await play(2100);
  return { popup, emitter };
}

test.each([1, 5, 7])("the list opens at the player's chapter %i, where the next level can be played", async current => {
  const { popup, emitter } = await open(8, current);
  const asked = vi.fn();
  emitter.on(GlobalEvents.PLAY_GAME_REQUESTED, asked);
  const { levels } = popup.chapters[current - 1]!;
  const { centerX, centerY } = levels[1]!.playButton!.getBounds();
  expect(popup.chapters.map(({ open }) => open).indexOf(1)).toBe(current - 1);
  tap(centerX, centerY);
  expect(asked).toHaveBeenCalledOnce();
});

test('a tap closes and opens a chapter that is not locked, one at a time, and the rows below make room', async () => {
  const { popup } = await open(3, 2);
  const [first, second, third] = popup.chapters;
  const tapOn = (chapter = first!) => {
    const { centerX, centerY } = chapter.background.getBounds();
    tap(centerX, centerY);
  };
  expect(third!.y - second!.y).toBe(151 + 151 + 2 * 136);
  tapOn(second);
  tapOn(first);
  await play(1800);
  expect([popup.chapters.map(({ open }) => open), second!.levels, third!.y - second!.y]).toEqual([[0, 0, 0], [], 151]);
  tapOn(third);
  tapOn(first);
  await play(1800);
  expect(popup.chapters.map(({ open }) => open)).toEqual([1, 0, 0]);
});
