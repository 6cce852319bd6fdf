import { beforeEach, expect, test, vi } from 'vitest';
import type { ConsentInfo } from './AdConsent';
import { Admob } from './Admob';
import type { AdMobPlugin } from './FullScreenAd';

const FREE: ConsentInfo = { canRequestAds: true, privacyOptionsRequirementStatus: 'NOT_REQUIRED' };
const ANSWERED: ConsentInfo = { canRequestAds: true, privacyOptionsRequirementStatus: 'REQUIRED' };
const UNASKED: ConsentInfo = { ...ANSWERED, canRequestAds: false, isConsentFormAvailable: true };
const CHILD: ConsentInfo = { ...FREE, canRequestAds: false };
const LOST = new Error('no connection');
type Answer = ConsentInfo | Error;

/** A phone, what it hears each time it looks whom it has to ask, and what comes of the question. */
function phone(looks: Answer[], form: Answer = ANSWERED, mayAsk = true) {
  const calls: string[] = [];
  const call = (name: string, answer?: () => Answer | undefined) => async () => {
    calls.push(name);
    const result = answer?.();
    if (result instanceof Error) throw result;
    return result;
  };
  const plugin = {
    initialize: call('begin'),
    requestConsentInfo: call('look', () => looks.shift()),
    showConsentForm: call('ask', () => form),
    prepareRewardVideoAd: call('load'),
    addListener() {},
  } as unknown as AdMobPlugin;
  const create = (units = { REWARDED: 'film' }) => new Admob(units, false, 'ios', [], () => mayAsk, plugin);
  return { create, calls };
}

const loads = (admob: Admob) =>
  admob.start().then(
    () => admob.rewarded.load().then(() => true),
    () => false,
  );

beforeEach(() => void vi.spyOn(console, 'log').mockReturnValue());

test.each([
  ['lives where nobody has to be asked', phone([FREE]), 'begin look load', false],
  ['is asked and answers', phone([UNASKED]), 'begin look ask load', true],
  ['has answered before', phone([ANSWERED]), 'begin look load', true],
  ['leaves the form unanswered', phone([UNASKED], UNASKED), 'begin look ask', true],
  ['can not be asked', phone([UNASKED], LOST), 'begin look ask', true],
  ['is in the middle of a level', phone([UNASKED], ANSWERED, false), 'begin look', true],
  ['is too young to be asked', phone([CHILD]), 'begin look', false],
])('a player who %s', async (_, { create, calls }, expected, canChange) => {
  const admob = create();
  expect(await loads(admob)).toBe(expected.endsWith('load'));
  expect([calls.join(' '), admob.consent?.canChange()]).toEqual([expected, canChange]);
});

test('adverts come back with the connection, and whoever gets none is asked nothing', async () => {
  const { create, calls } = phone([LOST, FREE]);
  const admob = create();
  expect(await Promise.all([loads(admob), loads(admob)])).toEqual([false, false]);
  expect(await loads(admob)).toBe(true);
  calls.length = 0;
  expect(await loads(create({ REWARDED: '' }))).toBe(false);
  expect(calls).toEqual([]);
});
