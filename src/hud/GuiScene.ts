import Phaser from 'phaser';
import { BaseScene } from '../core/BaseScene';
import { ResourceEvent } from '../core/economy/ResourceEvent';
import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { SceneKey } from '../core/SceneKey';
import { animate } from '../engine/animate';
import { unlessGone } from '../engine/unlessGone';
import type { HiddenScene } from '../levels/HiddenScene';
import type { ComboBar } from '../ui/bars/ComboBar';
import type { ObjectiveProgressBar } from '../ui/bars/ObjectiveProgressBar';
import type { Button } from '../ui/buttons/Button';
import { GlobalEvents } from '../ui/GlobalEvents';
import { ScalingContainer } from '../ui/layout/ScalingContainer';
import { PopupEvents } from '../ui/popups/PopupEvents';
import { untilGone } from '../ui/popups/popupEnds';
import type { SceneEmitter } from '../ui/SceneEmitter';
import type { CoinsCounter } from './CoinsCounter';
import { checkForFBReward } from './checkForFBReward';
import { collectResources } from './collectResources';
import { DisplayVisibility, type GuiWidget } from './DisplayVisibility';
import type { FlowerpediaButton } from './FlowerpediaButton';
import type { GuiConfig, ParentScene, WidgetRecords } from './GuiConfig';
import { HiddenGui } from './HiddenGui';
import type { HintButton } from './HintButton';
import { LevelListPopup } from './levelList/LevelListPopup';
import type { PlayButton } from './PlayButton';
import { ResourceCounter } from './ResourceCounter';
import { ScrollingLines } from './ScrollingLines';
import type { SeeGardenButton } from './SeeGardenButton';
import { SettingsPanel } from './SettingsPanel';
import type { StarsCounter } from './StarsCounter';
import type { SunsCounter } from './SunsCounter';
import type { TimerComponent } from './TimerComponent';
import type { WaterCounter } from './WaterCounter';
import { widgets } from './widgets';

/** Not every display has every widget. */
type Maybe<Widget> = Widget | null | undefined;

const { VALUE_FINISHED_SETTING } = ResourceCounter.Events;
const TAG = '[GUI] -';
const LOCK_TIME = 1000;

/** The heads-up display: a scene of its own above the one it serves, built of the widgets that its record names. */
export class GuiScene extends BaseScene {
  static readonly KEY = SceneKey.GUI;
  /** By this mark popups know it. */
  readonly isGui = true;

  readonly emitter: SceneEmitter;
  readonly parentScene: ParentScene;
  /** What stands in the scaling container, and hides and shows together. */
  readonly elements: GuiWidget[] = [];
  scalingContainer!: ScalingContainer;
  animatedResourcesContainer!: Phaser.GameObjects.Container;

  hiddenGUI?: HiddenGui;
  pause?: Button;
  timer?: TimerComponent;
  coins?: CoinsCounter;
  stars?: StarsCounter;
  water?: WaterCounter;
  suns?: SunsCounter;
  help?: Button;
  flowerpedia?: FlowerpediaButton;
  settings?: Button;
  playButton?: PlayButton;
  comboBar?: ComboBar;
  itemProgress?: ObjectiveProgressBar;
  hint?: HintButton;
  flash_hint?: HintButton;
  auto_hint?: HintButton;
  scrollingLines?: ScrollingLines;
  objectivesButton?: Button;
  collectionsButton?: Button;
  seeGarden?: SeeGardenButton;
  watch_ad?: Button;
  btn_feedback?: Button;
  levelList?: Button;
  levelListPopUp?: LevelListPopup;
  /** The player's goals cover the screen. */
  in_objectives_layout = false;

  /** Hides that no show has balanced yet. */
  visibilityCounter = 0;
  button_callback_block = false;
  settingsPanel?: SettingsPanel;
  /** Who speaks on this screen, where it isn't the usual one. */
  activeCharacter?: string;
  private lockTimer?: Phaser.Time.TimerEvent;
  private readonly visibility = new DisplayVisibility(this);

  constructor(protected readonly config: GuiConfig) {
    super({ game: config.game, key: config.key ?? GuiScene.KEY });
    this.emitter = config.emitter ?? new Phaser.Events.EventEmitter();
    this.parentScene = config.parentScene ?? this;
  }

  /** The picture that is searched, where the display belongs to a level. */
  get playField(): HiddenScene | undefined {
    return (this.game.scene.getScene('HiddenScene') as HiddenScene | null) ?? undefined;
  }

  get resourceManager() {
    return this.game.resourceManager;
  }

  get playerData() {
    return this.game.playerData.getGlobal();
  }

  init() {
    this.scalingContainer = new ScalingContainer(this);
  }

  create() {
    this.setupEvents();
    const { hiddenGUI, mode } = this.config;
    if (hiddenGUI) this.hiddenGUI = new HiddenGui(this, hiddenGUI, mode);
    for (const key of Object.keys(widgets) as (keyof WidgetRecords)[]) this.buildWidget(key);
    this.children.bringToTop(this.scalingContainer);
    if (this.config.shouldCreateScrollingLines) this.createScrollingLines();
    this.animatedResourcesContainer = this.add.container(0, 0);
  }

