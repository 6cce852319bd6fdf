import { expect, test, vi } from 'vitest';
import { testHub } from '../core/testHub';
import { GlobalEvents } from '../ui/GlobalEvents';
import {
  fillUpSuns,
  findWay,
  flowerComesFirst,
  lacksSuns,
  payForLevel,
  usePayment,
  whereToContinue,
  whereToPlay,
  whyNotFromGarden,
} from './nextLevel';

const { NOT_ENOUGH_SUNS, PICK_THE_FLOWER, WATER_FLOWER } = GlobalEvents.DenyReason;
const economy = { getValue: () => 30 };

function player(suns: number, usedSunsForLevel = 7) {
  const resourceManager = { getResource: () => ({ value: suns }), updateResource: vi.fn() };
  const { game, global } = testHub({ global: { global_level: 8, usedSunsForLevel }, economy, resourceManager });
  global.resources.suns = suns;
  return { game, updateResource: resourceManager.updateResource };
}

test.each([
  ['costs what the economy says', 30, 7, undefined],
  ['and not one sun less', 29, 7, NOT_ENOUGH_SUNS],
  ['unless it was paid before', 0, 8, undefined],
])('a level %s', (_, suns, paidFor, reason) => {
  expect(lacksSuns(player(suns, paidFor).game)).toBe(reason);
});

test('a level is paid once, however often it is begun', () => {
  const { game, updateResource } = player(100);
  expect([payForLevel(game), payForLevel(game)]).toEqual([30, 0]);
  expect(updateResource).toHaveBeenCalledExactlyOnceWith('suns', -30);
});

test.each([
  [6, 0],
  [7, 30],
])('another try at level %i costs %i suns', (global_level, price) => {
  const { game } = player(100);
  game.playerData.getGlobal().global_level = global_level;
  payForLevel(game);
  usePayment(game);
  expect(payForLevel(game)).toBe(price);
});

test.each([
  [10, 0, [['suns', 20]]],
  [30, 0, []],
  [10, 1, []],
])('with %i suns and %i flowers grown the player is given %j', (suns, flowers, gifts) => {
  const { game, updateResource } = player(suns);
  fillUpSuns(Object.assign(game, { flowerPackManager: { getFlowers: () => Array(flowers) } }));
  expect(updateResource.mock.calls).toEqual(gifts);
});

test('in the garden suns come before the flower', () => {
  const reasons = [0, 30].map(suns =>
    whyNotFromGarden(Object.assign(player(suns).game, { flowerNeedsToBePicked: true })),
  );
  expect(reasons).toEqual([NOT_ENOUGH_SUNS, PICK_THE_FLOWER]);
});

test.each([
  ['whose files are here opens', true, true, true, 'levelScene'],
  ['whose chapter was never fetched comes from the server', false, false, true, 'downloadScene'],
  ['whose chapter was never fetched is out of reach offline', false, false, false, undefined],
  ['with a broken picture is out of reach', false, true, true, undefined],
])('a level %s', async (_, isThere, isOnDevice, isOnline, scene) => {
  const chapterManager = { isChapterOnDevice: () => isOnDevice };
  const { game } = testHub({ chapterManager, network: { isOnline: () => isOnline } });
  expect((await findWay(game, { isLevelThere: async () => isThere }))?.[0]).toBe(scene);
});

test.each([
  ['goes on to the level', false, true, ['downloadScene', { next: 'levelScene' }]],
  ['gets to the level offline, too, and sooner', false, false, ['levelScene']],
  ['comes home at the end of the story', true, true, ['downloadScene', { next: 'mainMenu' }]],
  ['stays there offline, and pays nothing', true, false, undefined],
])('who has to ask the server first %s', async (_, isAllPlayed, isOnline, way) => {
  const network = { isOnline: () => isOnline };
  const failedDownloads = { chapterVersionsQueue: [9] };
  const { game } = testHub({ chapterManager: { isAllPlayed }, failedDownloads, flowerPackManager: {}, network });
  expect(await findWay(game, { isLevelThere: async () => true }, 'download')).toEqual(way);
  const isTriedAgain = isAllPlayed && isOnline;
  expect(failedDownloads.chapterVersionsQueue).toEqual(isTriedAgain ? [] : [9]);
});

test('the grown flower comes before the thirsty one, and both before a level', () => {
  const reasons = [true, false].map(flowerNeedsToBePicked =>
    flowerComesFirst({ flowerNeedsToBePicked, flowerNeedsToBeWatered: true }),
  );
  expect(reasons).toEqual([PICK_THE_FLOWER, WATER_FLOWER]);
});

test.each([
  [{}, 'level', 'level'],
  [{ forceSync: true }, 'level', 'download'],
  [{ allPlayed: true }, 'newLevelsComingSoon', 'download'],
  [{ allPlayed: true, isMoreOffered: true }, 'download', 'download'],
  [{ allGrown: true }, 'newFlowersComingSoon', 'download'],
  [{ allGrown: true, isMoreOffered: true }, 'download', 'download'],
])('with %j PLAY leads to "%s", and without a connection to "%s"', (story, online, offline) => {
  const { forceSync, allPlayed, allGrown, isMoreOffered } = {
    ...{ forceSync: false, allPlayed: false, allGrown: false, isMoreOffered: false },
    ...story,
  };
  const goals = [true, false].map(isOnline => {
    const api = { isReady: () => isOnline };
    const chapterManager = { isAllPlayed: allPlayed, isMoreOffered };
    const flowerPackManager = { lastFlowerPackAndFlowerCompleted: allGrown, isMoreOffered };
    const hub = { api, chapterManager, flowerPackManager, global: { forceSync } };
    return whereToPlay(testHub(hub).game);
  });
  expect(goals).toEqual([online, offline]);
});

test.each([
  ['won without a connection', { forceSync: true }, {}, 'download', 'level'],
  [
    'won without a connection, while the server lets everybody wait',
    { forceSync: true },
    { isSilent: true },
    'level',
    'level',
  ],
  ['that the server has refused', {}, { wasRefused: true, isSilent: true }, 'download', 'download'],
])('after a level %s PLAY leads to "%s"', (_, global, api, play, next) => {
  const hub = { global, api: { isReady: () => false, ...api }, chapterManager: {}, flowerPackManager: {} };
  const { game } = testHub(hub);
  expect([whereToPlay(game), whereToContinue(game)]).toEqual([play, next]);
});
