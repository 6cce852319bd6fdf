import Phaser from 'phaser';
import { fadeAway } from '../engine/fadeAway';
import { Tooltip } from '../ui/tooltips/Tooltip';
import { FlowerPreview } from './flowers/FlowerPreview';
import type { GardenFlower } from './flowers/GardenFlower';
import { GardenEvents } from './GardenEvents';
import type { GardenScene } from './GardenScene';

/** What the player or a flower is doing: choosing a pot, or going into it. */
type Step = 'idle' | 'choosing' | 'planting';

const DIMMED = 0.35;
const FADE = 500;
const HINTED_PLACE = 17;
const HINT = {
  delay: 1000,
  distanceOffset: 260,
  pointerDistanceOffset: 180,
  shouldCloseAllPreviousTooltips: true,
};

/** Leads a flower that was bought, or shall move, to the pot that the player chooses. */
export class PlantingFlow {
  private step!: Step;
  private preview?: FlowerPreview;
  private darkness?: Phaser.GameObjects.Rectangle;
  private hint?: Tooltip;

  constructor(private readonly scene: GardenScene) {
    const { Shop, Garden } = GardenEvents;
    this.go('idle');
    scene.emitter
      .on(Shop.FLOWER_PICKED, this.onPicked, this)
      .on(Shop.FLOWER_POSITION_REQUESTED, this.onPlaceChosen, this)
      .on(Shop.FLOWER_PLANT_REQUESTED, this.onConfirmed, this)
      .on(Shop.FLOWER_PLANT_APPROVED, this.onApproved, this)
      .on(Shop.FLOWER_PLANT_CANCELED, this.onCancelled, this)
      .on(Garden.FLOWER_PLANTED, this.onPlanted, this);
  }

  private go(step: Step) {
    this.step = step;
    this.scene.game.inPlantPositionPicking = step === 'choosing';
    this.scene.game.flowerIsBeingPlanted = step === 'planting';
  }

  // ---- choosing a place ----

  private onPicked(key: string) {
    const { scene } = this;
    this.go('choosing');
    this.dim();
    scene.selectedFlowerKey = key;
    scene.selectedGrowPoint = scene.getEmptyPlace()?.growPoint;
    if (scene.selectedGrowPoint) this.preview = new FlowerPreview(scene, key, scene.selectedGrowPoint);
    scene.gui.createPlantingButtons();
    for (const [i, pot] of scene.potObjects.entries()) pot.showPlantingAction(key, i);
    this.explain();
  }

  private explain() {
    const { scene } = this;
    const known = scene.game.playerData.getGardenWalkthroughs();
    const place = [scene.growPoints[HINTED_PLACE], scene.selectedGrowPoint].find(one => one && !one.isOccupied);
    if (known.chooseGrowPointHook || !place) return;
    known.chooseGrowPointHook = true;
    const { choosePlace: messageText } = scene.game.localization.garden.help;
    this.hint = new Tooltip({ scene, xToPointTo: place.x, yToPointTo: place.y, messageText, ...HINT });
    void this.hint.initialize();
    scene.input.once(Phaser.Input.Events.POINTER_DOWN, this.closeHint, this);
  }

  private closeHint() {
    if (this.hint?.scene) void this.hint.hideAndDestroy();
    this.hint = undefined;
  }

  private onPlaceChosen(id: number) {
    const { scene } = this;
    const place = scene.growPoints.find(growPoint => growPoint.id === id);
    if (!place) return;
    scene.selectedGrowPoint = place;
    this.preview?.standAt(place);
    scene.game.playerData.getGardenWalkthroughs().confirmPlantingHook = true;
  }

  private onConfirmed() {
    const { scene } = this;
    const { selectedGrowPoint: place, selectedFlowerKey: key } = scene;
    this.unlightPots();
    if (place && key) void place.parent.plantFlower(place, key, !scene.isRelocatingAFlower);
    const isRefused = this.step === 'choosing'; // else it's on its way already
    if (isRefused) scene.emitter.emit(GardenEvents.Shop.FLOWER_PLANT_CANCELED);
  }

  // ---- planting ----

  private onApproved() {
    const { scene } = this;
    scene.flowerToRelocate?.setVisible(false);
    this.go('planting');
    scene.sortFlowerDisplayDepth();
    this.unlightPots();
    this.undim();
  }

  private onCancelled() {
    const { scene } = this;
    this.go('idle');
    this.unlightPots();
    if (scene.flowerToRelocate) stay(scene.flowerToRelocate);
    scene.flowerToRelocate = undefined;
    this.undim();
  }

  /** First of all who hear of it. */
  private onPlanted() {
    this.go('idle');
    console.log('[GARDEN] - Flower Plant Completed!');
  }

  private unlightPots() {
    for (const [i, pot] of this.scene.potObjects.entries()) pot.removePlantingAction(i);
  }

  // ---- light ----

  private dim() {
    const { add, background, tweens } = this.scene;
    this.undim();
    const { x, y, width, height } = background;
    this.darkness = add.rectangle(x, y, width, height, 0x000000).setAlpha(0);
    tweens.add({ targets: this.darkness, alpha: DIMMED, duration: FADE });
  }

  private undim() {
    const { darkness, scene } = this;
    this.closeHint();
    this.preview?.leave();
    this.darkness = this.preview = scene.selectedGrowPoint = scene.selectedFlowerKey = undefined;
    if (!darkness) return; // a flower of the valley needs no choosing
    scene.tweens.killTweensOf(darkness);
    fadeAway(scene, [darkness], FADE);
  }
}

function stay(flower: GardenFlower) {
  flower.isSelected = false;
  flower.setVisible(true);
  flower.scene.tweens.add({ targets: flower, alpha: 1, duration: 300 });
}
