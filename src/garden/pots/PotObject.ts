import type { GardenRegion } from '../../content/ContentTypes';
import { LIGHT } from '../../engine/lightTint';
import { Button } from '../../ui/buttons/Button';
import type { ScalingContainer } from '../../ui/layout/ScalingContainer';
import { GardenFlower } from '../flowers/GardenFlower';
import { type GardenEmitter, GardenEvents } from '../GardenEvents';
import type { GardenScene } from '../GardenScene';
import { sizeInPot } from '../readGardenScript';
import { GrowPoint } from './GrowPoint';
import { Planting } from './Planting';
import { screenCorrection, stripAt } from './potRules';

interface PotConfig {
  scene: GardenScene;
  emitter: GardenEmitter;
  /** Marked places of the garden's pots, by label. */
  allJsonObjects: Record<string, GardenRegion>;
  /** The pot's number. */
  iteratorLabel: number;
  scalingContainer?: ScalingContainer;
  defaultFlowerSize: number;
}

/** What makes a flower of the garden: from the save, or new. */
export interface FlowerToStand {
  growPoint: GrowPoint;
  id: number;
  flowerPackId: number;
  /** Creature key. */
  key: string;
  scaleX: number | string;
  scaleY: number | string;
  unique: boolean;
  category?: number;
  shop_bought: boolean;
  timeFirstPlanted: number;
  timeLastTended: number;
  timeLastChecked: number;
}

/** A tap reaches over the pot to the flowers that grow out of it. */
const REACH = 2.2;

/** A pot, with the places in it where flowers can stand. */
export class PotObject {
  readonly id: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly grow_points: GrowPoint[] = [];
  private readonly scene: GardenScene;
  private readonly emitter: GardenEmitter;

  constructor({ scene, emitter, allJsonObjects: places, iteratorLabel, defaultFlowerSize }: PotConfig) {
    const picture = scene.background ?? { width: 0, height: 0 };
    const { x, y, width, height, label } = places[iteratorLabel]!;
    this.scene = scene;
    this.emitter = emitter;
    this.id = label;
    this.x = x - picture.width / 2;
    this.y = -(y + height) - picture.height / 2;
    this.width = width;
    this.height = height * REACH;
    const flowerSize = sizeInPot(places, iteratorLabel) ?? defaultFlowerSize;
    for (let k = 1, place: GardenRegion | undefined; (place = places[`${label}_grow_point${k}`]); k++)
      this.grow_points.push(
        new GrowPoint({ ...place, scene, flowerSize, parent: this, id: scene.growPointIdIterator++ }),
      );
  }

  // ---- taps: the point is shifted by half the pot's size ----

  contains(x: number, y: number): boolean {
    return x >= this.x && x <= this.x + this.width && y >= this.y && y <= this.y + this.height;
  }

  interactWith(x: number, y: number) {
    const growPoint = this.contains(x, y) && this.grow_points[stripAt(x - this.x, this.width, this.grow_points.length)];
    if (!growPoint) return;
    const { emitter, scene } = this;
    if (growPoint.hasTendingTask)
      emitter.emit(GardenEvents.TendGarden.CALL_TENDING_TASK, scene.growPoints.indexOf(growPoint));
    else if (growPoint.child) growPoint.child.select();
    else emitter.emit(GardenEvents.Garden.FLOWER_DESELECTED);
  }

  // ---- where a flower could go ----

  /** Every free place lights up and can be tapped, one pot after the other. */
  showPlantingAction(_key: string, potIndex = 0) {
    const { scene } = this;
    for (const growPoint of this.grow_points.filter(({ isOccupied }) => !isOccupied)) {
      const { x, y, id } = growPoint;
      const buttonCallback = () => this.emitGrowPointId(id);
      const button = new Button({ scene, x, y, texture: 'glow_light', scale: 1.2, buttonCallback });
      button.button_body.setTint(0x776633).setTintMode(LIGHT);
      growPoint.btn_plant = button.setScale(0).setAlpha(0);
      const show = { scale: button.startingScale, alpha: 1, duration: 500, ease: 'Back.easeOut' };
      growPoint.showActionTween = scene.tweens.add({ targets: button, ...show, delay: 5 * potIndex });
    }
  }

  removePlantingAction(potIndex = 0) {
    for (const growPoint of this.grow_points) {
      const { btn_plant: button } = growPoint;
      growPoint.showActionTween?.stop();
      growPoint.btn_plant = undefined;
      if (!button?.scene) continue;
      button.disable();
      const hide = { scale: 0, alpha: 0, duration: 350, ease: 'Back.easeIn', delay: 5 * potIndex };
      this.scene.tweens.add({ targets: button, ...hide, onComplete: () => button.destroy() });
    }
  }

  emitGrowPointId(id: number) {
    this.emitter.emit(GardenEvents.Shop.FLOWER_POSITION_REQUESTED, id);
  }

  // ---- flowers ----

  /** Ends with the flower, or without one when it was refused or called off. */
  plantFlower(growPoint: GrowPoint | undefined, key: string, byHand: boolean): Promise<GardenFlower | undefined> {
    return growPoint ? new Planting(this.scene, this, growPoint, key, byHand).run() : Promise.resolve(undefined);
  }

  createExistingFlower({ key, scaleX, scaleY, category = 0, ...record }: FlowerToStand): GardenFlower {
    const { scene, emitter } = this;
    const [x, y] = [scaleX, scaleY].map(scale => Number(Number(scale).toFixed(3))) as [number, number];
    const correction = screenCorrection(scene.scale);
    const speed = 0.025 + Math.random() / 40;
    const size = { scaleX: x * correction, scaleY: y * correction };
    const flower = new GardenFlower({ ...record, scene, emitter, texture: key, category, speed, ...size });
    return Object.assign(flower, { scaleXToSave: x, scaleYToSave: y });
  }
}
