/*
 * Shows a capsule with words, buttons and a pointer beside a target, and takes it away again. The
 * constructor reads the options and normally enters the manager's queue; `initialize` then builds
 * the parts, folds them up, places them and plays the unfolding. The order of building matters:
 * the text gives the capsule its size, and that size gives the buttons and the capsule their
 * places. Sizes inside the container are design pixels, while targets and the container's own
 * position are in world units, with `viewScale` between the two. `hideAndDestroy` plays the
 * farewell and ends in `destroy`, which also works alone and at any moment, so the animations look
 * at `isActive` again between their steps.
 */
import Phaser from 'phaser';
import { Hub } from '../../core/Hub';
import { hubOf } from '../../core/hubOf';
import { animate } from '../../engine/animate';
import { isAlive } from '../../engine/isAlive';
import { LIGHT } from '../../engine/lightTint';
import type { Game } from '../../Game';
import { Button } from '../buttons/Button';
import type { ButtonColor } from '../buttons/ButtonColor';
import { findPicture } from '../findPicture';
import { HandPointer } from '../HandPointer';
import { type Direction, type Placed, ScreenQuadrant } from '../layout/ScreenQuadrant';
import { BlueprintNineslice } from '../panels/BlueprintNineslice';
import { NinesliceBlueprint } from '../panels/NinesliceBlueprint';
import type { SceneEmitter } from '../SceneEmitter';
import { evenOut } from '../texts/evenOut';
import { FontFamily } from '../texts/FontFamily';
import { VerdaText } from '../texts/VerdaText';
import { spotlight } from './spotlight';
import { PointerType, type TooltipConfig } from './TooltipConfig';
import type { TooltipManager } from './TooltipManager';
import { arrowPlace, capsuleOffset, capsuleSize, type Size } from './tooltipPlacement';

const Events = {
  /** It has gone through its whole farewell, whoever started it. */
  CLOSED_BY_PLAYER: 'closed-by-player',
  /** Its parts exist; it is about to appear. */
  INITIALIZED: 'initialized',
} as const;

type Label = VerdaText | Phaser.GameObjects.Text;
type Pointer = Phaser.GameObjects.Image;
type Change = Omit<Phaser.Types.Tweens.TweenBuilderConfig, 'targets'>;

const TAG = '[TOOLTIP]';
const BUTTON = { width: 350, scale: 0.55 };
/** They are small on a phone, and fingers are not. */
const TOUCH = { rectangleInputHeightAdd: 110 };
/** Half the way between two buttons. */
const BUTTON_DISTANCE = 183.75 * BUTTON.scale;
/**
 * The hand must not remove itself at a touch: `hidePointer` and `destroy` take care of that.
 */
const PRESSING = {
  scale: 2,
  animation: HandPointer.Animation.PRESSING,
  duration: 2000,
  softStart: true,
  softEnd: true,
  destroyOnAnyInteraction: false,
};
const DARKNESS = 0.15;
const SPOT_RADIUS = 384;
/**
 * Width and height of the folded capsule, the same at the start of `unfold` and at the end of
 * `foldAway`.
 */
const CLOSED = 100;
const { POINTER_DOWN } = Phaser.Input.Events;

/** A speech capsule that points at something on the screen. */
export class Tooltip extends Phaser.GameObjects.Container {
  static readonly Events = Events;
  static readonly PointerType = PointerType;

  readonly delay: number;
  readonly distanceOffset: number;
  readonly pointerDistanceOffset: number;
  /**
   * Also true when the text is missing or empty. The capsule is still built, since the placement
   * needs its size, but it stays transparent.
   */
  readonly showPointerOnly: boolean;
  readonly hasButtons: boolean;
  /** True until it starts to hide. */
  isActive = true;
  /**
   * Set as soon as `initialize` begins, so it does not tell whether the unfolding is over.
   */
  isInitialized = false;
  isBeingDestroyed = false;
  /**
   * The full size to unfold to. The background's own width and height change during the
   * animations, so placement must use these two.
   */
  capsuleWidth = 0;
  capsuleHeight = 0;
  /** Where the buttons come to rest. */
  initialButtonsY = 0;

