import { expect } from 'vitest';
import { LevelMode } from '../src/core/LevelMode';
import type { GlobalSave } from '../src/core/save/defaultSave';
import { test } from './journey';

const card = (id: number) => ({ id, unlocked: true, collected: true, acknowledged: true, amount: 1, dateCollected: 1 });
/** All cats but one, just before the level that hides the first card. */
const SAVE = {
  ...{ global_level: 25, current_chapter: 1, reviewPopUpShown: true },
  walkthrough: [{ id: 0, name: 'menuWalkthrough', isDone: true }],
  collection: { segments: [{ id: 1, sections: [{ id: 0, unlocked: true, items: [0, 1, 2, 3, 4, 5, 6].map(card) }] }] },
};

test('a won level hides the last card of a set; its prize is claimed, and the card is held close', async ({
  player,
}) => {
  const { page } = await player.openValley(SAVE);
  const hints = () => page.evaluate(() => globalThis.game.playerData.getGlobal().resources.hints);
  const kittenIsAsLargeAs = (wanted: number) =>
    player.see(({ sets }, scale) => sets![0]!.screen!.cards[7]!.scale.toFixed(1) === scale.toFixed(1), wanted);

  await player.toLevel(LevelMode.NORMAL, 2);
  await player.levelIsOpen();
  const firstUpload = page.waitForRequest(request => request.url().includes('/device/update/'));
  await player.findAll();
  const countCats = ({ collection }: GlobalSave) =>
    collection.segments[0]!.sections[0]!.items.filter(({ collected }) => collected).length;
  const save = await page.evaluate(() => globalThis.game.playerData.getGlobal());
  const { game_state }: { game_state: GlobalSave } = (await firstUpload).postDataJSON();
  expect([countCats(save), countCats(game_state)]).toEqual([8, 8]); // before anything is said
  await player.claim();
  await player.press('Collect');
  const before = await hints();
  await player.confirm(); // opens the album
  await player.tap(({ sets }) => sets?.[0]?.claim_btn);
  await player.tap(({ sets }) => {
    const kitten = sets?.[0]?.screen?.cards[7];
    return kitten?.name_text && kitten;
  });
  await kittenIsAsLargeAs(2.5);
  await page.waitForFunction(() => globalThis.game.input.enabled);
  await page.touchscreen.tap(10, 180);
  await kittenIsAsLargeAs(1);
  await player.tap(({ sets }) => sets?.[0]?.screen?.gui?.cancel);
  await player.tap(({ album, sets }) => (sets?.[0]?.screen ? undefined : album?.gui?.cancel));
  await player.press('Continue');
  expect([await hints(), player.errors]).toEqual([before + 1, []]);
});
