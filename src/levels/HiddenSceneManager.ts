import {
  type ComboLevel,
  HiddenSceneEvents as Events,
  type HintKind,
  type ItemLocation,
} from '../core/HiddenSceneEvents';
import { SoundEffects } from '../core/sound/SoundEffects';
import type { Game } from '../Game';
import type { GuiScene } from '../hud/GuiScene';
import { PopupAbstract } from '../ui/popups/PopupAbstract';
import { VisualExplanationPopup } from '../ui/popups/VisualExplanationPopup';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { AutoHintActivatedText } from './AutoHintActivatedText';
import type { HiddenObjectScene } from './HiddenObjectScene';
import type { HiddenScene } from './HiddenScene';
import type { HiddenService } from './HiddenService';
import { WrongClickMark } from './WrongClickMark';

const TAG = '[HDSCNMNG] ';
/** Enough to celebrate a find without hiding what lies around it. */
const BURST = 32;

/** The referee of a level: turns finds, misses, hints and the clock into what they mean for the player. */
export class HiddenSceneManager {
  /** Share of one item in the bar of finds, in percent. */
  readonly itemProgress: number;
  time_lost = false;
  private wrongClickMark?: WrongClickMark;

  constructor(
    readonly scene: HiddenObjectScene,
    readonly emitter: SceneEmitter,
    readonly hiddenScene: HiddenScene,
    readonly gui: GuiScene,
    readonly hiddenService: HiddenService,
  ) {
    this.itemProgress = Math.round(100 / hiddenService.items.length);
    this.listen();
  }

  private get game(): Game {
    return this.scene.game;
  }

  private listen() {
    const { emitter, hiddenService } = this;
    const { timer } = this.gui;
    emitter.on(Events.SCENE_TIMER_HAS_ENDED, this.onSceneTimerEnded, this);
    emitter.on(Events.LEVEL_CLEARED, this.onLevelCleared, this);
    emitter.on(Events.LEVEL_RESUMED, this.onLevelResumed, this);
    emitter.on(Events.OBJECT_COLLECT, this.onObjectCollect, this);
    emitter.on(Events.OBJECT_CLICKED, hiddenService.validateItem, hiddenService);
    emitter.on(Events.OBJECT_MISSED, this.onObjectMissed, this);
    if (timer) {
      emitter.on(Events.SCENE_TIMER_UPDATE, timer.updateTime, timer);
      emitter.on(Events.SCENE_TIMER_PAUSE, () => this.scene.measure.pause());
      emitter.on(Events.SCENE_TIMER_RESUME, () => this.scene.measure.resume());
      emitter.on(Events.SCENE_TIMER_STOP, timer.stopTime, timer);
    }
    emitter.on(Events.HINT_CLICKED, this.onHintClicked, this);
    emitter.on(Events.FLASHHINT_CLICKED, this.onFlashHintClicked, this);
    emitter.on(Events.AUTOHINT_CLICKED, this.onAutoHintClicked, this);
    emitter.on(Events.FIRE_HINT, this.onFireHint, this);
    emitter.on(Events.FIRE_FLASHHINT, this.hiddenScene.fireFlashHint, this.hiddenScene);
    emitter.on(Events.FIRE_AUTOHINT, this.onFireAutoHint, this);
    emitter.on(Events.FINISH_HINT, this.onHintFinished, this);
    emitter.on(Events.COMBO, this.onCombo, this);
  }

  // ---- finds ----

  private onObjectCollect(id: number, x: number, y: number) {
    const { scene, game, gui, hiddenScene } = this;
    if (scene.isNormalMode) game.tracker.level.increment('lastLevelItemsCollected');
    if (!hiddenScene.isSpotTheDifference) this.fireParticles(x, y);
    if (hiddenScene.isOneItem) gui.timer?.restartTime();
    if (!scene.fromDaily) game.tasks.trigger({ item_found: 1 });
    game.vibrate(25);
    scene.showWalkthrough();
    void gui.hiddenGUI?.objectCollect(id, hiddenScene.itemOnScreen(id));
    hiddenScene.itemFound(id, x, y);
    hiddenScene.praise.checkForCompliment();
    hiddenScene.hints.hideHintTarget();
    SoundEffects.itemFound(hiddenScene, hiddenScene.praise.complimentCounter);
    this.updateItemProgress();
  }

  fireParticles(x: number, y: number) {
    const k = this.game.responsiveValue;
    for (const burst of ['flowerExplosion', 'sparkExplosion'] as const)
      this.hiddenScene.add[burst](x, y, BURST).setScale(k);
  }

  updateItemProgress() {
    const bar = this.gui.itemProgress;
    if (!bar) return;
    bar.setAchievmentValue(bar.achievmentValue + 1);
    void bar.addValue(this.itemProgress);
  }