  descriptionText?: Label;
  background?: BlueprintNineslice;
  button1?: Button;
  button2?: Button;
  buttonStroke?: Phaser.GameObjects.NineSlice;
  /**
   * An arrow is a child of this container and uses its coordinates; a hand stands in the scene by
   * itself. Code that handles both tells them apart by `parentContainer`.
   */
  pointer?: Pointer;
  darkBackground?: Phaser.GameObjects.Mesh2D | Phaser.GameObjects.Rectangle;
  light?: Phaser.GameObjects.Image;
  private tooltipManager?: TooltipManager;
  /**
   * Holds whichever of the two timers of `listenForClosing` is pending, so that `destroy` can stop
   * it.
   */
  private closingCall?: Phaser.Time.TimerEvent;

  constructor(private readonly config: TooltipConfig) {
    const { scene, x = 0, y = 0, distanceOffset = 100, pointerDistanceOffset = 100 } = config;
    super(scene, x, y);
    const manager = this.hub.tooltipManager;
    if (!manager) throw new Error('You must have a manager so the following logic functions properly');
    this.delay = config.delay ?? 1800;
    this.distanceOffset = distanceOffset;
    this.pointerDistanceOffset = pointerDistanceOffset;
    this.showPointerOnly = config.showPointerOnly || !config.messageText;
    this.hasButtons = Boolean(config.button1_label || config.button2_label);
    this.tooltipManager = manager;
    scene.add.existing(this);
    // Must come before the tooltip enters the queue, or it would be among those that are removed.
    if (config.shouldCloseAllPreviousTooltips) manager.hideAndRemoveAll();
    if (config.shouldAddToTooltipManager ?? true) this.enterQueue(manager);
  }

  /** Builds and shows the tooltip; ends when it stands. */
  async initialize(): Promise<void> {
    if (!isAlive(this.scene) || this.isInitialized) return;
    this.isInitialized = true;
    this.placeAtTarget();
    if (this.config.shouldDarkenTheBackground) this.darken();
    this.createText();
    this.createCapsule();
    if (this.hasButtons) this.createButtons();
    // Comes after all parts are made and before `show`, which animates from this state.
    this.foldUp();
    this.pointAt();
    // `pointAt` has already converted its offsets with `viewScale`, so the position does not
    // depend on this scale being set later.
    this.setScale(this.scale * this.viewScale);
    this.listenForClosing();
    this.makeWay();
    if (!this.showPointerOnly) this.restClock();
    // The dark background and the light joined the scene after the tooltip and would otherwise lie
    // over it.
    this.scene.children.bringToTop(this);
    // Not awaited at once, so that listeners hear of the parts while these are just starting to
    // appear.
    const shown = this.show();
    this.emit(Events.INITIALIZED);
    await shown;
  }

  /** Puts the capsule beside its target, with a pointer on it. */
  pointAt(target: Placed | number | undefined = this.config.xToPointTo, y = this.config.yToPointTo): void {
    const { pointerType } = this.config;
    const place = this.measure(target, y);
    // A hand takes its place from `objectToPointTo` alone. Otherwise a target always gets an
    // arrow, and a missing target is reported as an error unless `pointerType` is null; leaving
    // the type undefined counts as asking for an arrow.
    if (pointerType === PointerType.HAND) this.pointWithHand();
    else if (place || pointerType !== null) this.pointWithArrow(place);
  }

