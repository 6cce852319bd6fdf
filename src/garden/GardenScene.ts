import Phaser from 'phaser';
import { apologise } from '../content/apologise';
import type { GardenConfig, GardenRegion, GardenScript } from '../content/ContentTypes';
import { MusicPlaylist } from '../content/MusicPlaylist';
import { lacksSuns, whyNotFromGarden } from '../content/nextLevel';
import { BaseScene } from '../core/BaseScene';
import { SceneKey } from '../core/SceneKey';
import type { GlobalSave, SavedGarden, SavedGardenFlower } from '../core/save/defaultSave';
import { settings } from '../core/settings';
import { TransitionAnimation } from '../core/transitions/TransitionManager';
import { CharacterKeys } from '../engine/figures/CreatureCharacter';
import { HookManager } from '../guidance/hooks/HookManager';
import { idleHintDelay } from '../guidance/hooks/idleHintDelay';
import type { Objective } from '../objectives/Objective';
import { ObjectiveBanners } from '../objectives/ObjectiveBanners';
import { NotificationKind } from '../services/NotificationKind';
import { GlobalEvents } from '../ui/GlobalEvents';
import { ScalingContainer } from '../ui/layout/ScalingContainer';
import { ScrollableCamera } from '../ui/layout/ScrollableCamera';
import { PopUpBadNews } from '../ui/popups/PopUpBadNews';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { AutomaticPlanting } from './AutomaticPlanting';
import { GardenFlower } from './flowers/GardenFlower';
import { hasFigure } from './flowers/hasFigure';
import { GardenConversations } from './GardenConversations';
import { type GardenEmitter, GardenEvents } from './GardenEvents';
import { GardenGrowth } from './GardenGrowth';
import { GardenGui } from './GardenGui';
import { GardenHelp } from './GardenHelp';
import { GardenManager } from './GardenManager';
import { gardenDisplay } from './gardenDisplay';
import { PlantingFlow } from './PlantingFlow';
import type { GrowPoint } from './pots/GrowPoint';
import { PotObject } from './pots/PotObject';
import { readGardenScript } from './readGardenScript';
import { TendGardenManager } from './tending/TendGardenManager';

const { POINTER_DOWN, POINTER_UP } = Phaser.Input.Events;
const TAG = '[GARDEN] -';
const ZOOM_EASE = 3.1;
/** Whoever moves further drags the picture. */
const TAP = 20;
/** Gardens in which Florian is at home, or helps out. */
const FLORIANS = [1, 3, 5];
const HELP = 'articles/11/14/39/flower-garden';

/** One of the player's gardens. Another one is shown by the same scene, started anew. */
export class GardenScene extends BaseScene {
  /** Changes of garden so far: each second one comes from another side. */
  static TransitionState = 0;

  gardenManager!: GardenManager;
  gardenData!: GlobalSave['gardenData'];
  /** How all gardens look. */
  additionalConfig!: GardenConfig[];
  selectedGardenId!: number;
  selectedGarden!: SavedGarden;
  savedFlowers!: SavedGardenFlower[];
  activeCharacter!: string;
  conversations!: GardenConversations;
  emitter!: GardenEmitter;
  background!: Phaser.GameObjects.Image;
  backgroundTexture!: string;
  scalingContainer!: ScalingContainer;
  gui!: GardenGui;
  hook_manager?: HookManager;
  tendGardenManager!: TendGardenManager;
  potObjects: PotObject[] = [];
  growPoints: GrowPoint[] = [];
  growPointIdIterator = 0;
  dirtPlaces: GardenRegion[] = [];
  /** Suns that had been waiting when the player came. */
  sunsToCollect = 0;
  /** For which the player chooses a place, and the place chosen so far. */
  selectedFlowerKey?: string;
  selectedGrowPoint?: GrowPoint;
  flowerToRelocate?: GardenFlower;
  /** It outlives a change of garden: some of it is said once in a visit. */
  readonly help = new GardenHelp(this);