  private onCombo(level: ComboLevel) {
    this.game.tasks.trigger({ combo: level });
    this.game.tracker.level.incrementCombo(level);
  }

  // ---- misses ----

  private onObjectMissed() {
    const { scene, game, hiddenScene } = this;
    if (hiddenScene.isEcho) return;
    if (scene.isNormalMode) game.tracker.level.increment('timesItemMissed');
    game.vibrate(50);
    this.time_lost = true;
    this.wrongClickMark ??= new WrongClickMark(hiddenScene);
    this.wrongClickMark.createOnPointer();
    hiddenScene.missLogic();
    if (!hiddenScene.shouldRemoveTimeOnMiss) return;
    this.showTimerWarning();
    game.tracker.economy.addTimeToTracker(game.constant.reduceSecondsFromScene * 1000);
  }

  /** Once per player. */
  showTimerWarning() {
    const { game } = this;
    const shown = game.playerData.getGlobal().walkthroughPopups.hiddenScene;
    if (shown.timerExplanationShown) return;
    shown.timerExplanationShown = true;
    game.playerData.save();
    new VisualExplanationPopup({
      scene: this.gui,
      panelSize: PopupAbstract.PanelSize.SMALL,
      characterKey: PopupAbstract.Character.JASMINE,
      visualKey: 'walkthrough_timer',
      visualX: 20,
      visualY: -120,
      shouldAddToManager: true,
      markers: [{ x: 0, y: 50, text: game.localization.levelScene.eachTimeYouMiss }],
    });
  }

  // ---- hints ----

  private onHintClicked() {
    this.game.vibrate(120);
    const location = this.locate();
    if (!location) return;
    const { item_id, pos_X, pos_Y, right_distance } = location;
    this.emitter.emit(Events.FIRE_HINT, item_id, pos_X, pos_Y, right_distance);
    this.gui.hint?.updateHintText();
    this.countHint();
    this.game.tracker.economy.incrementHintsUsed();
  }

  private onFlashHintClicked() {
    this.emitter.emit(Events.FIRE_FLASHHINT, 1, true, true);
    this.gui.flash_hint?.updateHintText();
    this.countHint();
    this.game.tracker.economy.incrementHintsUsed();
  }

  /** Comes by itself at the start, and is spent only when there is something to show. */
  private onAutoHintClicked() {
    this.game.vibrate(120);
    const location = this.locate();
    if (!location) return;
    const isKnown = this.game.playerData.getGlobal().auto_hint_tooltip_count > 0; // the first one has more to say
    if (isKnown) new AutoHintActivatedText(this.gui);
    this.emitter.emit(Events.FIRE_AUTOHINT, [location]);
    this.gui.auto_hint?.updateHintCount(-1);
    this.gui.auto_hint?.updateHintText();
    this.countHint();
  }

  private countHint() {
    this.game.tasks.trigger({ hints_used: 1 });
    this.game.tracker.level.increment('timesHintClicked');
  }

  getRandomActiveItem(count?: number) {
    return this.hiddenService.getRandomActiveItem(count);
  }

  private locate(): ItemLocation | undefined {
    const [item] = this.getRandomActiveItem();
    const location = this.hiddenScene.hints.getItemLocation(item);
    if (!location) console.log(TAG, 'No hint item: ', item);
    return location;
  }

  private onFireHint(id: number, x: number, y: number, offset: number) {
    void this.gui.hint?.fireHint(id, x, y);
    this.hiddenScene.hints.onFireHint(offset);
    this.hiddenScene.hints.blockHintsInput();
    SoundEffects.hintFired(this.hiddenScene);
  }

  private onFireAutoHint(targets: ItemLocation[]) {
    this.gui.auto_hint?.fireAutoHint(targets);
    this.hiddenScene.hints.onFireHint(targets[0]!.right_distance);
    SoundEffects.hintFired(this.hiddenScene);
  }

  private onHintFinished(id?: number, kind?: HintKind) {
    this.hiddenScene.hints.onFinishHint(id, kind);
    this.gui.hint?.updateHintText();
  }

  // ---- the clock and the end ----

  private onLevelCleared() {
    this.game.tasks.trigger({ level_completed: 1, time_lost: this.time_lost });
    this.scene.levelCleared();
    this.hiddenScene.levelEnded();
  }

  private onSceneTimerEnded() {
    if (!this.hiddenService.items.length) return; // all is found: the win is only waiting for its moment
    this.scene.timerEnded();
    this.hiddenScene.levelEnded();
  }

  private onLevelResumed() {
    this.hiddenScene.levelResumed();
    this.scene.measure.resume();
  }
}