  protected setupEvents() {
    const { resourceManager, emitter, game } = this;
    const collect = () => this.animateResourceCollection();
    resourceManager.on(ResourceEvent.ANIMATE_RESOURCE, collect);
    game.resourcesCurrentlyFlying = 0;
    emitter.on(GlobalEvents.RESOURCES_FINISHED_FLYING_TO_GUI, this.onResourcesArrived, this);
    this.events.once(Phaser.Scenes.Events.DESTROY, () => {
      resourceManager.off(ResourceEvent.ANIMATE_RESOURCE, collect);
      emitter.off(GlobalEvents.RESOURCES_FINISHED_FLYING_TO_GUI, this.onResourcesArrived, this);
    });
  }

  private buildWidget<Key extends keyof WidgetRecords>(key: Key) {
    const records: Partial<WidgetRecords> = this.config;
    const record = records[key];
    const widget = record && widgets[key](this, record);
    if (!widget) return;
    this.addWidget(widget);
    if (widget instanceof ResourceCounter) widget.on(VALUE_FINISHED_SETTING, () => this.letCounterGo(widget));
  }

  /** Whatever a screen adds comes and goes with the rest. */
  addWidget<Widget extends GuiWidget>(widget: Widget): Widget {
    this.elements.push(widget);
    this.scalingContainer.add(widget);
    if (this.visibilityCounter) widget.setAlpha(0);
    return widget;
  }

  private createScrollingLines() {
    this.scrollingLines = new ScrollingLines({ scene: this, cameraToFollow: this.playField?.cameras.main });
  }

  // ---- the lock that buttons share ----

  /** False while another button has just been pressed, and while something else has the screen. */
  getPermissionToEnter(): boolean {
    if (this.button_callback_block || !this.game.isFree) {
      console.log(TAG, 'No Permission to enter');
      return false;
    }
    this.setActiveButton();
    return true;
  }

  setActiveButton(isLocked = true, time = LOCK_TIME) {
    this.lockTimer?.remove();
    this.button_callback_block = isLocked;
    if (isLocked) this.lockTimer = this.time.delayedCall(time, () => this.setActiveButton(false));
  }

  /** Something else has the screen, if only a lesson. */
  possibleScreenBlocker(): boolean {
    return !this.game.isFree || this.game.walkthroughManager.runningWalkthrough;
  }

  /** Tells that a reward waits behind the button of the goals. */
  showObjectivesExclamationMark() {
    const { daily, achievements } = this.game.tasks;
    if (daily.get.waiting.length + achievements.get.waiting.length)
      this.objectivesButton?.createExclamationMark(-40, -40);
    else this.objectivesButton?.removeExclamationMark();
  }

  /** All chapters with their levels. */
  async openLevelList(): Promise<void> {
    const { game } = this;
    if (!game.isFree) return;
    try {
      const listing = game.holdWhile('popup', this, () => game.chapterManager.getLevelList(this));
      const chapters = await unlessGone(this, listing);
      const list = new LevelListPopup(this, chapters);
      this.levelListPopUp = list;
      await untilGone(list);
    } catch (error) {
      console.error(TAG, 'the levels cannot be listed', error);
    }
    this.levelListPopUp = undefined;
  }

  // ---- pause ----

  createPausePanel() {
    this.createSettingsPanel();
  }

  get settingsPanelOpened(): boolean {
    return this.settingsPanel !== undefined;
  }

  createSettingsPanel() {
    if (!this.getPermissionToEnter()) return;
    const panel = new SettingsPanel(this);
    this.settingsPanel = panel;
    panel.once(PopupEvents.DESTROY, () => {
      this.settingsPanel = undefined;
    });
    if (this.game.scene.getScene(SceneKey.LEVEL_SCENE)) this.restLevelDuring(panel);
  }

  /** The panel hides the level, which needn't be drawn then. */
  private restLevelDuring(panel: SettingsPanel) {
    const sys = this.playField?.sys;
    const sleep = () => sys?.sleep();
    panel.once(PopupEvents.OPENED, sleep).once(PopupEvents.CANCEL, () => {
      panel.off(PopupEvents.OPENED, sleep);
      if (sys?.isSleeping()) sys.wake();
    });
    this.game.tracker.level.increment('pauseClicked');
  }

  // ---- the timer's first appearance ----

  shouldAnimateTimer(): boolean {
    return this.playerData.global_level === this.game.constant.timerComponentAppearsInLevel;
  }

  /** Shows the timer large in the middle and lets it go to its place. False when there is nothing to introduce. */
  introduceTimer(force = false, scene: Phaser.Scene = this): boolean {
    const { timer, game, emitter } = this;
    if (!timer || !(force || this.shouldAnimateTimer())) return false;
    void game.holdWhile('clock', timer, async () => {
      if (force) return this.bringTimer(timer, scene);
      await game.holdWhile('input', timer, () => this.bringTimer(timer, scene));
      emitter.emit(HiddenSceneEvents.SHOW_INTRODUCE_TIMER_HOOK);
    });
    return true;
  }

