import Phaser from 'phaser';
import { Button } from '../../ui/buttons/Button';
import { FontFamily } from '../../ui/texts/FontFamily';
import { GardenEvents } from '../GardenEvents';
import type { GardenScene } from '../GardenScene';
import type { GrowPoint } from './GrowPoint';
import { ringDuration } from './potRules';

const RADIUS = 70;
const TEXT = {
  ...{ fontFamily: FontFamily.DEFAULT, fontSize: '40px', color: '#ffffff', align: 'center' },
  ...{ stroke: '#402925', strokeThickness: 8 },
};

/** A green ring closes around the pot while a flower is planted. Planted by hand, it can still be called off. */
export class PlantingRing {
  private readonly drawing: Phaser.GameObjects.Graphics;
  private readonly parts: Phaser.GameObjects.GameObject[];
  private readonly isExplained: boolean;

  constructor(
    private readonly scene: GardenScene,
    private readonly place: GrowPoint,
    byHand: boolean,
  ) {
    this.isExplained = byHand && !this.lessons.unplantTooltipShown;
    this.drawing = scene.add.graphics({ x: place.x, y: place.y });
    this.parts = [this.drawing];
    if (this.isExplained) this.explain();
    if (byHand) this.parts.push(this.createCancelButton());
  }

  private get lessons() {
    return this.scene.game.playerData.getGardenWalkthroughs();
  }

  private explain() {
    const { scene, place } = this;
    const { planting, pressX } = scene.game.localization.garden.unplantTooltip;
    const say = (text: string, down: number) => scene.add.text(place.x, place.y + down, text, TEXT).setOrigin(0.5);
    this.parts.push(say(planting, -130), say(pressX, 130));
    this.lessons.unplantTooltipShown = true;
  }

  private createCancelButton() {
    const { scene, place } = this;
    const buttonCallback = () => this.cancel();
    return new Button({ scene, x: place.x, y: place.y, texture: 'btn_cancel', buttonCallback });
  }

  /** Ends with true when the ring has closed, with false when the player changed their mind. */
  run(): Promise<boolean> {
    const { scene, isExplained } = this;
    return new Promise(resolve => {
      const closeAtOnce = () => counter.complete();
      const end = (isClosed: boolean) => {
        for (const part of this.parts) part.destroy();
        resolve(isClosed);
      };
      const counter = scene.tweens.addCounter({
        from: -90,
        to: 270,
        duration: ringDuration(isExplained, scene.game.plantFlowersInstantly),
        onUpdate: tween => this.draw(tween.getValue() ?? 270),
        onComplete: () => end(true),
        onStop: () => end(false),
      });
      this.stop = () => counter.stop();
      // What was bought is not lost, also when the player puts the phone away and never comes back.
      scene.emitter.once(GardenEvents.Garden.LEAVING, closeAtOnce);
      scene.game.events.once(Phaser.Core.Events.HIDDEN, closeAtOnce);
      this.drawing.once(Phaser.GameObjects.Events.DESTROY, () => {
        scene.emitter.off(GardenEvents.Garden.LEAVING, closeAtOnce);
        scene.game.events.off(Phaser.Core.Events.HIDDEN, closeAtOnce);
      });
    });
  }

  private stop = () => {};

  private cancel() {
    this.stop();
    this.scene.game.tracker.garden.increment('flowerCanceled');
    this.scene.emitter.emit(GardenEvents.Shop.FLOWER_PLANT_CANCELED);
  }

  private draw(degrees: number) {
    const { DEG_TO_RAD } = Phaser.Math;
    this.drawing.clear().lineStyle(27, 0x402925).strokeCircle(0, 0, RADIUS);
    this.drawing.lineStyle(19, 0x00ff00).beginPath();
    this.drawing.arc(0, 0, RADIUS, -90 * DEG_TO_RAD, degrees * DEG_TO_RAD).strokePath();
  }
}
