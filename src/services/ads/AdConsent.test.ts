import { beforeEach, expect, test, vi } from 'vitest';
import type { ConsentInfo } from './AdConsent';
import { Admob } from './Admob';
import type { AdMobPlugin } from './FullScreenAd';

const FREE: ConsentInfo = { canRequestAds: true, privacyOptionsRequirementStatus: 'NOT_REQUIRED' };
const ANSWERED: ConsentInfo = { canRequestAds: true, privacyOptionsRequirementStatus: 'REQUIRED' };
const UNASKED: ConsentInfo = { ...ANSWERED, canRequestAds: false, isConsentFormAvailable: true };
const lost = () => Promise.reject(new Error('no connection'));

/** A phone on which the network's form asks, as an iPhone can only after the plug-in has begun. */
function phone(info: () => Promise<ConsentInfo>, form = async () => ANSWERED, mayAsk = () => true) {
  const calls: string[] = [];
  const call =
    <Answer>(name: string, answer: () => Promise<Answer>) =>
    () => {
      calls.push(name);
      return answer();
    };
  const plugin = {
    initialize: call('begin', async () => {}),
    requestConsentInfo: call('look', info),
    showConsentForm: call('ask', form),
    prepareRewardVideoAd: call('load', async () => {}),
    addListener() {},
  } as unknown as AdMobPlugin;
  const create = (units = { REWARDED: 'film' }) => new Admob(units, false, 'ios', [], mayAsk, plugin);
  return { create, calls };
}

const loads = (admob: Admob) =>
  admob.start().then(
    () => admob.rewarded.load().then(() => true),
    () => false,
  );

beforeEach(() => void vi.spyOn(console, 'log').mockReturnValue());

test.each([
  ['lives where nobody has to be asked', phone(async () => FREE), ['begin', 'look', 'load'], false],
  ['is asked and answers', phone(async () => UNASKED), ['begin', 'look', 'ask', 'load'], true],
  ['has answered before', phone(async () => ANSWERED), ['begin', 'look', 'load'], true],
  [
    'leaves the form unanswered',
    phone(
      async () => UNASKED,
      async () => UNASKED,
    ),
    ['begin', 'look', 'ask'],
    true,
  ],
  ['can not be asked', phone(async () => UNASKED, lost), ['begin', 'look', 'ask'], true],
  [
    'is in the middle of a level',
    phone(
      async () => UNASKED,
      undefined,
      () => false,
    ),
    ['begin', 'look'],
    true,
  ],
])('a player who %s', async (_, { create, calls }, expected, canChange) => {
  const admob = create();
  expect(await loads(admob)).toBe(expected.includes('load'));
  expect([calls, admob.consent?.canChange()]).toEqual([expected, canChange]);
});

test('adverts come back with the connection, and whoever gets none is asked nothing', async () => {
  const info = vi.fn(async () => FREE).mockImplementationOnce(lost);
  const { create, calls } = phone(info);
  const admob = create();
  expect(await Promise.all([loads(admob), loads(admob)])).toEqual([false, false]);
  expect(await loads(admob)).toBe(true);
  calls.length = 0;
  expect(await loads(create({ REWARDED: '' }))).toBe(false);
  expect(calls).toEqual([]);
});