  /** Folds the tooltip up, once, lets the next one come and ends. */
  async hideAndDestroy(): Promise<void> {
    if (this.isBeingDestroyed) return;
    this.isBeingDestroyed = true;
    // Somebody, such as a button's callback, has already called `destroy`. There is nothing left
    // to animate, and no event is sent.
    if (!this.isActive) {
      this.destroy();
      return;
    }
    this.isActive = false;
    // Fetched before the first wait, because a listener may destroy the tooltip and `hub` needs
    // the scene.
    const manager = this.hub.tooltipManager;
    this.lighten();
    const pointerIsGone = this.hidePointer();
    // Both run side by side. The pointer takes 300 ms and the capsule 600, so with a capsule the
    // longer one is awaited.
    await (this.showPointerOnly ? pointerIsGone : this.foldAway());
    this.emit(Events.CLOSED_BY_PLAYER);
    manager.showNext();
    this.destroy(); // unless somebody who heard of it was faster
  }

  override destroy(fromScene?: boolean): void {
    this.isActive = false;
    // The base class clears `scene`, so a second call ends here.
    if (!this.scene) return;
    // These may live in the scene and not in the container, so the base class would not destroy
    // them along with its children.
    const sceneObjects = [this.pointer, this.darkBackground, this.light].filter(object => object?.scene);
    // Comes before the objects are destroyed, so that no tween, above all the arrow's endless
    // swing, goes on writing to them.
    this.scene.tweens.killTweensOf([this, ...this.list, ...sceneObjects]);
    this.scene.input.off(POINTER_DOWN, this.hideAndDestroy, this);
    this.closingCall?.remove();
    for (const object of sceneObjects) object?.destroy();
    super.destroy(fromScene);
    const manager = this.tooltipManager;
    this.tooltipManager = undefined;
    if (!manager) return;
    manager.tooltipIsActive = false;
    manager.remove(this);
  }

  private get hub(): Game {
    return hubOf(this.scene);
  }

  /** From design pixels to those of the scene's world. */
  private get viewScale(): number {
    // With a responsive value of 1 and a zoom of 2 this is 0.5: the camera doubles what it shows,
    // so half the world units give the same size on the screen.
    return this.hub.responsiveValue / this.scene.cameras.main.zoom;
  }

  private enterQueue(manager: TooltipManager): void {
    manager.addToQueue(this, this.config.isPriority);
    // Somebody is being shown; that tooltip calls `showNext` when it ends. The flag is raised
    // before `showNext`, so that a tooltip created from now on only queues up.
    if (manager.tooltipIsActive) return;
    manager.tooltipIsActive = true;
    manager.showNext();
  }

  /** The middle of the target. */
  private get target(): { x: number; y: number } | undefined {
    const { objectToPointTo, xToPointTo: x, yToPointTo: y } = this.config;
    // A living object wins over coordinates; one that has left its scene is passed over in favour
    // of them.
    if (objectToPointTo?.scene) return objectToPointTo.getWorldPoint();
    return x === undefined || y === undefined ? undefined : { x, y };
  }

  private placeAtTarget(): void {
    if (this.config.x !== undefined && this.config.y !== undefined) return;
    if (!this.target) {
      console.warn(TAG, 'Please pass some xy values, objectToPointTo or xy to point to for the tooltip');
    }
    const { x, y } = this.target ?? { x: 50, y: 50 };
    this.setPosition(x, y);
  }

  private darken(): void {
    const { scene, target, viewScale } = this;
    if (!target) {
      // Without a target there is no spot to leave bright, so a plain rectangle covers what the
      // camera sees.
      const { worldView } = scene.cameras.main;
      const { centerX, centerY, width, height } = worldView;
      this.darkBackground = scene.add.rectangle(centerX, centerY, width, height, 0x000000);
      return;
    }
    this.darkBackground = spotlight(scene, target.x, target.y, SPOT_RADIUS * viewScale);
    this.light = scene.add
      .image(target.x, target.y, ...findPicture(scene, 'glow_light'))
      .setTintMode(LIGHT)
      .setTint(0x111111)
      .setScale(6 * viewScale);
  }

