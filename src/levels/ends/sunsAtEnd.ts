import { fillUpSuns } from '../../content/nextLevel';
import { SceneKey } from '../../core/SceneKey';
import { ClaimRewardPopup } from '../../ui/popups/ClaimRewardPopup';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { PopupEvents } from '../../ui/popups/PopupEvents';
import { untilClosing } from '../../ui/popups/popupEnds';
import type { EndScene } from './EndScene';

/** Too few suns for the next run: more of them are in the garden. */
export function openGardenPopUp({ hub, gui: scene, exits }: EndScene, messageText: string) {
  const { goToGarden: yesLabel } = hub.localization.mainMenu.play;
  const look = { hasOneOption: true, yesLabel, confirmButtonCustomWidth: 320 };
  const popup = new PopUpConfirm({ scene, messageText, ...look });
  popup.once(PopupEvents.CONFIRM, () => exits.changeToScene(SceneKey.GARDEN_SCENE));
}

/** A gift, once, for who has run short. */
export async function checkToGiveBonusSunsPopup(end: EndScene) {
  const { hub, gui: scene, globalPlayerData: save } = end;
  fillUpSuns(hub);
  const { giftedAfterSomeTime: value, minimumSunsTresholdForGift: threshold } = hub.constant.suns;
  if (!value || save.bonusSunsGifted || save.resources.suns >= threshold) return;
  save.bonusSunsGifted = true;
  new PopUpMessage({ scene, messageText: hub.localization.levelScene.sunsGift });
  await untilClosing(new ClaimRewardPopup({ scene, rewards: [{ type: 'suns', texture: 'sun', value }] }));
}
