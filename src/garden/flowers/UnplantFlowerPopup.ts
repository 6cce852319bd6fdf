import { findPicture } from '../../ui/findPicture';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { fitText } from '../../ui/texts/fitText';
import type { GardenFlower } from './GardenFlower';

/** Between the flower on the panel's edge and the pictures. */
const ROOM_FOR_TEXT = 125;

/** Asks whether a flower shall really go, and shows which one. */
export class UnplantFlowerPopup extends PopUpConfirm {
  constructor(private readonly flower: GardenFlower) {
    const { gui, activeCharacter, conversations, game } = flower.scene;
    const { unplantThis } = game.localization.garden;
    super({
      scene: gui,
      characterKey: activeCharacter,
      messageText: `${conversations.unplantFlower()} ${unplantThis.replace('#', flower.label)}`,
    });
  }

  override initialize() {
    super.initialize();
    const { scene, panel, flower } = this;
    fitText(this.descriptionText, ROOM_FOR_TEXT).y = -85;
    const picture = (key: string, x: number, y: number) => scene.add.image(x, y, ...findPicture(scene, key));
    panel.add([picture(flower.key, 120, 68).setScale(0.6), picture('unplant_flower', -70, 76).setScale(0.85)]);
  }
}
