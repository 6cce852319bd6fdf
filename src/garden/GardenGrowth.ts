import { SoundEffects } from '../core/sound/SoundEffects';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { isConfirmed } from '../ui/popups/popupEnds';
import { GardenEvents } from './GardenEvents';
import type { GardenScene } from './GardenScene';
import { addGarden, hasMostGardens } from './newGarden';

/** What a full garden brings: praise, a badge, and the gate to the next one. */
export class GardenGrowth {
  constructor(private readonly scene: GardenScene) {}

  private get speaker() {
    const { gui, activeCharacter } = this.scene;
    return { scene: gui, characterKey: activeCharacter };
  }

  private get texts() {
    return this.scene.game.localization.garden.gardens;
  }

  checkIfCompleted() {
    const { scene } = this;
    const { selectedGarden, savedFlowers, growPoints, game, gui, conversations } = scene;
    if (selectedGarden.firstTimeCompleted || growPoints.length !== savedFlowers.length) return;
    selectedGarden.firstTimeCompleted = true;
    game.playerData.save();
    SoundEffects.onClaim(scene);
    new PopUpMessage({ ...this.speaker, messageText: conversations.completelyPlanted() });
    gui.badgeManager.check();
  }

  checkToAddNewGarden() {
    const { gardenManager, gardenData, additionalConfig, game, gui } = this.scene;
    if (gardenManager.getLastGarden().hasUnlockedAnotherGarden || !gardenManager.checkIfAllGardensAreFull()) return;
    if (hasMostGardens(gardenData)) {
      new PopUpMessage({ ...this.speaker, messageText: this.texts.allUnlocked });
      return;
    }
    const { id } = addGarden(gardenData, additionalConfig.length);
    console.log('[GARDEN] - A new garden has been added to player config', id);
    game.playerData.save();
    gui.checkToCreateGardenChangeButtons();
    void this.offerVisit(id);
  }

  private async offerVisit(id: number) {
    const { emitter, game } = this.scene;
    const offer = new PopUpConfirm({
      ...this.speaker,
      messageText: this.texts.newUnlocked,
      hasOneOption: true,
      confirmButtonCustomWidth: 360,
      yesLabel: this.texts.visitNew,
    });
    if (await isConfirmed(offer)) emitter.emit(GardenEvents.Garden.CHANGE_GARDEN, id - game.gardenIterator);
  }
}
