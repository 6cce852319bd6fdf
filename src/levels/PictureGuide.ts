import Phaser from 'phaser';
import { HandPointer } from '../ui/HandPointer';
import type { Side } from '../ui/layout/ScrollableCamera';
import type { HiddenScene } from './HiddenScene';

const { POINTER_DOWN, POINTER_UP } = Phaser.Input.Events;
const SEARCH_TIME = 3000;
const FIRST_HELP = 5000;
const HELP = 7000;
/** Each time the hand waits so much longer. */
const PATIENCE = 1.4;
/** Of the items that are wanted. */
const LOOKED_AT = 4;

/** Takes a player on who doesn't get further: drifts to where the wanted things are, or shows how to move the picture. */
export class PictureGuide {
  private drift?: Phaser.Time.TimerEvent;
  private help?: Phaser.Time.TimerEvent;
  private helpDelay = HELP;

  constructor(private readonly scene: HiddenScene) {
    if (scene.isSpotTheDifference) this.awaitTouches();
    else if (this.canDrift) for (const item of scene.stagedItems) item.once('destroy', () => this.driftLater());
  }

  // ---- the drift ----

  /** Very wide screens show the whole picture. */
  private get canDrift() {
    const { scene } = this;
    return !scene.isOneItem && scene.scale.baseSize.aspectRatio <= 2;
  }

  private driftLater() {
    const { scene } = this;
    if (!scene.isAlive) return;
    scene.scrollableCamera.stopAutoScroll();
    this.drift?.remove();
    this.drift = scene.time.delayedCall(SEARCH_TIME, () => this.startDrift());
  }

  private startDrift() {
    const { background, scrollableCamera } = this.scene;
    const side = this.findSide();
    if (side) {
      scrollableCamera.startAutoScroll(side);
      background.once(POINTER_DOWN, () => scrollableCamera.stopAutoScroll());
    }
    background.once(POINTER_UP, () => this.driftLater());
  }

  /** Where the wanted items lie, when the player sees none of them. */
  private findSide(): Side | undefined {
    const { stagedItems, scrollableCamera } = this.scene;
    const { worldView } = scrollableCamera;
    const wanted = stagedItems.filter(item => item.scene && item.visible).slice(0, LOOKED_AT);
    const last = wanted.at(-1);
    if (!last || wanted.some(({ x, y }) => worldView.contains(x, y))) return undefined;
    return last.x < worldView.left ? 'left' : 'right';
  }

  // ---- the hand ----

  private awaitTouches() {
    const { scene } = this;
    this.helpLater(FIRST_HELP);
    scene.input.on(POINTER_DOWN, () => this.help?.remove());
    scene.input.on(POINTER_UP, () => this.helpLater());
  }

  private helpLater(extra = 0) {
    this.help?.remove();
    this.help = this.scene.time.delayedCall(extra + this.helpDelay, () => this.showHelp());
  }

  private get isDisturbed() {
    const { game, input, gui } = this.scene;
    const isBusy = input.activePointer.isDown || !game.input.enabled || game.inPopUp || game.hook_blocker;
    return isBusy || Boolean(gui?.possibleScreenBlocker());
  }

  private showHelp() {
    const { gui, game } = this.scene;
    if (this.isDisturbed) return this.helpLater();
    this.helpDelay *= PATIENCE;
    if (!gui) return;
    const { width, height } = gui.scale;
    new HandPointer({
      scene: gui,
      x: width / 1.5,
      y: height / 2,
      tweenX: width / 3,
      tweenY: height / 2,
      animation: HandPointer.Animation.DRAGGING_LEFT_RIGHT,
      duration: 2000,
      glowColor: 0x553300,
      scale: 2.35 / game.responsiveValue,
    });
  }
}