  private look!: GardenConfig;
  private growth!: GardenGrowth;
  private banners?: ObjectiveBanners;
  private gardenBefore?: number;
  /** The garden that the player wanted to see can't be shown. */
  private isTurnedBack = false;
  private readonly pressedAt = new Map<Phaser.Input.Pointer, { x: number; y: number }>();

  // ---- opening ----

  init() {
    const gardenManager = new GardenManager(this);
    this.gardenManager = gardenManager;
    this.gardenData = gardenManager.getGardenData();
    this.additionalConfig = gardenManager.getAdditionalConfig();
    this.selectedGarden = gardenManager.getSelectedGarden();
    this.selectedGardenId = this.selectedGarden.id;
    this.savedFlowers = this.selectedGarden.flowers;
    this.look = gardenManager.getAdditionalConfigForSelectedGarden();
    this.backgroundTexture = this.look.background_key;
    const isFlorians = FLORIANS.includes(this.selectedGardenId);
    this.activeCharacter = isFlorians ? CharacterKeys.FLORIAN : CharacterKeys.VIOLET;
    this.conversations = new GardenConversations({ scene: this, characterKey: this.activeCharacter });
  }

  preload() {
    const { garden_path: folder, spritesheet_key: dirt, background_key: picture, script_key: script } = this.look;
    const sheet = `./${folder}/spritesheet/${dirt}/${dirt}`;
    this.load.atlas(dirt, `${sheet}.webp`, `${sheet}.json`);
    this.load.image(picture, `./${folder}/${picture}.webp`);
    this.load.json(script, `./${folder}/${script}.json`);
  }

  async create() {
    const { game } = this;
    game.timelineLogger.log('Garden');
    if (!this.isThere) return this.turnBack();
    this.beginVisit();
    this.createBackground();
    this.gardenManager.setInitialAvailableFlowers();
    this.createGui();
    this.sunsToCollect = game.getSunsToCollect();
    this.createPots();
    this.listenForTaps();
    this.restoreFlowers();
    this.registerEvents();
    game.notificationManager.removeLocal(NotificationKind.GARDEN);
    this.createCamera();
    this.tendGardenManager = new TendGardenManager({ scene: this });
    await game.transition.out();
    await new AutomaticPlanting(this).run();
    this.settle();
  }

  /** Its files come only now. Without them the player's flowers would seem to be gone. */
  private get isThere() {
    const { background_key, script_key } = this.look;
    return this.textures.exists(background_key) && this.cache.json.exists(script_key);
  }

  /** To the garden that was shown before, or else to the first one: one that can't be had locks none of the others. */
  private turnBack() {
    const { game, scene, gardenManager, selectedGardenId, gardenBefore: id = 0 } = this;
    game.report(`${TAG} The files of garden ${selectedGardenId} are missing.`);
    this.isTurnedBack = selectedGardenId !== id;
    if (!this.isTurnedBack) return apologise(this, this.excuse);
    gardenManager.setGardenId(id);
    scene.restart({ game });
  }

  private get excuse() {
    const { network, localization } = this.game;
    const { problemWillBeReported, noInternetConnectionLong } = localization.system;
    return network.isOnline() ? problemWillBeReported : noInternetConnectionLong;
  }

  private beginVisit() {
    const { garden } = this.game.tracker;
    if (!garden.isRunning) garden.startSession();
    this.emitter = new Phaser.Events.EventEmitter();
    this.flowerToRelocate = this.selectedGrowPoint = this.selectedFlowerKey = undefined;
    this.help.reset();
    void MusicPlaylist.gardenScenePlaylist(this);
    this.events.once(Phaser.Scenes.Events.SHUTDOWN, this.endVisit, this);
    this.events.once(Phaser.Scenes.Events.DESTROY, this.endVisit, this);
    addEventListener('beforeunload', this.noteLeaving);
  }

  private createBackground() {
    this.background = this.paintBackground(this.add.image(0, 0, this.backgroundTexture));
    this.scalingContainer = new ScalingContainer(this);
  }

