import type Phaser from 'phaser';
import type { BaseScene } from '../core/BaseScene';
import { findPicture } from '../ui/findPicture';
import { ScalingContainer } from '../ui/layout/ScalingContainer';
import { lowerStars, upperStars } from '../ui/panels/nightSky';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { SwayingPicture } from './SwayingPicture';
import {
  blades,
  type Entrance,
  entrances,
  type Hanging,
  hangingOf,
  type Mover,
  movers,
  type PictureName,
  screenFactors,
  wayHome,
  winds,
  zoom,
} from './valleyLayout';

type Container = Phaser.GameObjects.Container;
type Layer = Phaser.GameObjects.GameObject & Phaser.GameObjects.Components.Transform;

export interface MenuEntranceConfig {
  scene: BaseScene;
  /** What stands on the hills. */
  lowScalingContainer: Container;
  /** What stands in the grass. */
  grassContainer: Container;
  /** What flies over the land. */
  distantScalingContainer: Container;
  /** Where the valley's flower stands, or will stand. */
  flowerContainer: Container;
  /** The sky from which the view comes down. */
  highSky?: Phaser.GameObjects.Image;
  animationStartState?: Entrance;
}

const EASE = 'Cubic.easeInOut';
/** Players may act while the view still draws a little nearer. */
const SETTLING = 1000;

/** Builds the valley's landscape and brings the player home: from the sky down, or straight in. */
export class MenuEntranceAnimation {
  static readonly Start = { HIGH: 'high', LOW: 'low' } as const;

  /** The player has arrived, and may press things. */
  resolvingPromise?: Promise<void>;
  lowSky!: Phaser.GameObjects.Image;
  sceneTree_left!: SwayingPicture;
  sceneTree_right!: SwayingPicture;
  private readonly scene: BaseScene;
  private readonly start: Entrance;
  private layers!: Record<Mover, Layer>;
  private grassBlades!: Layer;
  private grassBladesFront!: Layer;
  private starsContainerBottom?: Container;
  private starsContainerTop?: Container;
  private topScalingContainer?: Container;

  constructor(private readonly config: MenuEntranceConfig) {
    this.scene = config.scene;
    this.start = config.animationStartState ?? MenuEntranceAnimation.Start.HIGH;
  }

  // ---- the landscape ----

  initializeFirstStage() {
    this.buildLandscape();
    if (this.start === 'high') this.buildHighSky();
    this.orderLayers();
    const { from, to } = this.way;
    const poses = this.start === 'high' ? from : to;
    for (const mover of movers) {
      const layer = this.layers[mover];
      const ownScale = mover === 'mountains' || mover === 'valley' ? layer.scale : 1;
      layer.y = poses[mover].y;
      if (mover !== 'lowSky') layer.setScale(ownScale * poses[mover].scale); // the sky fills the screen
    }
    this.starsContainerBottom?.setY(poses.lowSky.y);
  }

  private get way() {
    const { width, height } = this.scene.scale;
    return wayHome(this.start, width, height);
  }

  private buildLandscape() {
    const { width, height } = this.scene.scale;
    const { lowScalingContainer: low, grassContainer: grass, distantScalingContainer: distant } = this.config;
    this.lowSky = this.paint(this.hanging('lowSky'))
      .setPosition(width / 2, 0)
      .setDisplaySize(width, height);
    const mountains = this.paint(this.hanging('mountains')).setX(width / 2);
    const valley = this.paint(this.hanging('valley')).setX(width / 2);
    this.layers = { lowSky: this.lowSky, mountains, valley, distant, low, grass, flower: this.config.flowerContainer };
    if (this.scene.game.isNight) this.starsContainerBottom = lowerStars(this.scene);
    this.sceneTree_left = this.plant('sceneTree_left');
    this.sceneTree_right = this.plant('sceneTree_right');
    low.add([this.paint(this.hanging('hills')), this.sceneTree_left, this.sceneTree_right]);
    grass.addAt(this.paint(this.hanging('frontGrass')), 0); // under whatever stands in the grass
    this.grassBlades = this.plant('grassBlades');
    this.grassBladesFront = this.plant('grassBladesFront');
    grass.add([this.paint(this.hanging('dirt')), this.grassBlades, this.grassBladesFront]);
  }

