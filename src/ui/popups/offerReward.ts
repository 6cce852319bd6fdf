import { ClaimRewardPopup, type ClaimRewardPopupConfig } from './ClaimRewardPopup';

/**
 * Holds out a reward at once, whatever waits in the queue. When it can't be shown the popup goes, and whoever waits for
 * its end goes on: the reward stays in the save, to be offered another time.
 */
export function offerReward(config: Omit<ClaimRewardPopupConfig, 'shouldAddToManager'>): ClaimRewardPopup {
  const popup = new ClaimRewardPopup({ ...config, shouldAddToManager: false });
  void open(popup);
  return popup;
}

async function open(popup: ClaimRewardPopup) {
  await undefined; // from now on the caller hears of its end
  if (!popup.canOpen) return;
  try {
    await popup.initialize();
  } catch (error) {
    console.error('A reward failed to open:', error);
    popup.destroy();
  }
}
