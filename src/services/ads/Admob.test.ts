import { beforeEach, expect, test, vi } from 'vitest';
import type { ConsentInfo } from './AdConsent';
import { Admob } from './Admob';
import type { AdMobPlugin } from './FullScreenAd';

const FREE: ConsentInfo = { canRequestAds: true, privacyOptionsRequirementStatus: 'NOT_REQUIRED' };
const UNITS = { INTERSTITIAL: '', REWARDED: 'film', REWARDED_INTERSTITIAL: '', VIDEO: 'unknown' };
const [LOADS, FAILS, HANGS] = [async () => {}, () => Promise.reject(new Error('no film')), () => new Promise(() => {})];

/** A phone's adverts: what becomes of loading and of showing, and what it reports after that. */
async function phone(load: () => Promise<unknown>, show: () => Promise<unknown>, events: string[] = []) {
  const listeners = new Map<string, () => void>();
  const plugin = {
    initialize: LOADS,
    requestConsentInfo: async () => FREE,
    prepareRewardVideoAd: load,
    showRewardVideoAd: () => {
      queueMicrotask(() => {
        for (const event of events) listeners.get(`onRewardedVideoAd${event}`)?.();
      });
      return show();
    },
    addListener: (event: string, listener: () => void) => listeners.set(event, listener),
  } as unknown as AdMobPlugin;
  const admob = new Admob(UNITS, false, 'android', [], undefined, plugin);
  await admob.start();
  return admob;
}

beforeEach(() => void vi.spyOn(console, 'log').mockReturnValue());

const road = (step: Promise<unknown>) =>
  step.then(
    () => true,
    () => false,
  );

test.each([
  ['is watched to its end', LOADS, LOADS, ['Reward', 'Dismissed'], true, true],
  ['is closed early', LOADS, HANGS, ['Dismissed'], true, false],
  ['fails to show', LOADS, HANGS, ['FailedToShow'], true, false],
  ['is refused by the phone', LOADS, FAILS, [], true, false],
  ['fails to load', FAILS, LOADS, ['Reward', 'Dismissed'], false, false],
])('a film that %s', async (_, load, show, events, isLoaded, isPaid) => {
  const admob = await phone(load, show, events);
  const { rewarded } = admob;
  const silences: boolean[] = [];
  admob.onPlaying = isPlaying => silences.push(isPlaying);
  expect(await road(rewarded.isLoaded())).toBe(false);
  expect(await road(rewarded.load())).toBe(isLoaded);
  expect(await road(rewarded.isLoaded())).toBe(isLoaded);
  expect(await road(rewarded.show())).toBe(isPaid);
  expect(await road(rewarded.show())).toBe(false); // none is paid twice
  expect(silences).toEqual(isLoaded ? [true, false] : []); // the game's song comes back in any case
});

test('a film that still plays pays nothing yet, and one that lay too long is loaded anew', async () => {
  const { rewarded } = await phone(LOADS, LOADS, ['Reward']);
  await rewarded.load();
  const hasEnded = vi.fn();
  void rewarded.show().then(hasEnded);
  await new Promise(setImmediate);
  expect(hasEnded).not.toHaveBeenCalled();
  await rewarded.load();
  vi.useFakeTimers({ now: Date.now() + 3_700_000 });
  expect(await road(rewarded.isLoaded())).toBe(false);
  vi.useRealTimers();
});

test('without the plug-in, or with one that does not start, whoever asks for a film is refused', async () => {
  const broken = { initialize: FAILS } as unknown as AdMobPlugin;
  for (const admob of [new Admob(UNITS), new Admob(UNITS, true, 'ios', [], undefined, broken)]) {
    expect(await road(admob.start())).toBe(false);
    expect([admob.isReady, await road(admob.rewarded.show())]).toEqual([false, false]);
  }
});
