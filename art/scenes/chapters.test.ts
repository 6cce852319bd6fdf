import { expect, test } from 'vitest';
import { PACK_LEVELS } from '../../src/content/challengeSources';
import { GameConstants } from '../../src/core/GameConstants';
import { chapters } from './chapters';
import { middleOf } from './Dresser';
import { dailyPlaces } from './dailyPlaces';
import { laterChapters } from './later/chapters';
import { openPlace, searchOf } from './places';
import { loadProps } from './props';
import { alikeIn } from './scene';

const library = loadProps();
const levels = chapters.flatMap(({ levels }) => levels);

test('the game knows of every chapter, and how many levels it has', () => {
  const known = chapters.map(({ levels }, i) => ({ chapter: i + 1, number_of_levels: levels.length }));
  expect(GameConstants.apkChaptersInfo).toEqual(known);
  expect(GameConstants.chapters_in_apk).toEqual(known.map(({ chapter }) => chapter));
});

test('every place of the story is furnished, is visited once, and has enough to search for', async () => {
  expect(new Set(levels.map(({ place }) => place)).size).toBe(levels.length);
  for (const { place, unused = [] } of levels) {
    const { search } = await openPlace(place, library);
    const used = search.filter(id => !unused.includes(id));
    expect(used.length, place).toBeGreaterThanOrEqual(4);
    expect(used.length, place).toBe(search.length - unused.length);
  }
});

test('each place that comes back has other things to find than on the first visit', async () => {
  const later = laterChapters.flatMap(chapter => chapter.levels.map(({ place }) => place));
  const returns = [...dailyPlaces, ...later];
  expect([dailyPlaces.length, new Set(returns).size]).toEqual([PACK_LEVELS, returns.length]);
  for (const place of returns) {
    const { search } = await openPlace(place, library);
    expect([10, 12], place).toContain(search.length);
    expect(
      searchOf(levels.find(first => place.startsWith(`again/${first.place}`))!.place).filter(id => search.includes(id)),
      place,
    ).toEqual([]);
  }
});

test('nobody is asked for something and taps another that looks the same', async () => {
  for (const place of [...levels, ...laterChapters.flatMap(chapter => chapter.levels)]
    .map(level => level.place)
    .concat(dailyPlaces))
    expect(alikeIn((await openPlace(place, library)).steps), place).toEqual([]);
});

test('the first lesson points down at the fourth thing: it lies low and away from the edges', async () => {
  const { place, unused = [] } = levels[0]!;
  const { steps, search } = await openPlace(place, library);
  const fourth = search.filter(id => !unused.includes(id))[3];
  const item = steps.find(step => 'prop' in step && step.item && step.prop.id === fourth);
  if (!item || !('prop' in item)) throw new Error('there is no fourth thing');
  expect(middleOf(item)).toBeGreaterThan(650);
  expect(item.x).toBeGreaterThan(400);
  expect(item.x).toBeLessThan(1500);
});
