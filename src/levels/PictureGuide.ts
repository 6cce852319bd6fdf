import Phaser from 'phaser';
import { HandPointer } from '../ui/HandPointer';
import type { Side } from '../ui/layout/ScrollableCamera';
import type { ClickableItem } from './ClickableItem';
import type { HiddenScene } from './HiddenScene';

const { POINTER_DOWN, POINTER_UP } = Phaser.Input.Events;
const SEARCH_TIME = 3000;
const FIRST_HELP = 5000;
/** Each time the hand waits so much longer. */
const PATIENCE = 1.4;

/** Takes a player on who doesn't get further: drifts to where the wanted things are, or shows how to move the picture. */
export class PictureGuide {
  handhelp_delay = 7000;
  private autoscroll_timeout?: Phaser.Time.TimerEvent;
  private handhelp_timeout?: Phaser.Time.TimerEvent;

  constructor(private readonly picture: HiddenScene) {
    this.setItemsScrollEvents();
    if (picture.isSpotTheDifference) this.awaitTouches();
  }

  // ---- the drift ----

  /** Very wide screens show the whole picture. */
  get no_auto_scroll(): boolean {
    const { isSpotTheDifference, isOneItem, stagedItems, scale } = this.picture;
    return isSpotTheDifference || isOneItem || !stagedItems.length || scale.baseSize.aspectRatio > 2;
  }

  setItemsScrollEvents() {
    if (this.no_auto_scroll) return;
    for (const item of this.picture.stagedItems) item.once('destroy', () => this.resetAutoScroll());
  }

  /** The player searches for a while first. */
  resetAutoScroll() {
    if (!this.picture.isAlive) return;
    for (const camera of this.picture.view.all) camera.stopAutoScroll();
    this.autoscroll_timeout?.remove();
    if (this.no_auto_scroll) return;
    this.autoscroll_timeout = this.picture.time.delayedCall(SEARCH_TIME, () => {
      if (!this.picture.input.activePointer.isDown) this.scrollCamera(this.chekForVisualItems());
      this.picture.background.once(POINTER_UP, () => this.resetAutoScroll());
    });
  }

  scrollCamera(direction?: Side) {
    if (!direction) return;
    for (const camera of this.picture.view.all) {
      camera.startAutoScroll(direction);
      this.picture.background.once(POINTER_DOWN, () => camera.stopAutoScroll());
    }
  }

  /** Where the wanted items lie, when the player sees none of them. */
  chekForVisualItems(): Side | undefined {
    const { worldView } = this.picture.scrollableCamera;
    const wanted = this.getFirstRequiredItems();
    const last = wanted.at(-1);
    if (!last || wanted.some(({ x, y }) => worldView.contains(x, y))) return undefined;
    return last.x < worldView.left ? 'left' : 'right';
  }

  getFirstRequiredItems(count = 4): ClickableItem[] {
    return this.picture.stagedItems.filter(item => item.scene && item.visible).slice(0, count);
  }

  // ---- the hand ----

  private awaitTouches() {
    this.resetHandHelpTimeot(FIRST_HELP);
    this.picture.input.on(POINTER_DOWN, this.destroyHandHelpTimeout, this);
    this.picture.input.on(POINTER_UP, () => this.resetHandHelpTimeot());
  }

  resetHandHelpTimeot(extra = 0) {
    this.destroyHandHelpTimeout();
    this.handhelp_timeout = this.picture.time.delayedCall(extra + this.handhelp_delay, () => {
      if (this.possibleScreenBlocker()) return this.resetHandHelpTimeot();
      this.handhelp_delay *= PATIENCE;
      this.showHandHelp();
    });
  }

  destroyHandHelpTimeout() {
    this.handhelp_timeout?.remove();
  }

  /** The player is busy with something else. */
  possibleScreenBlocker(): boolean {
    const { game, input, gui } = this.picture;
    if (input.activePointer.isDown || game.hook_blocker) return true;
    return Boolean(gui?.visibilityCounter || gui?.possibleScreenBlocker());
  }

  showHandHelp() {
    const { gui } = this.picture;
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
      scale: 2.35,
    });
  }
}
