import { TimeFormat } from '../core/TimeFormat';
import { type DenyReason, GlobalEvents } from '../ui/GlobalEvents';
import { PanelSize } from '../ui/panels/PanelSize';
import { PopUpConfirm, type PopUpConfirmConfig } from '../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { Glyph } from '../ui/texts/Glyph';
import type { GardenGui } from './GardenGui';

const { NOT_ENOUGH_SUNS, PICK_THE_FLOWER } = GlobalEvents.DenyReason;
const { SUN } = Glyph;

/** Says why no level can be played now, and offers what helps. */
export function refuseToPlay(gui: GardenGui, reason?: DenyReason) {
  if (reason === NOT_ENOUGH_SUNS) lackSuns(gui);
  else sendToValley(gui, reason === PICK_THE_FLOWER ? 'Pick' : 'Water');
}

/** What was accepted begins when the popup has gone, and the display has come back. */
function offer(gui: GardenGui, config: Partial<PopUpConfirmConfig>, then: () => void) {
  const popup = new PopUpConfirm({ scene: gui, hasOneOption: true, ...config });
  const { CONFIRM, DESTROY } = PopUpConfirm.Events;
  popup.once(CONFIRM, () => popup.once(DESTROY, () => gui.isAlive && then()));
}

function sendToValley(gui: GardenGui, task: 'Pick' | 'Water') {
  const messageText = `${task} the flower in the valley first to continue playing hidden scenes.`;
  offer(gui, { messageText, yesLabel: 'To Valley' }, () => gui.goHome());
}

function lackSuns(gui: GardenGui) {
  const { game } = gui;
  const { requiredPerLevel, baseFillRate } = game.constant.suns;
  const missing = requiredPerLevel - game.resourceManager.getResource('suns')!.value - game.getSunsToCollect();
  if (missing <= 0) {
    const messageText = `You don't have enough  ${SUN} to play a level. Collect the generated ${SUN} to continue.`;
    new PopUpMessage({ scene: gui, characterKey: gui.activeCharacter, messageText });
  } else if (gui.flowerShopPopupOpenedForSession) offerBreak(gui, (missing * baseFillRate) / 1000 + 60);
  else offerShop(gui);
}

function offerShop(gui: GardenGui) {
  const messageText = `You don't have enough ${SUN}, visit the flower shop to plant some flowers to get ${SUN}.`;
  const look = { textYOffset: -10, confirmButtonCustomWidth: 350, yesLabel: 'Open Flower Shop' };
  offer(gui, { ...look, messageText }, () => {
    gui.flowerShopPopupOpenedForSession = true;
    gui.emitter.emit(GlobalEvents.FLOWER_SHOP_REQUESTED);
  });
}

function offerBreak(gui: GardenGui, seconds: number) {
  const { minutes } = TimeFormat.convertTimeShort(seconds);
  const messageText = `You don't have enough ${SUN}, you will have enough suns in ${minutes} minutes. You can take a break to enjoy the garden view while ${SUN} are being generated.`;
  const look = { panelSize: PanelSize.MEDIUM, textYOffset: -10, yesLabel: 'Take Break' };
  offer(gui, { ...look, messageText }, () => gui.takeBreak());
}
