import Phaser from 'phaser';
import type { HintKind, ItemLocation } from '../core/HiddenSceneEvents';
import type { Scroll } from '../ui/layout/ScrollableCamera';
import type { HiddenScene } from './HiddenScene';
import type { LevelItem } from './LevelItem';

/** Shows where something is: moves the picture there for a hint and lets the item shine. */
export class HintTargets {
  constructor(private readonly picture: HiddenScene) {}

  /** Where an item will be on screen after the camera has moved for its hint, or so far from the picture's left end. */
  getItemLocation(item?: LevelItem, scrollX?: number): ItemLocation | undefined {
    if (!item) return undefined;
    const { picture } = this;
    const staged = picture.staged(item.id);
    if (!staged?.scene) return undefined;
    const { displayWidth, displayHeight } = picture.background;
    const distance = displayWidth / 2 + staged.x;
    const scroll = picture.isSpotTheDifference
      ? { left: staged.x < 0, right: staged.x > 0 }
      : { left: distance < displayWidth / 3, right: distance > (displayWidth * 2) / 3 };
    const offset = scrollX ?? this.offsetAfter(scroll);
    return {
      item_id: item.id,
      pos_X: distance - offset,
      pos_Y: displayHeight / 2 + staged.y,
      scroll,
      right_distance: offset,
    };
  }

  private offsetAfter(scroll: Scroll): number {
    const { scrollableCamera: camera } = this.picture;
    const bounds = camera.getBounds();
    if (scroll.left) return 0;
    if (scroll.right) return Phaser.Math.Clamp(bounds.width - camera.width, 0, 4000);
    const now = camera.scrollX - bounds.x;
    if (camera.zoom <= 1 || now === 0) return now;
    scroll.left = true; // a zoomed view has no place of its own to come back to
    return 0;
  }

  onFireHint(scroll: Scroll) {
    const { view, isSpotTheDifference } = this.picture;
    for (const camera of view.all) camera.positionCamera(scroll, isSpotTheDifference ? 30 : undefined);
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
