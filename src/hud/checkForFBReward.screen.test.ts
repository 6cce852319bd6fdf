import { expect, test } from 'vitest';
import { GameConstants } from '../core/GameConstants';
import { play } from '../engine/stage';
import { isReminderDue } from './checkForFBReward';
import { displayStage } from './displayStage';
import { FacebookLoginReminderPopup } from './FacebookLoginReminderPopup';
import { FacebookRewardClaimPopup } from './FacebookRewardClaimPopup';

test.each([
  [14, 0, false],
  [15, 0, true],
  [30, 1, false],
  [51, 1, true],
  [230, 4, false],
])('on level %i, after %i reminders, another one is due: %s', (level, shown, isDue) => {
  expect(isReminderDue(level, shown, GameConstants.facebook_login)).toBe(isDue);
});

/** A player of level 40. */
async function check(isLoggedIn: boolean, facebook_login_reminder_count: number) {
  const answer = { isLoggedIn };
  const facebook = { exists: () => true, isLoggedIn: async () => answer.isLoggedIn || Promise.reject(false) };
  const hub = { facebook, economy: { getValue: () => 625 }, walkthroughManager: {}, saveToServer() {} };
  const progress = { global_level: 40, facebook_login_reminder_count };
  const { gui, global } = await displayStage({}, {}, hub, progress);
  const opens = await gui.checkForFBReward();
  const find = (Type: typeof FacebookLoginReminderPopup | typeof FacebookRewardClaimPopup) =>
    gui.children.list.find(child => child instanceof Type);
  return { opens, global, find, answer };
}

test('who signs in after a reminder is paid once', async () => {
  const { opens, global, find, answer } = await check(false, 0);
  expect([opens, global.facebook_login_reminder_count]).toEqual([true, 1]);
  answer.isLoggedIn = true;
  find(FacebookLoginReminderPopup)!.destroy();
  await play(100);
  expect(find(FacebookRewardClaimPopup)).toBeDefined();
  expect([global.facebook_reward_claimed, global.rewardsToClaim[0]!.rewards[0]!.value]).toEqual([true, 625]);
});

test('who had signed in without a reminder gets nothing', async () => {
  const { opens, global } = await check(true, 0);
  expect([opens, global.facebook_reward_claimed, global.rewardsToClaim]).toEqual([false, true, []]);
});
