import type { GuiScene } from '../hud/GuiScene';
import { PopupEvents } from '../ui/popups/PopupEvents';
import { untilClosing } from '../ui/popups/popupEnds';
import { VisualExplanationPopup } from '../ui/popups/VisualExplanationPopup';

const PICTURE = 'mainMenu_replantLifecycleWalkthrough';

/** When the second flower is picked, the player learns what becomes of flowers. Ends when that was read. */
export async function showReplantExplanation(gui: GuiScene): Promise<void> {
  const { playerData, localization } = gui.game;
  const shown = playerData.getGlobal().walkthroughPopups.mainMenu.flowerPlantingExplanationShown;
  const isDue = shown.once && !shown.twice;
  shown.twice ||= shown.once;
  shown.once = true;
  if (!isDue) return;
  const { pickFlower, plantInGarden, collectPhotos } = localization.visualExplanations.flowerExplanation2;
  const markers = [pickFlower, plantInGarden, collectPhotos].map((text, i) => ({ x: 480 * (i - 1), y: -125, text }));
  const explanation = new VisualExplanationPopup({ scene: gui, visualKey: PICTURE, visualY: 57, markers });
  explanation.once(PopupEvents.DESTROY, () => gui.textures.remove(PICTURE));
  await untilClosing(explanation);
}
