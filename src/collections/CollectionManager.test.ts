/*
 * Exercises the collection through its manager, with small made-up segments, a fixed clock and
 * levels chosen near the borders. The cases follow cards from drawing to completing a set, through
 * saving and loading with lists or records missing, and up to the choice of segments to download.
 * Saves pass through JSON, so that the loaded data shares no objects with the manager it came
 * from.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { CollectionSaveData } from '../core/save/defaultSave';
import type { CollectionItemDefinition, CollectionSegmentDefinition } from './CollectionDefinitions';
import { CollectionManager } from './CollectionManager';

// Keeps warnings out of the output of the tests, some of which load damaged data on purpose.
beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => {}));

/** A segment whose sets open at these levels; each has two cards. */
function segment(id: number, levels: number[], card: Partial<CollectionItemDefinition> = {}) {
  // The sets of a segment share these definitions; the progress is kept apart in each card's own
  // record.
  const items = [0, 1].map(item => ({ id: item, unlocksAt: 0, obtainable: true, ...card }));
  const sections = levels.map((unlocksAt, section) => ({ id: section, unlocksAt, items }));
  return { id, sections } as unknown as CollectionSegmentDefinition;
}

/**
 * Segments go in before the save is loaded, as loadSaved returns at once while there are none. The
 * clock stands at 77, which the tests expect as the date.
 */
function open(unlockValue: number, ...segments: CollectionSegmentDefinition[]) {
  const cards = new CollectionManager({ unlockValue, now: () => 77 });
  cards.addSegment(segments);
  cards.loadSaved();
  return cards;
}

/** The save as it comes back from the device. */
const saved = (cards: CollectionManager): CollectionSaveData => JSON.parse(JSON.stringify(cards.getGlobalSaveData()));

test('each new card is drawn once, as long as its set is open; the last one completes the set', () => {
  const cards = open(25, segment(1, [25, 26]));
  const events: string[] = [];
  cards.on(cards.events.SECTION_COMPLETED, ({ key }) => events.push(key));

  // At level 25 the first set is open and the second, at 26, is not. Two cards can be drawn, so
  // the third draw gives undefined, which sorting puts last.
  const drawn = [cards.collect.random(), cards.collect.random(), cards.collect.random()];
  expect(drawn.map(card => card?.key).sort()).toEqual([
    'segment1_section0_item0',
    'segment1_section0_item1',
    undefined,
  ]);
  expect(events).toEqual(['segment1_section0']);
  expect(cards.data.getSection(1, 0)!.data).toMatchObject({ completed: true, dateCompleted: 77 });

  const unlocked = vi.fn();
  // Listening starts after the first set was unlocked, so just the second one is counted.
  // Repeating level 26 finds it marked as unlocked and emits nothing.
  cards.on(cards.events.SECTION_UNLOCKED, unlocked);
  cards.update(26);
  cards.update(26);
  expect(unlocked).toHaveBeenCalledOnce();
  expect(cards.collect.random()?.sectionId).toBe(1);
});

test.each([
  ['that opens later', { unlocksAt: 99 }],
  ['that nobody can obtain', { obtainable: false }],
])('a card %s is not drawn', (_, card) => {
  // The set opens at 25 and the level is 30, so the card's own setting is what keeps it back.
  expect(open(30, segment(1, [25], card)).collect.random()).toBeUndefined();
});

test('a card keeps its first date and its limit', () => {
  const cards = open(30, segment(1, [25], { limit: 2 }));
  // Three tries against a limit of 2: the last one changes nothing.
  for (let i = 0; i < 3; i++) cards.collect.item(1, 0, 1);
  expect(cards.data.getItem(1, 0, 1)!.data).toMatchObject({ amount: 2, dateCollected: 77 });
  cards.data.getSection(1, 0)!.acknowledge();
  expect(cards.data.getSection(1, 0)!.isAcknowledged()).toBe(true);
  // A card that is new to the player takes back the acknowledgement of its set.
  cards.collect.item(1, 0, 0);
  expect(cards.data.getSection(1, 0)!.isAcknowledged()).toBe(false);
});

test('cards whose list is not on this device stay in the save, and come back with it', () => {
  const old = open(99, segment(1, [1, 2]), segment(2, [3]));
  old.collect.item(1, 1, 1);
  old.collect.item(2, 0, 0);
  const save = saved(old);

  const empty = new CollectionManager();
  empty.loadSaved(save);
  expect(empty.isLoaded()).toBe(false); // and so nothing is written over the save

  // Knows just the first set of segment 1, while the save also has cards in its second set and in
  // segment 2. Those records must come out again unchanged.
  const cards = open(99, segment(1, [1]));
  cards.loadSaved(save);
  expect(saved(cards)).toEqual(save);
  // The list arrives after the save was loaded, and the saved record is still applied to its card.
  cards.addSegment(segment(2, [3]));
  expect(cards.data.getItem(2, 0, 0)!.isCollected()).toBe(true);
  expect(saved(cards)).toEqual(save);
});

test('another player starts without the cards of the former one', () => {
  const cards = open(30, segment(1, [25]));
  cards.collect.random();
  // The definitions stay, but cards without a saved record must go back to their first state.
  cards.loadSaved({ segments: [] });
  expect(cards.data.getAllItems().some(item => item.isCollected())).toBe(false);
});

test('a list of cards that is missing or broken costs only itself', () => {
  // Silences a single error; a second one would still reach the console.
  vi.spyOn(console, 'error').mockReturnValueOnce();
  const broken = { id: 2, sections: [{ id: 0 }] } as CollectionSegmentDefinition;
  expect(open(30, undefined as never, broken, segment(1, [25])).data.segments.map(({ id }) => id)).toEqual([1]);
});

test('damaged progress costs only itself', () => {
  const cards = open(30, segment(1, [25]));
  // A collected mark that isn't a boolean falls back to false while the amount of 2 beside it is
  // kept. A missing amount becomes 0 and a missing location -1.
  const items = [null, { id: 0, collected: 'yes', amount: 2 }, { id: 1, collected: true }];
  cards.loadSaved({ segments: [{ id: 1, sections: [{ id: 0, items }] }, 'x'] } as never);
  expect(cards.data.getAllItems().map(({ data }) => [data.collected, data.amount, data.locationId])).toEqual([
    [false, 2, -1],
    [true, 0, -1],
  ]);
});

test('a released segment is fetched shortly before its first set opens; the one in the app never is', () => {
  const cards = open(684, segment(1, [25]));
  cards.registry.registerPartialSegment(1, [{ unlocksAt: 25 }]);
  // With the default threshold of 10, level 684 is 11 short of 695 and too early; at 685 the
  // distance is exactly 10 and the segment is due.
  cards.registry.registerPartialSegment(2, [{ unlocksAt: 695 }, { unlocksAt: 720 }]);
  cards.registry.registerPartialSegment(3, [{ unlocksAt: 1 }], false);
  expect(cards.registry.getSegmentIdsForDownload()).toEqual([]);
  cards.update(685);
  expect(cards.registry.getSegmentIdsForDownload()).toEqual([2]);

  cards.local.add({ id: 1, version: 1 });
  cards.local.add({ id: 2, version: 1 });
  expect(cards.registry.getSegmentIdsForDownload()).toEqual([]);
  // Of the three newer versions just segment 2 counts: 1 comes with the app, and 3 was not
  // downloaded.
  const newer = [1, 2, 3].map(segment => ({ segment, version: 2 }));
  expect(cards.local.getOutdatedSegments(newer).map(({ id }) => id)).toEqual([2]);
});
