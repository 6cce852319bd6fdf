import type Phaser from 'phaser';
import { GameConstants } from '../../core/GameConstants';
import { unitOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { translate } from '../../core/translate';
import { animate } from '../../engine/animate';
import { FlowerManager } from '../../flower/FlowerManager';
import { GrowingFlower } from '../../flower/GrowingFlower';
import type { ValleyFlower } from '../../flower/ValleyFlower';
import type { GuiScene } from '../../hud/GuiScene';
import { animateResourceToPosition } from '../../ui/flights/animateResourceToPosition';
import { GlobalEvents } from '../../ui/GlobalEvents';
import { SpineScalingContainer } from '../../ui/layout/SpineScalingContainer';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import type { EndHost, EndScene } from './EndScene';

const { canOfWater: CAN, leastGrowth } = GameConstants.valleyFlower;
const FULL_SIZE = 0.5;
const APPEARING = 600;
const LEAVING = 300;
const POUR = 3000;

/** The chapter's water goes to the valley's flower. */
export async function playFinalLevelFlower(end: EndScene) {
  const { scene, gui, hub, corners } = end;
  const record = hub.flowerPackManager.currentFlowerData;
  if (!record || !hub.flowerPackManager.canWaterFlower(record)) return;
  const flower = new FinalFlower(scene, gui, record);
  await flower.appear();
  void gui.hideAllElements(true, gui.water);
  const grown = flower.drink();
  await end.waitForMilliseconds(POUR);
  if (grown) {
    void corners.createSeeGardenButton();
    end.note(hub.localization.levelScene.flowerGrown.replace('#', translate(scene, grown)));
    await end.waitForMilliseconds(POUR);
  }
  await flower.leave();
}

/** The valley's flower comes to the end of a chapter, to drink the chapter's water. */
class FinalFlower {
  private readonly flower: GrowingFlower;
  private readonly ground: Phaser.GameObjects.Image;
  private readonly layer: SpineScalingContainer;

  constructor(
    private readonly scene: EndHost,
    private readonly gui: GuiScene,
    private readonly record: ValleyFlower,
  ) {
    const { flowerPackManager } = scene.game;
    const { width, height } = scene.scale;
    if (flowerPackManager.currentFlowerGrowth < leastGrowth) flowerPackManager.setCurrentFlowerGrowth(leastGrowth);
    this.layer = new SpineScalingContainer(scene);
    const { scalingSpineContainer: container } = this.layer;
    container.setScale(0.85 * unitOf(scene)).setPosition(width / 2, height / 2);
    this.flower = new GrowingFlower({ scene, emitter: scene.emitter, flowerData: record, x: 0, y: 200 });
    this.ground = scene.add.image(0, 200, SpritesheetKey.END_OF_SCENE, 'flower_background').setOrigin(0.5, 0.795);
    this.layer.add([this.ground, this.flower.spine_animation]);
  }

  async appear() {
    const { ground, flower } = this;
    ground.setScale(0);
    flower.scale = 0;
    const motion = { duration: APPEARING, ease: 'Expo.easeOut' };
    await Promise.all([
      animate(this.scene, { targets: ground, scale: 1 / 0.85, ...motion }),
      animate(this.scene, { targets: flower.spine_animation, scale: FULL_SIZE, ...motion }),
    ]);
  }

  /** Takes the water and lets the flower grow. When it is grown up the next one follows, and its name comes back. */
  drink(): string | undefined {
    const { scene, gui, record } = this;
    const { game, emitter } = scene;
    SoundEffects.rain(scene);
    emitter.emit(GlobalEvents.WATER_FLOWER, CAN, true);
    game.resourceManager.updateResource('water', -CAN, { delay: 1 }); // the glass empties while it rains
    game.flowerNeedsToBeWatered = game.flowerNeedsToBePicked = false;
    void animateResourceToPosition({
      scene: gui,
      icon_texture: 'creature_water',
      amount: 30,
      animationStartingObject: gui.water?.icon,
      animationDestinationObject: this.flower.spine_animation,
    });
    if (record.grow < record.maxGrow) return undefined;
    game.tasks.trigger({ grow_flower: 1 });
    void new FlowerManager(scene).setNextFlower();
    return record.name;
  }

  async leave() {
    const { scalingSpineContainer: container } = this.layer;
    await animate(this.scene, { targets: container, scale: 0, alpha: 0, duration: LEAVING, ease: 'Expo.easeOut' });
    this.flower.destroy();
    this.layer.destroy();
  }
}