  private createText(): void {
    const { messageText = '', shouldUseBitmapFont } = this.config;
    const style = { fontSize: '46px', align: 'center', wordWrap: { width: 400 } };
    this.descriptionText = shouldUseBitmapFont
      ? new VerdaText(this.scene, 0, 0, messageText, { ...style, fontFamily: FontFamily.DARK, color: '#fff' })
      : evenOut(this.scene.add.text(0, 0, messageText, { ...style, fontFamily: FontFamily.DEFAULT, color: '#402925' }));
    this.descriptionText.setOrigin(0.5);
    // Raised a little, since the buttons will overlap the lower edge of the capsule.
    if (this.hasButtons) this.descriptionText.y = -7;
    this.add(this.descriptionText);
  }

  private createCapsule(): void {
    const { displayWidth, displayHeight } = this.descriptionText!;
    const { width, height } = capsuleSize({ width: displayWidth, height: displayHeight }, this.hasButtons);
    this.capsuleWidth = width;
    this.capsuleHeight = height;
    const nineslice = NinesliceBlueprint.TOOLTIP_NINESLICE;
    this.background = new BlueprintNineslice({ scene: this.scene, width, height, nineslice });
    this.addAt(this.background, 0);
  }

  private createButtons(): void {
    const { button1_label, button1_callback, button2_label, button2_callback } = this.config;
    // The centre of the buttons lies 23 above the lower edge: a capsule 200 high gives 100 - 23 =
    // 77.
    this.initialButtonsY = this.capsuleHeight / 2 - 23;
    const hasTwo = Boolean(button1_label && button2_label);
    // Two buttons stand at about 101 to either side, the second one on the right and green, the
    // first blue. A single button stands in the middle and is green, whichever label was given.
    const side = hasTwo ? BUTTON_DISTANCE : 0;
    if (button2_label) this.button2 = this.createButton(side, button2_label, Button.Color.GREEN, button2_callback);
    const first = hasTwo ? Button.Color.BLUE : Button.Color.GREEN;
    if (button1_label) this.button1 = this.createButton(-side, button1_label, first, button1_callback);
    const [texture, frame] = findPicture(this.scene, 'button_stroke_threeslice');
    const width = hasTwo ? 927.5 : 490;
    // Without slices at top and bottom this stretches sideways only and keeps the height of its
    // texture.
    this.buttonStroke = this.scene.add.nineslice(0, this.initialButtonsY, texture, frame, width, 0, 90, 90);
    this.addAt(this.buttonStroke.setScale(BUTTON.scale * 0.85), 0);
  }

  /** Behind all that is there already. */
  private createButton(x: number, label: string, color: ButtonColor, callback?: () => void): Button {
    const buttonCallback = () => {
      // The callback runs before the closing starts and may itself destroy the tooltip;
      // `hideAndDestroy` copes with that.
      callback?.();
      void this.hideAndDestroy();
    };
    const { scene, initialButtonsY: y } = this;
    const look = { label, color, buttonWidth: BUTTON.width, scale: BUTTON.scale, ...TOUCH };
    const button = new Button({ scene, x, y, ...look, buttonCallback });
    this.addAt(button, 0);
    return button;
  }

  /** The state from which it unfolds. */
  private foldUp(): void {
    this.background!.setAlpha(0);
    this.background!.width = CLOSED;
    this.background!.height = CLOSED;
    this.descriptionText!.setAlpha(0);
    for (const part of [this.darkBackground, this.light]) part?.setAlpha(0);
    // At 0 they hide behind the middle of the capsule, from where `slideOutButtons` brings them
    // down.
    for (const part of this.buttonParts) part.setAlpha(0).setY(0);
  }

  private get buttonParts() {
    return [this.buttonStroke, this.button1, this.button2].filter(part => part !== undefined);
  }

  /** Place and size of what is pointed at. */
  private measure(target: Placed | number | undefined, y?: number): Phaser.Geom.Rectangle | undefined {
    // The configured object goes before the argument, so `pointAt` can choose another target only
    // where the config names no object.
    const object = this.config.objectToPointTo ?? (typeof target === 'object' ? target : undefined);
    if (object?.scene) {
      const { width, height } = sizeOf(object);
      const place = object.getWorldPoint();
      // x and y are the point to aim at, not the upper left corner as usual in a Rectangle.
      return new Phaser.Geom.Rectangle(place.x, place.y, width, height);
    }
    if (typeof target === 'number' && y !== undefined) return new Phaser.Geom.Rectangle(target, y, 50, 50);
    return undefined;
  }

