import { HiddenSceneEvents, type HintKind } from '../core/HiddenSceneEvents';
import { LevelMode } from '../core/LevelMode';
import type { Game } from '../Game';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import type { HiddenObjectScene } from './HiddenObjectScene';
import type { HiddenServiceConfig } from './HiddenService';
import { type HintConfigs, HintUnlocker } from './HintUnlocker';
import type { LevelItem } from './LevelItem';
import { levelTime, oneItemTime, stripWidth } from './levelRules';

type Texture = string | readonly [string, string];

interface ProgressConfig {
  x: number;
  y: number;
  achievmentValue: number;
  milestoneValue: number;
  scale: number;
  width: number;
  shouldGlow: boolean;
}

export interface TimerConfig {
  x: number;
  y: number;
  texture: Texture;
  timeIsForward: boolean;
  sceneTime: number;
}

/** What the play field and the display both know. */
export interface LevelGlobalConfig {
  game: Game;
  scene: HiddenObjectScene;
  parentScene: HiddenObjectScene;
  emitter: SceneEmitter;
  items: LevelItem[];
  guiWidth: number;
  mode: string;
  chapter?: number;
  level?: number;
}

/** The strip beside the picture and what stands on it; its rectangle in screen pixels. */
export interface HiddenGuiConfig extends HintConfigs {
  x: number;
  y: number;
  width: number;
  height: number;
  gui_image_key: string;
  item_start_y: number;
  item_area_width: number;
  item_area_height: number;
  verticalItems: boolean;
  items: LevelItem[];
  max_visible_items: number;
  labelBackgroundColor: number;
  pause: { x: number; y: number; texture: Texture };
  itemBackground?: Texture;
  itemProgress?: ProgressConfig;
  levelText?: { x: number; y: number; text: string };
  timer?: TimerConfig;
  spotTheDifferenceFrame?: { x: number; y: number; texture: string };
}

export interface HiddenSceneConfig {
  items: LevelItem[];
  backgroundTexture: string;
  shouldRemoveTimeOnMiss: boolean;
  timeIsForward: boolean;
  gui_dimensions_config?: HiddenGuiConfig;
}

export interface EndOfSceneConfig<Host = HiddenObjectScene> {
  scene: Host;
  backgroundTexture: string;
  scenesToRemove: Phaser.Scene[];
  levelCompleted: boolean;
  chapter?: number;
  level: number;
  challenge?: number;
  reward: number;
  comboRewards: readonly number[];
}

/** Items stand out on light paper, their white shadows on dusk. */
const PAPER = 0xffeccb;
const DUSK = 0x7d6396;

const GREETING_DELAY = 2000;

/** Turns the level being played into the records from which its run is put together. */
export class LevelConfigGetter {
  /** Of the strip, where the screen is 1080 high. */
  readonly guiWidth: number;

  constructor(
    private readonly scene: HiddenObjectScene,
    guiWidth = 320,
    readonly mode: string = LevelMode.NORMAL.name,
  ) {
    this.guiWidth = this.calculateGuiWidth(guiWidth);
  }

  private get isOneItem() {
    return this.mode === LevelMode.ONE_ITEM.name;
  }

  private get isSpotTheDifference() {
    return this.mode === LevelMode.SPOT_THE_DIFFERENCE.name;
  }

  calculateGuiWidth(width: number) {
    const { baseSize } = this.scene.scale;
    this.scene.game.guiWidth = stripWidth(width, baseSize.width / baseSize.height);
    return this.scene.game.guiWidth;
  }

  getGuiDimensions() {
    const { width, height } = this.scene.scale;
    const strip = (this.guiWidth * height) / 1080;
    return { x: width - strip, y: 0, width: strip, height };
  }

  getHiddenServiceConfig(fromLevel = true): HiddenServiceConfig {
    const { chapter, challenge, level, getCurrentChapterData: data } = this.scene;
    return {
      scene: this.scene,
      fromLevel,
      fromDaily: !fromLevel,
      chapter,
      challenge,
      level,
      // Where two pictures fill the screen, the pause button stands on one of them.
      itemSpawnBoundary: this.isSpotTheDifference
        ? { x: 0, y: 180, width: 2048, height: 742 }
        : { x: 0, y: 150, width: 2048, height: 1152 },
      unusedItems: (fromLevel && data?.levels[level - 1]?.unusedItems) || [],
    };
  }

  getGlobalConfig(chapter: number | undefined, level: number): LevelGlobalConfig {
    const { scene, guiWidth, mode } = this;
    return {
      game: scene.game,
      scene,
      parentScene: scene,
      emitter: scene.emitter,
      items: scene.hiddenService.getUsableItems(),
      guiWidth,
      mode,
      ...(chapter && { chapter }),
      ...(level && { level }),
    };
  }

