import Phaser from 'phaser';
import type { HintKind, ItemLocation } from '../core/HiddenSceneEvents';
import type { ClickableItem } from './ClickableItem';
import type { HiddenScene } from './HiddenScene';
import type { LevelItem } from './LevelItem';

/** Shows where something is: moves the picture there for a hint and lets the item shine. */
export class HintTargets {
  constructor(private readonly picture: HiddenScene) {}

  /** Where an item will be on screen after the camera has moved for its hint. */
  getItemLocation(item?: LevelItem): ItemLocation | undefined {
    const staged = item && this.picture.staged(item.id);
    if (!staged?.scene) return undefined;
    const { view, background } = this.picture;
    const { displayWidth, displayHeight } = background;
    const right_distance = this.offsetFor(staged);
    return {
      item_id: staged.item_id,
      pos_X: view.cameraOf(staged).x + displayWidth / 2 + staged.x - right_distance,
      pos_Y: displayHeight / 2 + staged.y,
      right_distance,
    };
  }

  /** So far from the picture's left end: at the item's own end of it, or where the view is, but never without the item. */
  private offsetFor({ x, displayWidth: size }: ClickableItem): number {
    const { background, view, isSpotTheDifference } = this.picture;
    const { camera } = view;
    const bounds = camera.getBounds();
    const most = Math.max(0, bounds.width - camera.width);
    const distance = background.displayWidth / 2 + x;
    const side = isSpotTheDifference ? 1 / 2 : 1 / 3;
    const share = distance / background.displayWidth;
    const wished = share < side ? 0 : share > 1 - side ? most : camera.worldView.x - bounds.x;
    const margin = Math.min(size, camera.width / 2);
    return Phaser.Math.Clamp(Phaser.Math.Clamp(wished, distance + margin - camera.width, distance - margin), 0, most);
  }

  onFireHint(offset: number) {
    for (const camera of this.picture.view.all) camera.positionCamera(offset);
    this.hideHintTarget();
  }

  onFinishHint(id?: number, kind?: HintKind, repeat = 0, withGlowParticles = true, scale = 1) {
    if (id !== undefined) this.showHintTarget(id, repeat, withGlowParticles, scale, kind);
    this.picture.time.delayedCall(kind === 'auto_hint' ? 1000 : 0, this.unlockCamera, undefined, this);
  }

  unlockCamera() {
    for (const camera of this.picture.view.all) camera.unlock();
  }

  showHintTarget(id: number, repeat = 0, withGlowParticles = true, scale = 1, kind?: HintKind) {
    this.picture.staged(id)?.showTarget(repeat, withGlowParticles, scale, kind);
  }

  /** Between two hints the player looks for himself. */
  blockHintsInput(duration = 3000, step = 300) {
    const { gui } = this.picture;
    gui?.flash_hint?.rest(duration, step);
    gui?.hint?.rest(duration + step / 2, step);
  }

  hideHintTarget() {
    for (const item of this.picture.stagedItems) item.hideTarget();
  }
}