  private pointWithArrow(target?: Phaser.Geom.Rectangle): void {
    if (!target) {
      console.error(TAG, 'Tooltip.pointAt() requires at least one gameobject argument or xy arguments to continue');
      return;
    }
    const arrow = this.scene.add.image(0, 0, ...findPicture(this.scene, 'hook_pointer'));
    this.pointer = arrow.setScale(1, 0).setAlpha(0);
    this.add(arrow);
    const cell = this.cellOf(target);
    // Without a cell the arrow stays invisible and the tooltip keeps the position from
    // `placeAtTarget`.
    if (!cell) return;
    const { capsule, gaps } = this;
    this.standBeside(target, cell, target);
    const { x, y, rotation } = arrowPlace(cell, capsule, arrow.width, gaps);
    arrow.setPosition(x, y).setRotation(rotation);
    void this.animateArrow(arrow);
  }

  /** Where the screen is too narrow for the capsule at the side of a target in the middle, it stands above or below. */
  private cellOf(target: Phaser.Geom.Rectangle): Direction | null {
    const { scene, viewScale, capsule } = this;
    const ninth = ScreenQuadrant.getPosition(target, scene);
    // Keeps the column and drops the row: [1, 1] becomes [1, 0]. A target in the middle column
    // becomes [0, 0] and goes through the check for room below.
    const cell = ninth && this.config.standsBeside ? ([ninth[0], 0] as const) : ninth;
    if (!cell || cell[0] || cell[1]) return cell;
    const { scrollX, width, displayWidth, worldView } = scene.cameras.main;
    // From the target to the right edge of the view. The camera zooms around its middle: with a
    // width of 1600 and a zoom of 2, `displayWidth` is 800 and the edge lies at `scrollX` + 1200.
    const room = scrollX + (width + displayWidth) / 2 - target.x;
    const needed = this.wayFrom(target, cell).x + (capsule.width / 2) * viewScale;
    if (needed <= room) return cell;
    // The cell names the place of the target, not of the capsule: a target in the upper half
    // counts as top centre, and the capsule goes below it.
    return target.y < worldView.centerY ? ScreenQuadrant.TOP_CENTER : ScreenQuadrant.BOTTOM_CENTER;
  }

  private async animateArrow(arrow: Pointer): Promise<void> {
    await this.play(arrow, { alpha: 1, scale: 1, duration: 300, ease: 'Back.easeOut' });
    if (!this.isActive) return;
    // The swing follows the arrow's own direction: at a rotation of 0 it moves 25 to the right and
    // not at all in y.
    const x = arrow.x + 25 * Math.cos(arrow.rotation);
    const y = arrow.y + 25 * Math.sin(arrow.rotation);
    const swing = { duration: 1000, ease: 'Quad.easeInOut', yoyo: true, repeat: -1 };
    // The two scales multiply to 1, so the arrow stretches without seeming to grow. It repeats
    // until `hidePointer` or `destroy` kills it.
    this.scene.tweens.add({ targets: arrow, x, y, scaleX: 1 / 1.1, scaleY: 1.1, ...swing });
  }

  private pointWithHand(): void {
    const { objectToPointTo: object } = this.config;
    // Coordinates alone are not enough for a hand.
    if (!object?.scene) return;
    const { scene } = this;
    const { x, y } = object.getWorldPoint();
    this.pointer = new HandPointer({ scene, x, y, ...PRESSING });
    const cell = ScreenQuadrant.getPosition(object, scene);
    if (!cell) return;
    this.standBeside({ x, y }, cell, sizeOf(object));
  }