  /** Two gardens may share a picture: one shows it mirrored, or in another light. */
  paintBackground(picture: Phaser.GameObjects.Image): Phaser.GameObjects.Image {
    const { flip, tint } = this.look;
    picture.setFlipX(flip);
    if (!tint) return picture;
    const { topLeft, topRight, bottomLeft, bottomRight } = tint;
    const [first, ...others] = [topLeft, topRight, bottomLeft, bottomRight].map(Number);
    return picture.setTint(first, ...others);
  }

  private createGui() {
    const { game } = this;
    game.scene.remove(SceneKey.GUI);
    this.gui = new GardenGui(gardenDisplay(this));
    game.scene.add(SceneKey.GUI, this.gui, true);
    this.gui.setScaleOffsetOfHeaderComponents(-0.1);
    this.banners = new ObjectiveBanners(this.gui);
  }

  private createPots() {
    const { gardenManager, background, emitter, scalingContainer, game } = this;
    const script: GardenScript = this.cache.json.get(this.look.script_key);
    const places = readGardenScript(script, game.constant.garden.defaultFlowerSize);
    if (this.look.flip)
      for (const kind of [places.pots, places.dirt]) gardenManager.flipObjects(kind, background.width);
    this.dirtPlaces = places.dirt;
    this.growPointIdIterator = 0;
    this.potObjects = [];
    const config = { scene: this, emitter, scalingContainer, defaultFlowerSize: places.flowerSize };
    for (let number = 1; places.pots[number]; number++)
      this.potObjects.push(new PotObject({ ...config, allJsonObjects: places.pots, iteratorLabel: number }));
    this.growPoints = this.potObjects.flatMap(pot => pot.grow_points);
  }

  private restoreFlowers() {
    for (const saved of this.savedFlowers) {
      const growPoint = this.growPoints.find(({ id }) => id === saved.point_id);
      if (!growPoint) continue;
      const { flower_id: id, flowerPackId } = saved;
      const key = this.gardenManager.getPackFlowerCreatureKeyByIdAndPackId(id, flowerPackId);
      if (key && hasFigure(this, key)) growPoint.parent.createExistingFlower({ ...saved, growPoint, id, key });
      else growPoint.isOccupied = true; // its files are missing today; the place is kept for it
    }
    this.sortFlowerDisplayDepth();
  }

  private createCamera() {
    const { background, scale } = this;
    const minZoom = Math.max(scale.width / background.width, scale.height / background.height);
    ScrollableCamera.replaceMainCamera({ scene: this, boundsPicture: background, zoomEase: ZOOM_EASE, minZoom });
  }

  /** The player has arrived, and all flowers are in their pots. */
  private settle() {
    const { game, gardenData, playerData } = this;
    if (this.isTurnedBack) this.explainTurningBack();
    if (!playerData.firstGardenVisit) void this.help.start();
    gardenData.firstTimeEnteredGarden ??= Date.now();
    gardenData.timeEnteredGarden = Date.now();
    playerData.firstGardenVisit = false;
    this.saveTimes();
    if (!game.shouldOpenFlowerShop) return;
    this.emitter.emit(GlobalEvents.FLOWER_SHOP_REQUESTED);
    game.shouldOpenFlowerShop = !this.gui.flowerShop; // something else came first: on the next visit
  }

  private explainTurningBack() {
    const { gui: scene, activeCharacter: characterKey, excuse: messageText } = this;
    new PopUpBadNews({ scene, characterKey, messageText });
    this.isTurnedBack = false;
  }

  private saveTimes() {
    console.log(TAG, 'Saving data due to garden time updating');
    this.game.playerData.save();
  }

  // ---- taps ----

  private listenForTaps() {
    this.background.setInteractive();
    this.background.on(POINTER_DOWN, (pointer: Phaser.Input.Pointer) => {
      this.pressedAt.set(pointer, { x: pointer.x, y: pointer.y });
    });
    this.background.on(POINTER_UP, (pointer: Phaser.Input.Pointer) => {
      const start = this.pressedAt.get(pointer);
      this.pressedAt.delete(pointer);
      if (start && Math.abs(pointer.x - start.x) <= TAP && Math.abs(pointer.y - start.y) <= TAP) this.onTap(pointer);
    });
    for (const { input } of [this, this.gui]) input.on(POINTER_DOWN, () => this.game.tooltipManager.postpone());
  }

