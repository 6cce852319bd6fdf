import Phaser from 'phaser';
import { BaseScene } from '../core/BaseScene';
import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { tremblingOf, unitOf } from '../core/hubOf';
import { LevelMode } from '../core/LevelMode';
import type { FoundItem } from '../hud/flyToLabel';
import type { GuiScene } from '../hud/GuiScene';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { ClickableItem } from './ClickableItem';
import { FlashHintEffect } from './FlashHintEffect';
import { FloatingWords } from './FloatingWords';
import { HintTargets } from './HintTargets';
import type { HiddenSceneConfig, LevelGlobalConfig } from './LevelConfigGetter';
import { nearest } from './levelRules';
import { PictureGuide } from './PictureGuide';
import { PictureView } from './PictureView';
import { Praise } from './Praise';

/** Whoever moves further drags the picture. A sharp screen grants as much as lists do. */
const TAP_DISTANCE = 30;
/** So soon after a find, a tap on its place is one that came twice. */
const ECHO = 400;

/** The picture that the player searches, with all that is hidden in it: drag it, zoom it, tap what you find. */
export class HiddenScene extends BaseScene {
  static readonly KEY = 'HiddenScene';

  readonly emitter: SceneEmitter;
  readonly isSpotTheDifference: boolean;
  readonly isOneItem: boolean;
  readonly isBlackAndWhite: boolean;
  readonly isNormalMode: boolean;
  // The part of the screen in which the picture can be moved.
  readonly x = 0;
  readonly y = 0;
  width = 0;
  height = 0;

  container!: Phaser.GameObjects.Container;
  background!: Phaser.GameObjects.Image;
  scale_modifier = 1;
  stagedItems: ClickableItem[] = [];
  found_items: ClickableItem[] = [];
  sceneIsActive = true;
  /** The player has moved the picture. */
  sceneScrolled = false;

  view!: PictureView;
  guide!: PictureGuide;
  words!: FloatingWords;
  praise!: Praise;
  readonly hints = new HintTargets(this);
  private flash_hint!: FlashHintEffect;

  /** The one that taps at this moment. */
  private finger?: Phaser.Input.Pointer;
  /** Where each finger went down on the picture. */
  private readonly pressedAt = new Map<Phaser.Input.Pointer, { x: number; y: number }>();
  private readonly justFound = new Set<ClickableItem>();
  private shouldReduceTime = false;

  constructor(private readonly settings: LevelGlobalConfig & HiddenSceneConfig) {
    super({ game: settings.game, key: HiddenScene.KEY });
    this.emitter = settings.emitter;
    this.isSpotTheDifference = settings.mode === LevelMode.SPOT_THE_DIFFERENCE.name;
    this.isOneItem = settings.mode === LevelMode.ONE_ITEM.name;
    this.isBlackAndWhite = settings.mode === LevelMode.BLACK_AND_WHITE.name;
    this.isNormalMode = settings.mode === LevelMode.NORMAL.name;
  }

  get gui(): GuiScene | undefined {
    return (this.game.scene.getScene('Gui') as GuiScene | null) ?? undefined;
  }

  get shouldRemoveTimeOnMiss() {
    return this.settings.shouldRemoveTimeOnMiss;
  }

  get scrollableCamera() {
    return this.view.camera;
  }

  get flippedImage() {
    return this.view.flippedImage;
  }

  // ---- opening ----

  create() {
    ({ width: this.width, height: this.height } = this.scale);
    this.container = this.add.container(0, 0).setSize(this.width, this.height);
    this.createBackground();
    this.stageItems();
    this.createGlowParticles();
    this.view = new PictureView(this, this.settings.gui_dimensions_config?.width);
    this.guide = new PictureGuide(this);
    this.setupTapInput();
    this.words = new FloatingWords(this);
    this.praise = new Praise(this);
    this.flash_hint = new FlashHintEffect(this, this.isOneItem ? 1 : 4);
    this.game.flashScene = (count = 1, hasSparks = false, dimsItems = false) =>
      this.emitter.emit(HiddenSceneEvents.FIRE_FLASHHINT, count, hasSparks, dimsItems);
    this.events.once(Phaser.Scenes.Events.DESTROY, () => {
      this.game.flashScene = undefined;
      this.stagedItems = [];
      this.found_items = [];
    });
  }

  private createBackground() {
    this.background = this.add.image(0, 0, this.settings.backgroundTexture);
    this.scale_modifier = this.height / this.background.height;
    this.background.setScale(this.scale_modifier);
    this.container.add(this.background);
  }

  private stageItems() {
    const { background, scale_modifier } = this;
    this.stagedItems = this.settings.items.map(
      item =>
        new ClickableItem({
          scene: this,
          x: (item.x - background.width / 2) * scale_modifier,
          y: (item.y - background.height / 2) * scale_modifier,
          texture: item.itemKey,
          scale_modifier,
          hit_width: item.width,
          hit_height: item.height,
          item_id: item.id,
        }),
    );
    this.container.add(this.stagedItems);
  }

  private createGlowParticles() {
    if (this.isBlackAndWhite) return;
    this.container.add(this.add.sceneGlowParticles(0, 0, this.background).setScrollFactor(1.3));
  }

  // ---- what lies where ----

  staged(id: number) {
    return this.stagedItems.find(item => item.item_id === id);
  }

  itemOnScreen(id: number): FoundItem | undefined {
    const item = this.staged(id);
    return item?.scene && this.view.placeOf(item);
  }

  /** The point of the picture under the finger. */
  pointerInPicture() {
    const finger = this.finger ?? this.input.activePointer;
    return this.view.cameraUnder(finger).getWorldPoint(finger.x, finger.y);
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
    if (Phaser.Math.Distance.BetweenPoints(start, pointer) >= Math.max(TAP_DISTANCE, tremblingOf(this))) return;
    const isThere = (item: ClickableItem) => item.scene && !this.justFound.has(item);
    const hits = this.stagedItems.filter(
      item => isThere(item) && item.checkInteraction(pointer.worldX, pointer.worldY),
    );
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
    const item = this.staged(id);
    if (!item) return;
    this.justFound.add(item);
    this.time.delayedCall(ECHO, () => this.justFound.delete(item));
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

  // ---- the flash hint ----

  fireFlashHint(count = 1, hasSparks = false, dimsItems = false) {
    void this.gui?.flash_hint?.fireHint();
    this.flash_hint.show(count, hasSparks, dimsItems);
    this.hints.blockHintsInput();
  }

  // ---- misses ----

  /** The finger was still on what it has just found. */
  get isEcho(): boolean {
    const { x, y } = this.pointerInPicture();
    return [...this.justFound].some(item => item.liesAt(x, y));
  }

  missLogic() {
    if (this.sceneIsActive || this.shouldRemoveTimeOnMiss) this.praise.resetComplimentCounter();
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
    const { worldView } = this.view.cameraUnder(this.finger ?? this.input.activePointer);
    this.words.say(text, this.pointerInPicture(), worldView, size, shadow);
  }
}
