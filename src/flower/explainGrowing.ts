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
  const { game } = gui;
  game.playerData.getGlobal().walkthroughPopups.mainMenu.flowerGrowExplanationShown = true;
  game.playerData.save();
  void gui.hideAllElements(true, gui.counterOf('water'));
  await game.holdWhile('input', gui, () => wait(gui, UNTIL_THE_DISPLAY_IS_GONE));
  gui.visibilityCounter = 0;
  const messageText = game.localization.garden.wateredYourFirstFlower;
  await untilGone(new PopUpMessage({ scene: gui, messageText, hasFireworks: true }));
  showLifeOfFlower(gui);
}

function showLifeOfFlower(gui: GuiScene) {
  const { playLevels, gatherWater, growFlowers } = gui.game.localization.visualExplanations.flowerExplanation;
  const markers = [playLevels, gatherWater, growFlowers].map((text, i) => ({ x: 486 * (i - 1), y: -125, text }));
  const explanation = new VisualExplanationPopup({ scene: gui, visualKey: PICTURE, visualY: 57, markers });
  explanation.once(PopupEvents.DESTROY, () => gui.textures.remove(PICTURE));
}