  private async bringTimer(timer: TimerComponent, scene: Phaser.Scene) {
    const { x, y, scale: finalScale } = timer;
    const { width, height } = this.scale;
    const { scale } = this.scalingContainer;
    timer.setPosition(width / 2 / scale, height / 2 / scale).setScale(1.8);
    timer.isOnItsWay = true;
    await animate(scene, { targets: timer, alpha: 1, duration: 700, ease: 'Quad.easeIn' });
    await animate(scene, { targets: timer, x, y, scale: finalScale, duration: 800, ease: 'Quad.easeIn' });
    timer.isOnItsWay = false;
  }

  get timerConfig() {
    return this.timer?.config;
  }

  get coinsConfig() {
    return this.coins?.config;
  }

  // ---- the reward for signing in ----

  get fb_reward_claimed(): boolean {
    return this.playerData.facebook_reward_claimed;
  }

  checkForFBReward(): Promise<boolean> {
    return checkForFBReward(this);
  }

  fbRewardClaimed(claimed = true) {
    console.warn(TAG, 'FB REWARD IS FORCED SET AS CLAIMED:', claimed);
    this.playerData.facebook_reward_claimed = claimed;
    this.game.playerData.save();
    this.game.saveToServer();
  }

  // ---- counters ----

  private get counters(): ResourceCounter[] {
    const counters = this.elements.filter(widget => widget instanceof ResourceCounter);
    if (!counters.length) console.warn(TAG, 'No elements...');
    return counters;
  }

  setScaleOffsetOfHeaderComponents(offset = 0) {
    for (const counter of this.counters) counter.setScale(counter.scale + offset);
  }

  setInteractionOfHeaderComponents(on = true) {
    for (const counter of this.counters) counter.isInteractive = on;
  }

  counterOf(resource: string): ResourceCounter | undefined {
    const widget = (this as unknown as Record<string, unknown>)[resource];
    return widget instanceof ResourceCounter ? widget : undefined;
  }

  /** Moves the widget of that name, if there is one; a coordinate that is missing stays. */
  elementSetPosition(name: string, x?: number | null, y?: number | null) {
    const widget = (this as unknown as Record<string, { x: number; y: number } | undefined>)[name];
    if (!widget) return;
    if (Number.isFinite(x)) widget.x = x!;
    if (Number.isFinite(y)) widget.y = y!;
  }

  animateResourceCollection() {
    const { resourcesToCollect } = this.game;
    if (!resourcesToCollect || !this.sys.isActive()) return; // another display may take them, or this one later
    if (resourcesToCollect.length) collectResources(this);
    else this.emitter.emit(GlobalEvents.NO_RESOURCES_TO_TAKE);
  }

  private onResourcesArrived() {
    for (const counter of this.elements) {
      if (!counter.hasIncomingFlyingResources) continue;
      counter.hasIncomingFlyingResources = false;
      this.letCounterGo(counter);
    }
  }

  /** One that stayed only for a gain may go when the gain has arrived and is counted. */
  private letCounterGo(counter: GuiWidget) {
    const isBusy = counter.hasIncomingFlyingResources || counter.isCounting;
    if (this.visibilityCounter > 0 && !isBusy) void this.fadeOutElement(counter);
  }

  // ---- hiding and showing ----

  /** Every hide needs a show. While hidden, only what the first hide excluded can be seen. */
  async hideAllElements(
    animate = true,
    exclusion: Maybe<GuiWidget> | Maybe<GuiWidget>[] = [],
    hasVintage = false,
    includeIncoming = false,
  ): Promise<void> {
    const kept = [exclusion].flat().filter(widget => widget?.scene !== undefined) as GuiWidget[];
    await unlessGone(this, this.isAlive && this.visibility.hide(animate, kept, hasVintage, includeIncoming));
  }

  async showAllElements(animate = true, force = false): Promise<void> {
    await unlessGone(this, this.isAlive && this.visibility.show(animate, force));
  }

  showElement(widget: GuiWidget) {
    this.emitter.emit('show_gui_single_element', widget);
    return this.visibility.fade(widget, widget.initialAlpha ?? 1);
  }

  hideElement(widget: GuiWidget) {
    this.emitter.emit('hide_gui_single_element', widget);
    return this.visibility.fade(widget, 0);
  }

  async fadeInElement(widget: Maybe<GuiWidget>): Promise<void> {
    if (!widget?.scene) return;
    widget.isInExclusionList = false;
    await this.visibility.fade(widget, 1);
  }

  async fadeOutElement(widget: Maybe<GuiWidget>): Promise<void> {
    if (!widget?.scene || widget.isInExclusionList || widget.isCalledFromShop) return;
    await this.visibility.fade(widget, 0);
  }
}