  private standBeside(place: { x: number; y: number }, cell: Direction, size: Size): void {
    const { x, y } = this.wayFrom(size, cell);
    const { worldView: view } = this.scene.cameras.main;
    // Capped at half the view, so the two limits of the clamp never cross; a capsule taller than
    // the view is centred. In a view from 0 to 720, a capsule 300 high keeps its middle between
    // 150 and 570.
    const half = Math.min(view.height, this.capsuleHeight * this.viewScale) / 2;
    const isDrawn = view.height > 0; // before its first frame the scene knows of no view
    const middle = isDrawn ? Phaser.Math.Clamp(place.y + y, view.top + half, view.bottom - half) : place.y + y;
    this.setPosition(place.x + x, middle);
  }

  /** From a target of that size to the capsule, in the scene's world. */
  private wayFrom({ width, height }: Size, cell: Direction): { x: number; y: number } {
    const { viewScale } = this;
    // `capsuleOffset` reckons in design pixels. At a `viewScale` of 0.5 a target 100 wide in the
    // world counts as 200, and an offset of 300 comes back as 150.
    const target = { width: width / viewScale, height: height / viewScale };
    const { x, y } = capsuleOffset(cell, target, this.capsule, this.gaps);
    return { x: x * viewScale, y: y * viewScale };
  }

  private get capsule() {
    return { width: this.capsuleWidth, height: this.capsuleHeight };
  }

  private get gaps() {
    return { distance: this.distanceOffset, reach: this.pointerDistanceOffset };
  }

  private async show(): Promise<void> {
    void this.play([this.darkBackground, this.light], { alpha: DARKNESS, duration: 300 });
    if (this.showPointerOnly) return;
    await this.unfold();
    if (this.hasButtons && this.isActive) await this.slideOutButtons();
  }

  /** The capsule comes from its pointer, grows tall, then wide, and speaks. */
  private async unfold(): Promise<void> {
    const { background: capsule, capsuleWidth: width, capsuleHeight: height, descriptionText } = this;
    if (this.pointer) {
      // An arrow's position is already local to the container, while a hand's has to be converted
      // first. The capsule starts halfway between its resting place and the pointer.
      const from = this.pointer.parentContainer ? this.pointer : this.pointToContainer(this.pointer);
      capsule!.setPosition(from.x / 2, from.y / 2);
    }
    await this.play(capsule, { x: 0, y: 0, height, alpha: 1, duration: 300, ease: 'Cubic.easeIn' });
    if (!this.isActive) return; // closed meanwhile
    void this.play(descriptionText, { alpha: 1, duration: 300 });
    await this.play(capsule, { width, duration: 300, ease: 'Back.easeOut' });
  }

  /** They come out from behind the capsule, pass over its lower edge and settle on it. */
  private async slideOutButtons(): Promise<void> {
    const slide = { duration: 250, ease: 'Quad.easeInOut' };
    await this.play(this.buttonParts, { alpha: 1, y: this.initialButtonsY + 25, ...slide });
    if (!this.isActive) return;
    // Done between the two moves, while the buttons are lowest: they come out from behind and
    // return in front. The stroke stays behind the capsule.
    for (const button of [this.button1, this.button2]) if (button) this.bringToTop(button);
    await this.play(this.buttonParts, { y: this.initialButtonsY, ...slide });
  }

  /** No second of a level is lost by reading. With the next tap, wherever it goes, the player goes on. */
  private restClock(): void {
    const letTimeRun = this.hub.hold('clock', this);
    // Each scene has its own input, and a press taken by an upper scene may not reach this one.
    // One listener on each active scene catches the tap wherever it lands.
    const inputs = this.hub.scene.getScenes(true).map(({ input }) => input);
    for (const input of inputs) input.once(POINTER_DOWN, letTimeRun);
    this.once(Phaser.GameObjects.Events.DESTROY, () => {
      for (const input of inputs) input.off(POINTER_DOWN, letTimeRun);
    });
  }