  private onTap({ worldX, worldY }: Phaser.Input.Pointer) {
    const { potObjects, game, emitter, cameras } = this;
    if (game.inPlantPositionPicking || (cameras.main as ScrollableCamera).isPinched) return;
    for (const pot of potObjects) {
      const [x, y] = [worldX + pot.width / 2, worldY + pot.height / 2];
      if (pot.contains(x, y)) return pot.interactWith(x, y);
    }
    emitter.emit(GardenEvents.Garden.FLOWER_DESELECTED);
  }

  // ---- events ----

  private registerEvents() {
    const { Garden } = GardenEvents;
    this.growth = new GardenGrowth(this);
    new PlantingFlow(this);
    this.emitter
      .on(Garden.FLOWER_PLANTED, this.onPlanted, this)
      .on(Garden.FLOWER_UNPLANTED, this.onUnplanted, this)
      .on(Garden.FLOWER_DESELECTED, () => {
        for (const flower of this.sceneFlowers) flower.deselect();
      })
      .on(Garden.CHANGE_GARDEN, this.onChangeRequested, this)
      .on(GlobalEvents.FLOWER_SHOP_REQUESTED, () => this.gui.btn_gardenShop?.buttonCallback?.());
  }

  private onPlanted(flower: GardenFlower) {
    const { game, gui, gardenManager } = this;
    game.tracker.garden.increment('flowerPlanted');
    gui.animateResourceCollection();
    gardenManager.deductFlowerQuantity(flower);
    game.playerData.save();
    if (!flower.shop_bought && !this.isRelocatingAFlower) flower.createGlow();
    this.flowerToRelocate = undefined;
    void this.help.explainFirstFlower(flower);
    this.growth.checkIfCompleted();
    this.sortFlowerDisplayDepth();
    this.checkToAddNewGarden();
    this.help.checkToPointAtPlay();
  }

  private onUnplanted(flower: GardenFlower) {
    const { game, gardenManager } = this;
    game.tracker.garden.increment('flowerUnplanted');
    gardenManager.incrementFlowerQuantity(flower);
    game.playerData.save();
  }

  onObjectiveCompleted(objective: Objective) {
    this.banners?.onObjectiveCompleted(objective);
  }

  checkToAddNewGarden() {
    this.growth.checkToAddNewGarden();
  }

  // ---- another garden ----

  private onChangeRequested(step: number) {
    const { game, gardenData, gui: scene, activeCharacter: characterKey } = this;
    if (this.tendingPending) {
      const { tendFirst: messageText } = game.localization.garden.gardens;
      new PopUpMessage({ scene, characterKey, messageText });
      return;
    }
    const last = gardenData.gardens.length - 1;
    const next = game.gardenIterator + step;
    void this.changeTo(next < 0 ? last : next > last ? 0 : next);
  }

  /** Behind the leaves; the save keeps which one it was. */
  async changeTo(index: number) {
    const { game } = this;
    this.emitter.emit(GardenEvents.Garden.LEAVING);
    game.gardenIterator = index;
    await game.transition.in(undefined, undefined, { animation: this.outTransition });
    GardenScene.TransitionState++;
    this.gardenBefore = this.selectedGardenId;
    this.gardenManager.setGardenId(index);
    game.scene.remove(SceneKey.GUI);
    this.scene.restart({ game });
  }

  private get outTransition() {
    const { HORIZONTAL_EASE_BLOCKS, VERTICAL_EASE_BLOCKS } = TransitionAnimation;
    return GardenScene.TransitionState % 2 ? VERTICAL_EASE_BLOCKS : HORIZONTAL_EASE_BLOCKS;
  }

  // ---- what there is ----

