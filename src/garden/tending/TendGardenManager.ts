/*
 * Runs one tending task during a visit to the garden. The constructor asks the rules what is due,
 * restores or chooses the places, dresses them up, and then listens for taps. A tap takes its
 * place off the saved list, promises suns, saves, and later pays them out by timer while a bar
 * shows the progress. The last tap also completes the task and earns one more share. Places,
 * counts and unpaid suns live in the save, so a visit that is cut short can be continued.
 */
import Phaser from 'phaser';
import { SceneKey } from '../../core/SceneKey';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { wasTendedLately } from '../../core/worldRules';
import { animate } from '../../engine/animate';
import { unlessGone } from '../../engine/unlessGone';
import { SegmentedFillBar } from '../../ui/bars/SegmentedFillBar';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { Glyph } from '../../ui/texts/Glyph';
import { showFloatingValue } from '../../ui/texts/showFloatingValue';
import { inFreeView } from '../flowers/freeView';
import type { GardenFlower } from '../flowers/GardenFlower';
import { GardenEvents } from '../GardenEvents';
import type { GardenScene } from '../GardenScene';
import type { GrowPoint } from '../pots/GrowPoint';
import { Caterpillar } from './Caterpillar';
import { DirtSpot } from './DirtSpot';
import { SunsUnderWay } from './SunsUnderWay';
import { dueTask, TendTask, TendTaskType } from './tendingRules';
import { WateringCan } from './WateringCan';

const { CALL_TENDING_TASK, TENDING_DONE } = GardenEvents.TendGarden;
const { CLEAN_VERMIN, WATER_FLOWERS, CLEAN_DIRT } = TendTaskType;

/** How each task goes: until the suns come, until the player is thanked, and how soon a hand helps. */
const tasks = {
  [CLEAN_VERMIN]: {
    sunsAfter: 10,
    thanksAfter: 3500,
    hand: { first: 4000, later: 10_000 },
    thanks: 'caterpillars',
  },
  [WATER_FLOWERS]: {
    sunsAfter: 2000,
    thanksAfter: 5000,
    hand: { first: 6000, later: 13_000 },
    thanks: 'flowers',
  },
  [CLEAN_DIRT]: {
    sunsAfter: 1000,
    thanksAfter: 3500,
    hand: { first: 4000, later: 10_000 },
    thanks: 'dirt',
  },
} as const;

const CAN = { away: 110, halfWidth: 80, halfHeight: 64 };
const { Shuffle } = Phaser.Utils.Array;
const TAG = '[TEND] -';

/** Now and then the garden wants to be tended: caterpillars, thirsty flowers, and dirt. */
export class TendGardenManager {
  /** Nothing, when there is nothing to do at this visit. The caterpillars are 0. */
  readonly tendTaskKey?: TendTaskType;
  caterpillars: Caterpillar[] = [];
  private readonly scene: GardenScene;
  private readonly task?: TendTask;
  private readonly bar?: SegmentedFillBar;
  private tended = 0;
  private readonly suns: SunsUnderWay;

  constructor({ scene }: { scene: GardenScene }) {
    // A missing scene fails here too, since its key then reads as undefined.
    if (scene?.key !== SceneKey.GARDEN_SCENE) throw new Error('Scene must be an instance of GardenScene');
    // Placing dirt reads these parts straight away, so the garden has to create them before this
    // manager.
    for (const part of ['gardenManager', 'emitter', 'background'] as const)
      if (!scene[part]) throw new Error(`The garden has no ${part} yet`);
    this.scene = scene;
    this.suns = new SunsUnderWay(scene.game);
    this.tendTaskKey = dueTask(scene.game, scene.sceneFlowers.length);
    // Compared with undefined because the caterpillar task is 0, which a plain truth test would
    // take for nothing to do.
    if (this.tendTaskKey === undefined) return;
    // Assigned before the set-up, because the delay of the helping hand is read from this field
    // while the elements are placed.
    this.task = new TendTask(scene.game, this.tendTaskKey);
    this.setUp(this.task);
    // Read after the set-up, which puts the count back to 0 when the task begins anew. A task that
    // goes on with two of five done starts here at 2.
    this.tended = this.task.record.elementsTended;
    this.bar = this.createBar(this.task);
    scene.emitter.on(CALL_TENDING_TASK, this.onTended, this).on(TENDING_DONE, this.onDone, this);
    console.log(TAG, 'Tending tasks set,saving game...');
    // Keeps the chosen places, so that the next visit finds the same ones instead of drawing new
    // ones.
    scene.game.playerData.save();
  }