  getHiddenGuiConfig(fromDaily = false): HiddenGuiConfig {
    const { scene } = this;
    const strip = this.getGuiDimensions();
    const config: HiddenGuiConfig = {
      ...strip,
      gui_image_key: 'gui_container_blank',
      item_start_y: (this.isOneItem ? 0.5 : 0.22222) * strip.height,
      item_area_width: strip.width,
      item_area_height: this.isOneItem ? (250 * strip.height) / 1080 : 0.6 * strip.height,
      verticalItems: true,
      items: scene.hiddenService.getUsableItems(),
      max_visible_items: scene.hiddenService.getMaxActiveItems(),
      labelBackgroundColor: this.mode === LevelMode.SILHOUETTE.name ? DUSK : PAPER,
      pause: {
        x: 1920 - ((strip.width / 2) * 1920) / scene.scale.width,
        y: 90,
        texture: [SpritesheetKey.GUI, 'btn_pause'],
      },
      ...this.getHints(fromDaily),
    };
    if (this.isOneItem) config.itemBackground = [SpritesheetKey.GUI, 'item-background'];
    if (fromDaily) config.itemProgress = this.progress(120, 1030, config.items.length);
    else config.levelText = { x: 120, y: 1030, text: this.levelName };
    if (this.isSpotTheDifference) {
      config.itemProgress = this.progress(960, 972, config.max_visible_items);
      config.spotTheDifferenceFrame = { x: 960, y: 540, texture: 'gui_container_std_threeslice' };
    }
    config.timer = this.getTimerConfig();
    return config;
  }

  /** A new kind is greeted once the level has begun. */
  private getHints(fromDaily: boolean): HintConfigs {
    const { scene } = this;
    const greet = (kind: HintKind) => scene.emitter.emit(HiddenSceneEvents.UNLOCK_HINT, kind);
    const unlocker = new HintUnlocker(scene.game, kind => scene.time.delayedCall(GREETING_DELAY, greet, [kind]));
    if (!fromDaily) unlocker.unlockHints();
    unlocker.giveAutoHints();
    return unlocker.hintGuiConfigs(this.isOneItem, { strip: this.getGuiDimensions(), screen: scene.scale });
  }

  private get levelName() {
    return this.scene.game.localization.system.level.replace('#', `${this.scene.globalLevel}`);
  }

  private progress(x: number, y: number, milestoneValue: number): ProgressConfig {
    return { x, y, achievmentValue: 0, milestoneValue, scale: 0.75, width: 150, shouldGlow: false };
  }

  private getTimerConfig(): TimerConfig | undefined {
    const time = { timeIsForward: false, sceneTime: this.getSceneTime() };
    if (this.isOneItem) return { x: 0, y: 0, texture: [SpritesheetKey.MAIN_MENU_GUI, 'coin_bar'], ...time };
    if (!this.scene.shouldHaveTimerInScene) return undefined;
    return { x: 150, y: 77, texture: [SpritesheetKey.GUI, 'timer_pad'], ...time };
  }

  getSceneTime() {
    return this.isOneItem ? this.getOneItemTime() : levelTime(this.scene.globalLevel, this.scene.fromDaily);
  }

  getOneItemTime() {
    return oneItemTime(this.scene.game.playerData.getGlobal().playedModes);
  }

  getGuiConfig() {
    const { scene } = this;
    const strip = scene.gui_dimensions_config;
    return {
      ...strip,
      shouldCreateScrollingLines: true,
      hiddenGUI: this.isSpotTheDifference ? undefined : strip,
      comboBarConfig: { create: !scene.fromDaily },
      coins: {
        x: 800,
        y: 77,
        hasBackground: true,
        icon_texture: [SpritesheetKey.MAIN_MENU_GUI, 'coin'],
        backgroundTexture: [SpritesheetKey.MAIN_MENU_GUI, 'coin_bar'],
        infoText: scene.game.localization.gui.coinsInfoText,
        context: scene,
      },
    } as const;
  }

  getHiddenSceneConfig(): HiddenSceneConfig {
    const { scene } = this;
    return {
      items: scene.hiddenService.getUsableItems(),
      backgroundTexture: scene.getSceneImage,
      shouldRemoveTimeOnMiss: scene.shouldRemoveTimeOnMiss,
      timeIsForward: false,
      gui_dimensions_config: scene.gui_dimensions_config,
    };
  }

  getEndOfSceneConfig(
    levelCompleted: boolean,
    chapter: number | undefined,
    level: number,
    challenge: number | undefined,
    reward: number,
    comboRewards: readonly number[],
  ): EndOfSceneConfig {
    const { scene } = this;
    const isGray = this.mode === LevelMode.BLACK_AND_WHITE.name;
    return {
      scene,
      backgroundTexture: isGray ? `${scene.getSceneImage}-grayscale` : scene.getSceneImage,
      scenesToRemove: [scene.hiddenScene, scene.gui],
      levelCompleted,
      chapter,
      level,
      challenge,
      reward,
      comboRewards,
    };
  }
}
