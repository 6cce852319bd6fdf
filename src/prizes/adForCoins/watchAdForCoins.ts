import type Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import type { LanguageTable } from '../../core/Localization';
import { isAlive } from '../../engine/isAlive';
import { unlessGone } from '../../engine/unlessGone';
import type { RewardedAd } from '../../services/ads/FullScreenAd';
import { ClaimRewardPopup } from '../../ui/popups/ClaimRewardPopup';
import { PopUpBadNews } from '../../ui/popups/PopUpBadNews';
import { PopUpLoading } from '../../ui/popups/PopUpLoading';
import { PopupEvents } from '../../ui/popups/PopupEvents';

const TAG = '[Ad for coins] -';
const LONGEST_WAIT = 15_000;

/** Plays an advert and pays coins for it. False when there was none to watch; the player knows it then. */
export async function watchAdForCoins(scene: Phaser.Scene, coins: number, onLoading = () => {}): Promise<boolean> {
  const game = hubOf(scene);
  const loading = new PopUpLoading(scene, false, false);
  const loadingAdvert = game.holdWhile('input', scene, async () => {
    await new Promise<void>(resolve => loading.once(PopupEvents.OPENED, resolve).once(PopupEvents.DESTROY, resolve));
    onLoading();
    return game.deviceType.isDesktop() || load(scene, game.admob?.rewarded);
  });
  if (!(await unlessGone(scene, loadingAdvert))) {
    tellThatLoadingFailed(loading, game.localization.system.ads);
    return false;
  }
  loading.destroy();
  return show(scene, coins);
}

/** An advert that doesn't come in time counts as none, even if it comes later. */
function load({ time }: Phaser.Scene, ad?: RewardedAd): Promise<boolean> {
  return new Promise(resolve => {
    const timer = time.delayedCall(LONGEST_WAIT, () => resolve(false));
    const end = (isLoaded: boolean) => {
      timer.remove();
      resolve(isLoaded);
    };
    if (!ad) return end(false);
    ad.isLoaded()
      .catch(() => ad.load())
      .then(
        () => end(true),
        () => end(false),
      );
  });
}

function tellThatLoadingFailed(loading: PopUpLoading, texts: LanguageTable['system']['ads']) {
  loading.showFailure(texts.notLoaded, texts.cannotBeLoaded);
  loading.makeCloseable();
}

async function show(scene: Phaser.Scene, coins: number): Promise<boolean> {
  const game = hubOf(scene);
  const { admob } = game;
  try {
    if (!admob) throw new Error('There are no adverts here.');
    await game.holdWhile('input', scene, () => admob.rewarded.show()); // whoever left before it appears would lose the coins
  } catch (error) {
    console.warn(TAG, error);
    const { failed: messageText } = game.localization.system.ads;
    if (isAlive(scene)) new PopUpBadNews({ scene, messageText, hasCharacter: false });
    return false;
  }
  const { global_level, adForCoins } = game.playerData.getGlobal();
  adForCoins.viewedAt = global_level;
  adForCoins.timesWatched++;
  new ClaimRewardPopup({ scene, rewards: [{ type: 'coins', texture: 'coin', value: coins }] }); // saves as well
  return true;
}
