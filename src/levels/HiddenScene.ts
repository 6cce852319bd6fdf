import Phaser from 'phaser';
import { type ComboLevel, HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { unitOf } from '../core/hubOf';
import { FillBar } from '../ui/bars/FillBar';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import type { ClickableItem } from './ClickableItem';
import { CHAIN_WINDOW, FindChain } from './FindChain';
import { FlashHintEffect } from './FlashHintEffect';
import { FloatingWords } from './FloatingWords';
import { HintTargets } from './HintTargets';
import { LevelPicture } from './LevelPicture';
import { nearest } from './levelRules';
import { PictureGuide } from './PictureGuide';

const TAP_DISTANCE = 30;
const COMPLIMENT_SIZE = 60;
const COMPLIMENTS = ['excellent', 'outstanding', 'perfect', 'amazing', 'astonishing'] as const;

/** The picture that the player searches: drag it, zoom it, tap what you find. */
export class HiddenScene extends LevelPicture {
  readonly hints = new HintTargets(this);
  guide!: PictureGuide;
  found_items: ClickableItem[] = [];
  sceneIsActive = true;
  /** The player has moved the picture. */
  sceneScrolled = false;

  private readonly chain = new FindChain();
  private chainTimer?: Phaser.Time.TimerEvent;
  /** Where each finger went down on the picture. */
  private readonly pressedAt = new Map<Phaser.Input.Pointer, { x: number; y: number }>();
  private shouldReduceTime = false;
  private words!: FloatingWords;
  private flash_hint!: FlashHintEffect;

  /** Finds in the running chain; the sound of a find rises with it. */
  get complimentCounter() {
    return this.chain.count;
  }

  override create() {
    super.create();
    this.guide = new PictureGuide(this);
    this.setupTapInput();
    this.words = new FloatingWords(this);
    this.flash_hint = new FlashHintEffect(this, this.isOneItem ? 1 : 4);
    for (const word of COMPLIMENTS) this.words.prepare(this.game.localization.levelScene[word], COMPLIMENT_SIZE);
    this.game.flashScene = (count = 1, hasSparks = false, dimsItems = false) =>
      this.emitter.emit(HiddenSceneEvents.FIRE_FLASHHINT, count, hasSparks, dimsItems);
    this.events.once(Phaser.Scenes.Events.DESTROY, () => {
      this.game.flashScene = undefined;
      this.found_items = [];
    });
  }

  // ---- taps ----

  private setupTapInput() {
    const { POINTER_DOWN, POINTER_UP } = Phaser.Input.Events;
    this.background.setInteractive();
    this.background.on(POINTER_DOWN, (pointer: Phaser.Input.Pointer) => {
      this.pressedAt.set(pointer, { x: pointer.x, y: pointer.y });
    });
    this.background.on(POINTER_UP, (pointer: Phaser.Input.Pointer) => {
      this.finger = pointer; // words and marks appear at the finger that tapped
      this.onBackgroundTap(pointer);
      this.finger = undefined;
      this.pressedAt.delete(pointer);
    });
  }

  onBackgroundTap(pointer: Phaser.Input.Pointer) {
    const start = this.pressedAt.get(pointer);
    if (!start || !this.sceneIsActive || this.scrollableCamera.isPinched) return;
    if (Phaser.Math.Distance.BetweenPoints(start, pointer) >= TAP_DISTANCE) return;
    const hits = this.stagedItems.filter(item => item.scene && item.checkInteraction(pointer.worldX, pointer.worldY));
    const hit = nearest(hits, { x: pointer.worldX, y: pointer.worldY });
    if (hit) hit.interactWith();
    else this.emitter.emit(HiddenSceneEvents.OBJECT_MISSED);
  }

  levelEnded() {
    this.sceneIsActive = false;
  }

  levelResumed() {
    this.sceneIsActive = true;
  }

  // ---- finds ----

  itemFound(id: number, x: number, y: number) {
    if (this.isSpotTheDifference) this.drawCircle(id, x, y);
    else void this.removeFromScene(id);
  }

  async removeFromScene(id: number) {
    const item = this.staged(id);
    if (!item?.scene) return;
    await item.destroyingAnimation();
    item.destroy();
  }

  drawCircle(id: number, x: number, y: number) {
    const item = this.staged(id);
    if (!item) return;
    this.found_items.push(item);
    this.stagedItems = this.stagedItems.filter(other => other !== item);
    const side = Math.max(item.displayWidth, item.displayHeight) + 30 * unitOf(this);
    const circle = this.add.image(x, y, SpritesheetKey.GUI, 'item-circle').setDisplaySize(side, side).setAlpha(0);
    this.tweens.add({ targets: circle, alpha: 1, duration: 600, ease: 'Sine.easeOut' });
  }

  /** Praises quick finds and feeds the combo bar, where there is one. */
  checkForCompliment() {
    const bar = this.gui?.comboBar;
    if (!bar) return;
    const level = this.chain.find();
    this.startComplimentTimer();
    bar.off(FillBar.Events.EMPTY, this.onComboBarEmpty, this).on(FillBar.Events.EMPTY, this.onComboBarEmpty, this);
    if (!level) return;
    this.createTextAtPointerPosition(this.compliment(level), COMPLIMENT_SIZE);
    void bar.addCumulativeValue(1);
    this.emitter.emit(HiddenSceneEvents.COMBO, level);
  }

  /** A chain of finds doesn't wait for ever. */
  startComplimentTimer(delay = CHAIN_WINDOW) {
    this.chainTimer?.remove();
    this.chainTimer = this.time.addEvent({ delay, loop: true, callback: () => this.chain.pause() });
  }

  resetComplimentCounter() {
    this.chain.miss();
    this.chainTimer?.remove();
  }

  private compliment(level: ComboLevel) {
    return this.game.localization.levelScene[COMPLIMENTS[level - 1]!];
  }

  private onComboBarEmpty() {
    this.chain.barIsEmpty();
    this.chainTimer?.remove();
  }

  // ---- the flash hint ----

  fireFlashHint(count = 1, hasSparks = false, dimsItems = false) {
    void this.gui?.flash_hint?.fireHint();
    this.flash_hint.show(count, hasSparks, dimsItems);
    this.hints.blockHintsInput();
  }

  // ---- misses ----

  missLogic() {
    if (this.sceneIsActive || this.shouldRemoveTimeOnMiss) this.resetComplimentCounter();
    this.reduceTimeFromScene(-this.game.constant.reduceSecondsFromScene);
  }

  /** The first miss of a level is only a warning. */
  reduceTimeFromScene(seconds: number) {
    if (!this.shouldRemoveTimeOnMiss) return;
    const { lookOut, secondsLost } = this.game.localization.levelScene;
    if (!this.shouldReduceTime) {
      this.shouldReduceTime = true;
      this.createTextAtPointerPosition(lookOut);
      return;
    }
    this.createTextAtPointerPosition(secondsLost.replace('#', `${seconds}`));
    this.emitter.emit(HiddenSceneEvents.SCENE_TIMER_UPDATE, seconds);
  }

  createTextAtPointerPosition(text = ' ', size?: number, shadow?: string) {
    this.words.say(text, this.pointerInPicture(), this.cameraUnderPointer.worldView, size, shadow);
  }
}