  /** Something of this visit's task is still to be done. */
  get isUnderWay(): boolean {
    return Boolean(this.task?.pending.length);
  }

  private get saved() {
    return this.scene.game.playerData.getGlobal().gardenData.tendTasks;
  }

  private isRecent(time: number) {
    return wasTendedLately(time, this.scene.game);
  }

  get hasTendedGardenForTimeBeing() {
    return this.isRecent(this.saved.timeAllTasksTended);
  }

  get hasPassedTwoLevelsAfterLastTend() {
    // Three levels have to pass: after tending at level 21, level 23 is still too early and level
    // 24 is enough.
    return this.scene.game.playerData.getGlobal().global_level > this.saved.levelAllTasksTended + 2;
  }

  get verminIsCleaned() {
    return this.isRecent(this.saved.cleanVermin.timeLastActivated);
  }

  get dirtIsCleaned() {
    return this.isRecent(this.saved.cleanDirt.timeLastActivated);
  }

  get plantsAreWatered() {
    // Without flowers there is nothing to water, so an empty garden counts as watered.
    return !this.scene.sceneFlowers.length || this.isRecent(this.saved.waterFlowers.timeLastActivated);
  }

  get taskIsDone() {
    return this.verminIsCleaned || this.plantsAreWatered || this.dirtIsCleaned;
  }

  // ---- what there is to do ----

  private setUp(task: TendTask) {
    if (task.type === CLEAN_DIRT) this.scatterDirt(task);
    else if (task.type === WATER_FLOWERS) this.dryFlowers(task);
    else this.bringCaterpillars(task);
  }

  private scatterDirt(task: TendTask) {
    const { dirtPlaces } = this.scene;
    task.prepare(
      place => place in dirtPlaces,
      () => this.few(Shuffle([...dirtPlaces.keys()])),
    );
    // Goes through the pending list rather than the fresh choice, so places left over from an
    // earlier visit are drawn as well.
    for (const place of task.pending) this.placeDirt(place);
  }

  private dryFlowers(task: TendTask) {
    const { growPoints } = this.scene;
    // A place whose flower has gone is dropped here, and new ones are chosen among planted places.
    // That is why the loop below can rely on a child being there.
    task.prepare(
      i => Boolean(growPoints[i]?.child),
      () => this.few(Shuffle(this.planted)),
    );
    for (const i of task.pending) this.makeThirsty(growPoints[i]!.child!);
  }

  /** They like flowers best. */
  private bringCaterpillars(task: TendTask) {
    const { growPoints } = this.scene;
    const { planted } = this;
    // Empty places only fill up what the flowers leave open. With flowers at 2, 5 and 7 and five
    // items per action, the list is 2, 5, 7 and two random others.
    const others = [...growPoints.keys()].filter(i => !planted.includes(i));
    task.prepare(
      i => i in growPoints,
      () => this.few([...planted, ...Shuffle(others)]),
    );
    for (const i of task.pending) this.placeCaterpillar(growPoints[i]!);
    this.reorderElements();
  }

  private few(places: number[]) {
    return places.slice(0, this.scene.game.constant.garden.tendingItemsPerAction);
  }

  private get planted() {
    const { growPoints } = this.scene;
    return [...growPoints.keys()].filter(i => growPoints[i]!.child);
  }

  private get handDelay() {
    const { first, later } = tasks[this.tendTaskKey!].hand;
    return this.task!.record.timesCompleted ? later : first;
  }