  private listenForClosing(): void {
    const { scene, showPointerOnly, background } = this;
    // With a pointer alone, any press in this scene closes it from the next clock step on. With
    // words, only a press on the capsule does, and only 1500 ms later, so that a hasty tap does
    // not wipe away the text unread.
    this.closingCall = scene.time.delayedCall(0, () => {
      // not at once: the press that brought the tooltip may still be on its way
      if (showPointerOnly) scene.input.once(POINTER_DOWN, this.hideAndDestroy, this);
      else
        this.closingCall = scene.time.delayedCall(1500, () => {
          background?.setInteractive().once(POINTER_DOWN, this.hideAndDestroy, this);
        });
    });
  }

  /** It explains what lies there now: it goes when something opens over that, or when the display is cleared. */
  private makeWay(): void {
    const { hub, scene } = this;
    const { emitter } = scene as Phaser.Scene & { emitter?: SceneEmitter };
    const countLayers = () => hub.holds.popup.size + hub.holds.layer.size;
    let layers = countLayers();
    const leave = () => void this.hideAndDestroy();
    const look = () => {
      const before = layers;
      // Remembers decreases too. If a layer below closes, the count goes from 1 to 0, and the next
      // one to open makes it 1 again, which is more than 0 and ends the tooltip.
      layers = countLayers();
      if (layers > before) leave();
    };
    hub.events.on(Hub.QUIET_CHANGED, look);
    emitter?.once('hide_gui_elements', leave);
    // The hub and the emitter can outlive the tooltip, so their listeners have to go with it.
    this.once(Phaser.GameObjects.Events.DESTROY, () => {
      hub.events.off(Hub.QUIET_CHANGED, look);
      emitter?.off('hide_gui_elements', leave);
    });
  }

  private lighten(): void {
    const darkness = [this.darkBackground, this.light].filter(part => part !== undefined);
    void this.play(darkness, { alpha: 0, duration: 300 }).then(() => {
      for (const part of darkness) part.destroy();
    });
  }

  private async hidePointer(): Promise<void> {
    const { pointer } = this;
    if (!pointer?.scene) return;
    // Stops the endless swing, which would otherwise fight with the shrinking over the scale.
    this.scene.tweens.killTweensOf(pointer);
    // The arrow flattens in height, the way it appeared; the hand shrinks in both directions.
    const flat = pointer.parentContainer ? { scaleY: 0 } : { scale: 0 };
    await this.play(pointer, { ...flat, duration: 300, ease: 'Cubic.easeOut' });
    pointer.destroy();
  }

  private async foldAway(): Promise<void> {
    const { background: capsule, descriptionText, buttonParts } = this;
    // Hidden before it was ever built: nothing to fold, and the farewell goes straight on to its
    // event.
    if (!capsule) return;
    const parts = [capsule, descriptionText, ...buttonParts];
    // The unfolding may still be running and would pull the same properties the other way.
    this.scene.tweens.killTweensOf(parts);
    void this.play(buttonParts, { alpha: 0, x: 0, y: 0, scale: 0, duration: 200, ease: 'Quad.easeIn' });
    void this.play(descriptionText, { alpha: 0, scale: 0, duration: 300, ease: 'Cubic.easeOut' });
    // The reverse of `unfold`: first narrow, then low, 300 ms each. The shorter fades of words and
    // buttons are over by then and need no waiting.
    await this.play(capsule, { width: CLOSED, duration: 300, ease: 'Cubic.easeIn' });
    await this.play(capsule, { height: CLOSED, alpha: 0, duration: 300, ease: 'Cubic.easeOut' });
  }

  /** Not every tooltip has all parts. */
  private async play(parts: unknown, change: Change): Promise<void> {
    // Takes one part or a list and drops what was never made. With nothing left it resolves
    // without a tween.
    const targets = [parts].flat().filter(part => part !== undefined);
    if (targets.length) await animate(this, { targets, ...change });
  }
}

function sizeOf(object: Placed): { width: number; height: number } {
  // Objects without bounds, and those whose width or height is 0, count as 50 on that side, the
  // same size that `measure` gives to bare coordinates.
  const { width, height } = (object as Partial<Phaser.GameObjects.Components.GetBounds>).getBounds?.() ?? {};
  return { width: width || 50, height: height || 50 };
}
