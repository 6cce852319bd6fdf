import type { GameConstants } from '../core/GameConstants';
import { unlessGone } from '../engine/unlessGone';
import { PopupEvents } from '../ui/popups/PopupEvents';
import { FacebookLoginReminderPopup } from './FacebookLoginReminderPopup';
import { FacebookRewardClaimPopup } from './FacebookRewardClaimPopup';
import type { GuiScene } from './GuiScene';

type Rules = GameConstants['facebook_login'];

/** A few times in a player's life, at most once in so many levels. */
export const isReminderDue = (level: number, shown: number, rules: Rules) =>
  level >= rules.popup_after_level &&
  shown < Math.min(rules.reminder_count, Math.ceil(level / rules.interval_reminder));

/** Pays who has signed in with Facebook, or reminds who hasn't. True when a popup opens for it. */
export async function checkForFBReward(gui: GuiScene): Promise<boolean> {
  const { facebook, constant, playerData } = gui.game;
  const global = playerData.getGlobal();
  const rules = constant.facebook_login;
  if (gui.fb_reward_claimed || !facebook.exists()) return false;
  if (!(await isSignedIn(gui))) return remind(gui);
  if (!rules.give_reward_on_start && !global.facebook_login_reminder_count) {
    gui.fbRewardClaimed(); // signed in all by itself: there is nothing to pay for
    return false;
  }
  if (global.global_level < rules.minimum_reward_level) {
    console.warn('Too early for FACEBOOK reward');
    return false;
  }
  new FacebookRewardClaimPopup(gui);
  return true;
}

function remind(gui: GuiScene): boolean {
  const { constant, playerData } = gui.game;
  const global = playerData.getGlobal();
  const isDue = isReminderDue(global.global_level, global.facebook_login_reminder_count, constant.facebook_login);
  if (!isDue || gui.possibleScreenBlocker()) return false;
  const reminder = new FacebookLoginReminderPopup(gui);
  global.facebook_login_reminder_count += 1;
  reminder.once(PopupEvents.DESTROY, async () => {
    if ((await isSignedIn(gui)) && !gui.fb_reward_claimed) new FacebookRewardClaimPopup(gui);
  });
  return true;
}

const isSignedIn = (gui: GuiScene): Promise<boolean> =>
  unlessGone(gui, gui.game.facebook.isLoggedIn()).catch(() => false);
