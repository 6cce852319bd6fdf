import { wait } from '../engine/wait';
import type { GuiScene } from '../hud/GuiScene';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { PopupEvents } from '../ui/popups/PopupEvents';
import { untilGone } from '../ui/popups/popupEnds';
import { VisualExplanationPopup } from '../ui/popups/VisualExplanationPopup';

const PICTURE = 'walkthrough_flower';
const UNTIL_THE_DISPLAY_IS_GONE = 1300;

/** Praises the first watering, and shows how levels, water and flowers belong together. */
export async function explainGrowing(gui: GuiScene) {
  const { playerData, popUpManager } = gui.game;
  playerData.getGlobal().walkthroughPopups.mainMenu.flowerGrowExplanationShown = true;
  playerData.save();
  const isPraised = popUpManager.activePopups.length > 0; // for the whole flower
  if (!isPraised) await praiseWatering(gui);
  showLifeOfFlower(gui);
}

async function praiseWatering(gui: GuiScene) {
  const { game } = gui;
  void gui.hideAllElements(true, gui.counterOf('water'));
  await game.holdWhile('input', gui, () => wait(gui, UNTIL_THE_DISPLAY_IS_GONE));
  gui.visibilityCounter = 0;
  const messageText = game.localization.garden.wateredYourFirstFlower;
  await untilGone(new PopUpMessage({ scene: gui, messageText, hasFireworks: true }));
}

function showLifeOfFlower(gui: GuiScene) {
  const { playLevels, gatherWater, growFlowers } = gui.game.localization.visualExplanations.flowerExplanation;
  const markers = [playLevels, gatherWater, growFlowers].map((text, i) => ({ x: 486 * (i - 1), y: -125, text }));
  const explanation = new VisualExplanationPopup({
    scene: gui,
    visualKey: PICTURE,
    visualY: 57,
    markers,
    shouldAddToManager: true,
  });
  explanation.once(PopupEvents.DESTROY, () => gui.textures.remove(PICTURE));
}
