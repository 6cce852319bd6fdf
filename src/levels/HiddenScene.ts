import Phaser from 'phaser';
import { GameScene } from '../core/GameScene';
import { type ComboLevel, HiddenSceneEvents, type HintKind, type ItemLocation } from '../core/HiddenSceneEvents';
import { LevelMode } from '../core/LevelMode';
import type { FoundItem } from '../hud/flyToLabel';
import type { GuiScene } from '../hud/GuiScene';
import { FillBar } from '../ui/bars/FillBar';
import { type Scroll, ScrollableCamera, type ScrollableCameraConfig } from '../ui/layout/ScrollableCamera';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { ClickableItem } from './ClickableItem';
import { CHAIN_WINDOW, FindChain } from './FindChain';
import { FloatingWords } from './FloatingWords';
import type { HiddenSceneConfig, LevelGlobalConfig } from './LevelConfigGetter';
import type { LevelItem } from './LevelItem';
import { nearest } from './levelRules';

type HiddenSceneSettings = LevelGlobalConfig & HiddenSceneConfig;

const TAP_DISTANCE = 30;
const COMPLIMENT_SIZE = 60;
const COMPLIMENTS = ['excellent', 'outstanding', 'perfect', 'amazing', 'astonishing'] as const;

/** The picture that the player searches: drag it, zoom it, tap what you find. */
export class HiddenScene extends GameScene {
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
  flippedImage?: Phaser.GameObjects.Image;
  stagedItems: ClickableItem[] = [];
  found_items: ClickableItem[] = [];
  scrollableCamera!: ScrollableCamera;
  secondCamera?: ScrollableCamera;
  particles?: Phaser.GameObjects.Particles.ParticleEmitter;
  scale_modifier = 1;
  sceneIsActive = true;
  sceneScrolled = false;

  private readonly chain = new FindChain();
  private chainTimer?: Phaser.Time.TimerEvent;
  private pressedAt?: { x: number; y: number };
  /** Two fingers were down during this gesture: until all are up, nothing is a tap. */
  private isPinch = false;
  private shouldReduceTime = false;
  private words!: FloatingWords;