  private hanging(name: PictureName | 'grassBladesFront') {
    const { width, height } = this.scene.scale;
    return hangingOf(name, width, height);
  }

  private paint({ frame, x, y, scaleX, scaleY, originX, originY }: Hanging) {
    const picture = this.scene.add.image(x, y, ...findPicture(this.scene, [SpritesheetKey.MAIN_MENU, frame]));
    return picture.setScale(scaleX, scaleY).setOrigin(originX, originY);
  }

  private plant(name: keyof typeof winds) {
    const { scene } = this;
    return scene.add.existing(new SwayingPicture(scene, SpritesheetKey.MAIN_MENU, this.hanging(name), winds[name]!));
  }

  /** With the game's name, which was on the screen while everything loaded. */
  private buildHighSky() {
    const { scene } = this;
    const { width, height } = scene.scale;
    if (scene.game.isNight) this.starsContainerTop = upperStars(scene);
    const title = scene.add.image(0, -90, ...findPicture(scene, 'verdaluneSplash')).setScale(1.1);
    this.topScalingContainer = new ScalingContainer(scene, width / 2, height / 2, [title]);
  }

  private orderLayers() {
    const { lowSky, mountains, valley, distant, low, grass, flower } = this.layers;
    const { starsContainerTop, starsContainerBottom, topScalingContainer } = this;
    const skies = [this.config.highSky, starsContainerTop, topScalingContainer, lowSky, starsContainerBottom];
    for (const layer of [...skies, mountains, valley, distant, low, grass, flower])
      if (layer) this.scene.children.bringToTop(layer);
  }

  // ---- the way home ----

  initializeSecondStageStage() {
    const { zoomDelay, zoom: duration } = entrances[this.start];
    if (this.start === 'high') this.comeDown();
    this.scene.time.delayedCall(zoomDelay, () => this.drawNear(duration));
    this.resolvingPromise = new Promise(resolve => {
      this.scene.time.delayedCall(zoomDelay + duration - SETTLING, resolve);
    });
  }

  private comeDown() {
    const { slide, title } = entrances.high;
    const { height } = this.scene.scale;
    const { to } = this.way;
    this.move(this.topScalingContainer, { y: -height, alpha: 0, duration: title, ease: 'Cubic.easeIn' }, true);
    this.move(this.config.highSky, { y: 0, duration: slide }, true);
    this.move(this.starsContainerTop, { y: -height, duration: slide }, true);
    this.move(this.starsContainerBottom, { y: to.lowSky.y, duration: slide });
    for (const mover of movers) this.move(this.layers[mover], { y: to[mover].y, duration: slide });
  }

  private drawNear(duration: number) {
    const { width, height } = this.scene.scale;
    const unit = (screenFactors(width, height).size * 1080) / height;
    const nearer = (by: number) => ({ scaleX: `*=${by}`, scaleY: `*=${by}`, duration });
    for (const mover of movers) if (zoom[mover] !== 1) this.move(this.layers[mover], nearer(zoom[mover]));
    this.move(this.grassBlades, { ...nearer(blades.grown), y: `+=${blades.sinks * unit}` });
    this.move(this.grassBladesFront, { ...nearer(blades.frontGrown), y: `+=${blades.frontSinks * unit}` });
  }

  private move(targets: Layer | undefined, motion: object, isLeaving = false) {
    if (!targets) return;
    const onComplete = () => isLeaving && targets.destroy();
    this.scene.tweens.add({ targets, ease: EASE, ...motion, onComplete });
  }
}
