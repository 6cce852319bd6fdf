import { beforeEach, expect, test, vi } from 'vitest';
import { createDefaultPlayerData } from '../../core/save/defaultSave';
import { play } from '../../engine/stage';
import type { RewardedAd } from '../../services/ads/FullScreenAd';
import { PopupEvents } from '../../ui/popups/PopupEvents';
import { PopupGeneric } from '../../ui/popups/PopupGeneric';
import { popupStage, silenceLog, tapOn } from '../../ui/popups/popupStage';
import { AdForCoinsPopup } from './AdForCoinsPopup';

beforeEach(silenceLog);

const yes = () => Promise.resolve();
const no = () => Promise.reject(new Error('no advert'));
const never = () => new Promise<never>(() => {});
const ad = (isLoaded: () => Promise<void>, load: () => Promise<void>, show = yes): RewardedAd => ({
  isLoaded,
  load,
  show,
});

test.each<[string, RewardedAd, boolean, string]>([
  ['one that is ready', ad(yes, never), true, 'ClaimRewardPopup'],
  ['one that has to be loaded', ad(no, yes), true, 'ClaimRewardPopup'],
  ['none', ad(no, no), false, 'PopUpLoading'],
  ['no answer', ad(no, never), false, 'PopUpLoading'],
  ['one that breaks off', ad(yes, yes, no), false, 'PopUpBadNews'],
])('with %s the player is paid or told why not, and can go on', async (_, rewarded, isPaid, next) => {
  const { global } = createDefaultPlayerData();
  global.global_level = 20;
  const { scene, game } = await popupStage({
    admob: { rewarded },
    deviceType: { isDesktop: () => false },
    economy: { getValue: () => 70 },
    playerData: { getGlobal: () => global, getLocal: () => ({}), save() {} },
  });
  const canLeave = vi.fn(() => game.input.enabled);
  const { show } = rewarded;
  rewarded.show = () => {
    canLeave();
    return show();
  };
  const popup = new AdForCoinsPopup(scene);
  const confirmed = vi.fn();
  popup.on(PopupEvents.CONFIRM, confirmed);
  await play(500);
  tapOn(popup.watchButton);
  await play(1000);
  await play(15_000);

  expect(canLeave).not.toHaveReturnedWith(true);
  expect(game.input.enabled).toBe(true);
  expect([confirmed.mock.calls.length, global.adForCoins.timesWatched]).toEqual(isPaid ? [1, 1] : [0, 0]);
  expect(global.rewardsToClaim.flatMap(({ rewards }) => rewards.map(({ value }) => value))).toEqual(isPaid ? [70] : []);
  const open = [...PopupGeneric.currentlyActivePopups.values()] as { name: string }[];
  expect(open.map(({ name }) => name)).toEqual([next]);
});
