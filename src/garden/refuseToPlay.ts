import { priceOfLevel } from '../content/nextLevel';
import { TimeFormat } from '../core/TimeFormat';
import { type DenyReason, GlobalEvents } from '../ui/GlobalEvents';
import { PanelSize } from '../ui/panels/PanelSize';
import { PopUpConfirm, type PopUpConfirmConfig } from '../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import type { GardenGui } from './GardenGui';

const { NOT_ENOUGH_SUNS, PICK_THE_FLOWER } = GlobalEvents.DenyReason;

/** Says why no level can be played now, and offers what helps. */
export function refuseToPlay(gui: GardenGui, reason?: DenyReason) {
  if (reason === NOT_ENOUGH_SUNS) lackSuns(gui);
  else sendToValley(gui, reason === PICK_THE_FLOWER ? 'pickFirst' : 'waterFirst');
}

/** What was accepted begins when the popup has gone, and the display has come back. */
function offer(gui: GardenGui, config: Partial<PopUpConfirmConfig>, then: () => void) {
  const popup = new PopUpConfirm({ scene: gui, hasOneOption: true, ...config });
  const { CONFIRM, DESTROY } = PopUpConfirm.Events;
  popup.once(CONFIRM, () => popup.once(DESTROY, () => gui.isAlive && then()));
}

function sendToValley(gui: GardenGui, task: 'pickFirst' | 'waterFirst') {
  const { mainMenu, garden } = gui.game.localization;
  offer(gui, { messageText: mainMenu.play[task], yesLabel: garden.play.toValley }, () => gui.goHome());
}

function lackSuns(gui: GardenGui) {
  const { game } = gui;
  const { baseFillRate } = game.constant.suns;
  const missing = priceOfLevel(game) - game.resourceManager.getResource('suns')!.value - game.getSunsToCollect();
  if (missing <= 0) {
    const { collectSuns: messageText } = game.localization.garden.play;
    new PopUpMessage({ scene: gui, characterKey: gui.activeCharacter, messageText });
  } else if (gui.flowerShopPopupOpenedForSession) offerBreak(gui, (missing * baseFillRate) / 1000 + 60);
  else offerShop(gui);
}

function offerShop(gui: GardenGui) {
  const { visitShop: messageText, openShop: yesLabel } = gui.game.localization.garden.play;
  const look = { textYOffset: -10, confirmButtonCustomWidth: 350, yesLabel };
  offer(gui, { ...look, messageText }, () => {
    gui.flowerShopPopupOpenedForSession = true;
    gui.emitter.emit(GlobalEvents.FLOWER_SHOP_REQUESTED);
  });
}

function offerBreak(gui: GardenGui, seconds: number) {
  const { minutes } = TimeFormat.convertTimeShort(seconds);
  const { waitForSuns, takeBreak: yesLabel } = gui.game.localization.garden.play;
  const messageText = waitForSuns.replace('#', minutes);
  const look = { panelSize: PanelSize.MEDIUM, textYOffset: -10, yesLabel };
  offer(gui, { ...look, messageText }, () => gui.takeBreak());
}