  private placeDirt(dirtIndex: number) {
    const { scene } = this;
    const { background, emitter, dirtPlaces, gardenManager } = scene;
    const { x, y, label } = dirtPlaces[dirtIndex]!;
    const { spritesheet_key, flip } = gardenManager.getAdditionalConfigForSelectedGarden();
    // The place is given from the background's left edge, with y counted the other way round. On a
    // background of 1000 by 800, x 200 and y -100 become -300 and -300.
    const place = { x: x - background.width / 2, y: -y - background.height / 2 };
    const spot = new DirtSpot({ scene, ...place, texture: spritesheet_key, frame: label, emitter, dirtIndex });
    spot.setFlipX(flip).showTooltip(this.handDelay);
  }

  private placeCaterpillar(growPoint: GrowPoint) {
    const { x, y } = growPoint;
    const caterpillar = new Caterpillar({ scene: this.scene, x, y });
    // The two marks are cleared separately: the task mark when the place is tended, the
    // caterpillar mark when the caterpillar is cleaned away.
    growPoint.hasCaterpillar = growPoint.hasTendingTask = true;
    caterpillar.growPoint = growPoint;
    caterpillar.showTooltip(this.handDelay);
    this.caterpillars.push(caterpillar);
  }

  private makeThirsty(flower: GardenFlower) {
    flower.setHealth(10);
    flower.createWateringPrompt();
    flower.showTooltip(this.handDelay);
    flower.growPoint.hasTendingTask = true;
  }

  /** Each caterpillar sits on its own flower, below those in front. */
  reorderElements() {
    const { children, background } = this.scene;
    for (const caterpillar of this.caterpillars) {
      const seat = caterpillar.growPoint?.child ?? background;
      // Sent to the back first, because moveAbove leaves an object where it is when it is already
      // higher than its seat. This way it lands directly above its flower, or above the background
      // where none grows.
      children.sendToBack(caterpillar as Phaser.GameObjects.GameObject);
      children.moveAbove(caterpillar as Phaser.GameObjects.GameObject, seat as Phaser.GameObjects.GameObject);
    }
  }

  // ---- doing it ----

  private onTended(growPointIndex: number | null, spot?: DirtSpot) {
    const { task, scene } = this;
    // Dirt is known by its own index, anything else by its grow point. Index 0 is valid, hence the
    // check against null below. A second tap on the same place fails in tend and earns nothing.
    const element = spot?.dirtIndex ?? growPointIndex;
    if (!task || element === null || !task.tend(element)) return;
    const { x, y } = spot ?? scene.growPoints[element]!;
    const { share } = task;
    const isLast = !task.pending.length;
    if (!spot) this.tendPlace(scene.growPoints[element]!);
    // The listener runs before emit returns, so the save below holds the completed task together
    // with the promised suns.
    if (isLast) scene.emitter.emit(TENDING_DONE);
    // With five elements and a share of 7, four taps promise 7 and the last one 14, which makes
    // 42.
    this.suns.promise(isLast ? 2 * share : share); // the last one pays for the whole too
    scene.game.playerData.save();
    // The position is converted when the timer fires, so the suns start from the right spot even
    // if the camera has moved meanwhile. This pays one share; the extra one of the last tap is
    // paid by showProgress.
    scene.time.delayedCall(tasks[task.type].sunsAfter, () => this.grantSuns(share, this.onScreen(x, y)));
    void this.showProgress(share, isLast);
  }

  private tendPlace(growPoint: GrowPoint) {
    growPoint.hasTendingTask = false;
    // Looked for first, because a caterpillar may sit on a planted grow point, and then the tap is
    // meant for it and not for the flower.
    const caterpillar = this.caterpillars.find(one => one.growPoint === growPoint);
    if (caterpillar) this.cleanCaterpillar(caterpillar);
    else if (growPoint.child) void this.waterTheFlower(growPoint.child);
    else console.error(TAG, 'Something went terribly wrong in tendGardenManager');
  }

  cleanCaterpillar(caterpillar: Caterpillar) {
    // Taken off the list before its farewell begins, so reordering no longer touches it.
    this.caterpillars = this.caterpillars.filter(one => one !== caterpillar);
    if (caterpillar.growPoint) caterpillar.growPoint.hasCaterpillar = false;
    void caterpillar.clean();
  }