  get playerData(): GlobalSave {
    return this.game.playerData.getGlobal();
  }

  get sceneFlowers(): GardenFlower[] {
    return this.growPoints.flatMap(({ child }) => child ?? []);
  }

  get isRelocatingAFlower(): boolean {
    return this.flowerToRelocate !== undefined;
  }

  get gardenIsFull(): boolean {
    return this.growPoints.every(({ isOccupied }) => isOccupied);
  }

  get tendingDone(): boolean {
    const { taskIsDone, hasTendedGardenForTimeBeing } = this.tendGardenManager;
    const { tendFromChapter } = this.game.constant.garden;
    return taskIsDone || hasTendedGardenForTimeBeing || this.playerData.current_chapter < tendFromChapter;
  }

  get tendingPending(): boolean {
    return this.tendGardenManager.isUnderWay && !this.tendingDone;
  }

  /** For the next level. */
  get hasEnoughSuns(): boolean {
    return !lacksSuns(this.game);
  }

  get sunsAreFull(): boolean {
    return this.playerData.resources.suns >= this.game.constant.suns.max;
  }

  get firstFlowerPlanted(): boolean {
    return this.playerData.firstFlowerPlanted;
  }

  get thereIsNothingToDoInGarden(): boolean {
    const { inPlantPositionPicking, flowerIsBeingPlanted, isFree } = this.game;
    if (inPlantPositionPicking || flowerIsBeingPlanted || !isFree || this.gui.visibilityCounter) return false;
    return !this.tendingPending && !whyNotFromGarden(this.game) && this.game.getSunsToCollect() <= 0;
  }

  /** In the wished pot, or else in the first that has room. */
  getEmptyPlace(potIndex?: number): { pot: PotObject; growPoint: GrowPoint } | undefined {
    const isFree = ({ isOccupied }: GrowPoint) => !isOccupied;
    const wished = potIndex === undefined ? undefined : this.potObjects[potIndex]?.grow_points.find(isFree);
    if (potIndex !== undefined && !wished)
      console.warn(
        TAG,
        'Custom requested getEmptyPlace was already occupied, returning first unoccupied place instead',
        potIndex,
      );
    const growPoint = wished ?? this.growPoints.find(isFree);
    return growPoint && { pot: growPoint.parent, growPoint };
  }

  /** Flowers further down stand in front. Whatever lies between them stays where it is. */
  sortFlowerDisplayDepth() {
    const { list } = this.children;
    const places = list.flatMap((object, i) => (object instanceof GardenFlower ? [i] : []));
    const flowers = places.map(i => list[i] as GardenFlower).sort((a, b) => a.y - b.y);
    for (const [n, i] of places.entries()) list[i] = flowers[n]!;
    this.tendGardenManager?.reorderElements();
  }

  /** Points at things for whoever lingers. */
  startHookManager() {
    this.hook_manager?.destroy();
    this.hook_manager = new HookManager(this, idleHintDelay(this.playerData.global_level));
  }

  goToHelpCenter() {
    void this.game.openBrowser(settings.helpUrl + HELP, this.gui);
  }

  // ---- leaving ----

  private readonly noteLeaving = () => {
    this.gardenData.timeLeftGarden = Date.now();
    this.saveTimes();
  };

  private endVisit() {
    const { game } = this;
    this.events.off(Phaser.Scenes.Events.SHUTDOWN, this.endVisit, this);
    this.events.off(Phaser.Scenes.Events.DESTROY, this.endVisit, this);
    removeEventListener('beforeunload', this.noteLeaving);
    this.noteLeaving();
    this.help.end();
    this.tendGardenManager.destroy();
    this.hook_manager?.destroy();
    this.hook_manager = undefined;
    this.emitter.removeAllListeners();
    game.tracker.garden.endAllSessions();
    game.inPlantPositionPicking = game.flowerIsBeingPlanted = false;
    for (const key of [this.look.background_key, this.look.spritesheet_key])
      if (game.textures.exists(key)) game.textures.remove(key);
  }
}