  constructor(private readonly settings: HiddenSceneSettings) {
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

  get hasMirroredChunk() {
    return this.flippedImage !== undefined;
  }

  get shouldRemoveTimeOnMiss() {
    return this.settings.shouldRemoveTimeOnMiss;
  }

  /** Finds in the running chain; the sound of a find rises with it. */
  get complimentCounter() {
    return this.chain.count;
  }

  create() {
    ({ width: this.width, height: this.height } = this.scale);
    this.container = this.add.container(0, 0).setSize(this.width, this.height);
    this.createBackground();
    this.setupTapInput();
    this.stageItems();
    this.createGlowParticles();
    this.createMirroredChunk();
    this.words = new FloatingWords(this);
    for (const word of COMPLIMENTS) this.words.prepare(this.game.localization.levelScene[word], COMPLIMENT_SIZE);
    this.createCameras();
    this.events.once(Phaser.Scenes.Events.DESTROY, () => {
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
    const { width, height } = this.background;
    this.stagedItems = this.settings.items.map(
      item =>
        new ClickableItem({
          scene: this,
          x: (item.x - width / 2) * this.scale_modifier,
          y: (item.y - height / 2) * this.scale_modifier,
          texture: item.itemKey,
          scale_modifier: this.scale_modifier,
          hit_width: item.width,
          hit_height: item.height,
          item_id: item.id,
        }),
    );
    this.container.add(this.stagedItems);
  }

  private createGlowParticles() {
    if (this.isBlackAndWhite) return;
    this.particles = this.add.sceneGlowParticles(0, 0, this.background).setScrollFactor(1.3);
    this.container.add(this.particles);
  }

  // ---- the picture's edges ----

  private get stripWidth() {
    return this.settings.gui_dimensions_config?.width ?? 0;
  }

  private get playWidth() {
    return this.isSpotTheDifference ? this.width : this.width - this.stripWidth;
  }

  /** What a wide screen shows beyond the picture; never between two pictures that are compared. */
  private get gap() {
    return this.isSpotTheDifference ? 0 : Math.max(0, this.playWidth - this.background.displayWidth);
  }

  /** On wide screens the picture goes on as its own mirror image. */
  private createMirroredChunk() {
    if (!this.gap) return;
    const { background, scale_modifier: scale } = this;
    const columns = Math.min(background.width, Math.ceil(this.gap / scale) + 1);
    this.flippedImage = this.add
      .image(background.x + background.displayWidth, 0, background.texture.key)
      .setScale(-scale, scale)
      .setCrop(background.width - columns, 0, columns, background.height);
    this.container.addAt(this.flippedImage, 0);
  }

  private createCameras() {
    const { displayWidth, displayHeight } = this.background;
    const half = this.width / 2;
    const spacing = (12 * this.height) / 1080;
    const config: ScrollableCameraConfig & { scene: Phaser.Scene } = {
      scene: this,
      customBounds: new Phaser.Geom.Rectangle(
        -displayWidth / 2,
        -displayHeight / 2,
        displayWidth + this.gap,
        displayHeight,
      ),
      width: this.isSpotTheDifference ? half - spacing : this.playWidth,
      minZoom: this.height / displayHeight,
      maxZoom: 2,
      hasMirroredChunk: this.hasMirroredChunk,
    };
    this.scrollableCamera = ScrollableCamera.replaceMainCamera(config);
    if (!this.isSpotTheDifference) return;
    this.secondCamera = new ScrollableCamera({ ...config, x: half + spacing });
    this.cameras.addExisting(this.secondCamera);
    this.splitItemsBetweenCameras();
  }

  /** Each item shows in one of the two pictures only. */
  private splitItemsBetweenCameras() {
    this.scrollableCamera.ignore(this.stagedItems.filter((_item, i) => i % 2 === 0));
    this.secondCamera?.ignore(this.stagedItems.filter((_item, i) => i % 2 === 1));
  }

  private get allCameras() {
    return [this.scrollableCamera, this.secondCamera].filter(camera => camera !== undefined);
  }

  // ---- taps ----

  private setupTapInput() {
    const { POINTER_DOWN, POINTER_UP } = Phaser.Input.Events;
    this.background.setInteractive();
    this.background.on(POINTER_DOWN, ({ x, y }: Phaser.Input.Pointer) => {
      this.pressedAt = { x, y };
    });
    this.background.on(POINTER_UP, (pointer: Phaser.Input.Pointer) => {
      this.onBackgroundTap(pointer);
      this.pressedAt = undefined;
    });
    this.input.on(POINTER_DOWN, ({ event }: Phaser.Input.Pointer) => {
      this.isPinch = 'touches' in event && event.touches.length > 1; // the engine forgets fingers that stay down
    });
  }

  onBackgroundTap(pointer: Phaser.Input.Pointer) {
    if (!this.pressedAt || !this.sceneIsActive || this.isPinch) return;
    if (Phaser.Math.Distance.BetweenPoints(this.pressedAt, pointer) >= TAP_DISTANCE) return;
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

  private staged(id: number) {
    return this.stagedItems.find(item => item.item_id === id);
  }

  /** Where and how large the player sees an item, or would see it if the screen were larger. */
  itemOnScreen(id: number): FoundItem | undefined {
    const item = this.staged(id);
    if (!item?.scene) return undefined;
    const camera = this.allCameras.find(({ id }) => !(item.cameraFilter & id)) ?? this.scrollableCamera;
    const { x, y, worldView, zoom } = camera;
    return {
      x: x + (item.x - worldView.x) * zoom,
      y: y + (item.y - worldView.y) * zoom,
      width: item.displayWidth * zoom,
      height: item.displayHeight * zoom,
    };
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
    const side = Math.max(item.displayWidth, item.displayHeight) + (30 * this.height) / 1080;
    const circle = this.add.image(x, y, SpritesheetKey.GUI, 'item-circle').setDisplaySize(side, side).setAlpha(0);
    this.tweens.add({ targets: circle, alpha: 1, duration: 600, ease: 'Sine.easeOut' });
  }

  /** Praises quick finds and feeds the combo bar, where there is one. */
  checkForCompliment() {
    const bar = this.gui?.comboBar;
    if (!bar) return;
    const level = this.chain.find();
    this.chainTimer?.remove();
    this.chainTimer = this.time.addEvent({ delay: CHAIN_WINDOW, loop: true, callback: () => this.chain.pause() });
    bar.off(FillBar.Events.EMPTY, this.onComboBarEmpty, this).on(FillBar.Events.EMPTY, this.onComboBarEmpty, this);
    if (!level) return;
    this.createTextAtPointerPosition(this.compliment(level), COMPLIMENT_SIZE);
    bar.addCumulativeValue(1);
    this.emitter.emit(HiddenSceneEvents.COMBO, level);
  }

  private compliment(level: ComboLevel) {
    return this.game.localization.levelScene[COMPLIMENTS[level - 1]!];
  }

  private onComboBarEmpty() {
    this.chain.barIsEmpty();
    this.chainTimer?.remove();
  }

  // ---- misses ----

  missLogic() {
    if (this.sceneIsActive || this.shouldRemoveTimeOnMiss) {
      this.chain.miss();
      this.chainTimer?.remove();
    }
    this.reduceTimeFromScene(-this.game.constant.reduceSecondsFromScene);
  }

  /** The first miss of a level is only a warning. */
  reduceTimeFromScene(seconds: number) {
    if (!this.shouldRemoveTimeOnMiss) return;
    if (!this.shouldReduceTime) {
      this.shouldReduceTime = true;
      this.createTextAtPointerPosition(this.game.localization.levelScene.lookOut);
      return;
    }
    this.createTextAtPointerPosition(`${seconds} sec`);
    this.emitter.emit(HiddenSceneEvents.SCENE_TIMER_UPDATE, seconds);
  }

  createTextAtPointerPosition(text = ' ', size?: number, shadow?: string) {
    this.words.say(text, this.pointerInPicture(), this.cameraUnderPointer.worldView, size, shadow);
  }

  /** The point of the picture under the finger. */
  pointerInPicture() {
    const { x, y } = this.input.activePointer;
    return this.cameraUnderPointer.getWorldPoint(x, y);
  }

  private get cameraUnderPointer() {
    const { activePointer } = this.input;
    const isUnder = ({ x, width }: ScrollableCamera) => activePointer.x >= x && activePointer.x < x + width;
    return this.allCameras.find(isUnder) ?? this.scrollableCamera;
  }

  // ---- hints ----

  /** Where an item will be on screen after the camera has moved for its hint. */
  getItemLocation(item?: LevelItem): ItemLocation | undefined {
    if (!item) return undefined;
    const staged = this.staged(item.id);
    if (!staged?.scene) return undefined;
    const { displayWidth, displayHeight } = this.background;
    const distance = displayWidth / 2 + staged.x;
    const scroll = this.isSpotTheDifference
      ? { left: staged.x < 0, right: staged.x > 0 }
      : { left: distance < displayWidth / 3, right: distance > (displayWidth * 2) / 3 };
    const offset = this.offsetAfter(scroll);
    return {
      item_id: item.id,
      pos_X: distance - offset,
      pos_Y: displayHeight / 2 + staged.y,
      scroll,
      right_distance: offset,
    };
  }

  private offsetAfter(scroll: Scroll): number {
    const { scrollableCamera: camera } = this;
    const bounds = camera.getBounds();
    if (scroll.left) return 0;
    if (scroll.right) return Phaser.Math.Clamp(bounds.width - camera.width, 0, 4000);
    const now = camera.scrollX - bounds.x;
    if (camera.zoom <= 1 || now === 0) return now;
    scroll.left = true; // a zoomed view has no place of its own to come back to
    return 0;
  }

  onFireHint(scroll: Scroll) {
    for (const camera of this.allCameras) camera.positionCamera(scroll, this.isSpotTheDifference ? 30 : undefined);
    this.hideHintTarget();
  }

  onFinishHint(id?: number, kind?: HintKind) {
    if (id !== undefined) this.staged(id)?.showTarget(0, true, 1, kind);
    this.time.delayedCall(kind === 'auto_hint' ? 1000 : 0, () => {
      for (const camera of this.allCameras) camera.unlock();
    });
  }

  hideHintTarget() {
    for (const item of this.stagedItems) item.hideTarget();
  }
}