  /** Ends when the can has gone. */
  async waterTheFlower(flower: GardenFlower): Promise<void> {
    const { scene } = this;
    const scale = 0.8;
    const can = new WateringCan({ scene, ...this.placeForCan(flower), emitter: scene.emitter, scale });
    const change = { targets: can, ease: 'Quad.easeOut' };
    scene.tweens.add({ ...change, scale: { from: 0, to: scale }, duration: 300 });
    SoundEffects.wateringCan(scene);
    // Has to be set before tilting, which reads it to choose the side and to decide whether to
    // pour.
    can.mendingTarget = flower;
    can.tilt();
    await unlessGone(can, flower.mend());
    // Not awaited: the turn back takes 300 ms and runs alongside the fade of 310 ms, so it is over
    // before the can is destroyed.
    void can.returnTilt();
    await animate(can, { ...change, scale: scale / 2, alpha: 0, duration: 310 });
    can.destroy();
  }

  /** On the flower's left, unless the screen ends there. */
  private placeForCan({ x, y }: GardenFlower) {
    const beside = (way: number) => inFreeView(this.scene, { x: x + way, y: y - 250 }, CAN.halfWidth, CAN.halfHeight);
    const left = beside(-CAN.away);
    // A result further right than asked for means that the view ends there. For a flower at x 60
    // the can is wanted at -50; if it comes back as 0, the place around 170 is used instead.
    return left.x > x - CAN.away ? beside(CAN.away) : left;
  }

  private onDone() {
    const { task, scene } = this;
    if (!task) return;
    task.complete();
    const { thanksAfter, thanks } = tasks[task.type];
    const { gui, activeCharacter: characterKey, game } = scene;
    const messageText = game.localization.garden.tended[thanks];
    // The timer belongs to the garden scene while the message opens in the gui, so a player who
    // leaves earlier isn't thanked.
    scene.time.delayedCall(thanksAfter, () => new PopUpMessage({ scene: gui, characterKey, messageText }));
  }

  // ---- suns ----

  private onScreen(x: number, y: number) {
    const { worldView, zoom } = this.scene.cameras.main;
    // From world to screen: with the view starting at x 300 and a zoom of 2, a flower at x 350
    // appears at 100.
    return { x: (x - worldView.x) * zoom, y: (y - worldView.y) * zoom };
  }

  private grantSuns(amount: number, from: { x: number; y: number }) {
    const { gui } = this.scene;
    void showFloatingValue(gui, amount, Glyph.SUN, from.x, from.y, 1.1);
    SoundEffects.sunsCollect(gui);
    this.suns.pay(amount, { from });
  }

  private createBar({ size, record }: TendTask) {
    const { gui, game } = this.scene;
    const unit = game.responsiveValue;
    const look = { width: 400, scale: 0.8 * unit, hasBackground: true, partsTexts: [' '] };
    const values = { parts: size, normalizingValue: size, maxValue: size, value: record.elementsTended };
    const bar = new SegmentedFillBar({ scene: gui, x: gui.scale.width / 2, y: 77 * unit, ...look, ...values });
    return bar.setAlpha(0);
  }

  /** With the last of it come the suns for the whole. */
  private async showProgress(share: number, isLast: boolean): Promise<void> {
    const { bar, scene } = this;
    // Counted here and not read from the record, which has already been put back to 0 when the
    // last element gets this far.
    this.tended += 1;
    const { tended } = this;
    if (!bar) return;
    const isFilled = bar.animateToValue(tended);
    await bar.show();
    if (isLast) {
      // The bar is in the gui, so its position needs no conversion.
      this.grantSuns(share, bar);
      SoundEffects.taskDone(scene);
    }
    await isFilled;
    // A later tap has raised the count by now, and then hiding is left to that call. If the second
    // tap comes while the first still waits, 1 is compared with 2 and the bar stays.
    if (tended === this.tended) await bar.hide();
  }

  /** Whoever leaves has what was still on its way. */
  destroy() {
    // The timers end with the scene, so the whole remainder is paid at once. When nothing is owed,
    // this does nothing.
    this.suns.pay();
    this.caterpillars = [];
    this.scene.emitter.off(CALL_TENDING_TASK, this.onTended, this).off(TENDING_DONE, this.onDone, this);
  }
}
