import { expect, test } from 'vitest';
import { mouse, play, texture } from '../../engine/stage';
import { silenceLog, tapOn } from '../../ui/popups/popupStage';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { gardenStage } from '../gardenStage';
import { FlowerpediaBook } from './FlowerpediaBook';

const OPENING = 600;
const TURN = 800;

async function openBook() {
  silenceLog();
  const progress = { current_flower_pack: 1, current_flower_id: 2, flowerpedia: { visits: 5, acknowledged: [] } };
  const { garden, game, writes } = await gardenStage({ progress });
  await play(2000);
  texture(SpritesheetKey.FLOWERPEDIA, 400, 300, ['book_1', 'page_1', 'page_2', 'white_tab', 'pot', 'sticker_red']);
  writes.length = 0;
  const book = new FlowerpediaBook({ scene: garden.gui });
  await play(OPENING);
  const state = () => [game.input.enabled, game.inPopUp, garden.sys.isPaused()];
  return { garden, game, book, writes, state };
}

function drag(by: number) {
  const x = 480; // beside the tabs, which are as large as the pages here
  mouse('mousedown', x, 360);
  mouse('mousemove', x + by, 360);
  mouse('mouseup', x + by, 360);
}

test('a drag turns one pair of pages, there and back, and not past the end', async () => {
  const { book, writes } = await openBook();
  const shown = async (by: number) => {
    drag(by);
    await play(TURN);
    return book.book.currentPage;
  };
  expect([await shown(-50), await shown(-50), await shown(50), await shown(50)]).toEqual([2, 2, 0, 0]);
  expect(writes.length).toBe(1);
  tapOn(book.book.categoryTwoTab.background);
  await play(100);
  expect(await shown(-50)).toBe(0); // an empty book turns no pages
});

test.each([
  ['the player closes it', true],
  ['it ends while a page turns', false],
])('the game goes on when %s', async (_, byButton) => {
  const { book, state } = await openBook();
  expect(state()).toEqual([true, true, true]);
  if (byButton) book.cancelButton.buttonCallback!();
  drag(-50);
  await play(100);
  if (!byButton) book.destroy();
  await play(2000);
  expect([book.scene, ...state()]).toEqual([undefined, true, false, false]);
  book.destroy();
});
