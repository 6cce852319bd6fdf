import type Phaser from 'phaser';
import type { Game } from '../Game';
import type { HintConfig } from '../levels/HintUnlocker';
import type { HiddenGuiConfig } from '../levels/LevelConfigGetter';
import type { ObjectiveProgressBarConfig } from '../ui/bars/ObjectiveProgressBar';
import type { ButtonConfig } from '../ui/buttons/Button';
import type { Picture } from '../ui/findPicture';
import type { Placed } from '../ui/layout/ScreenQuadrant';
import type { SceneEmitter } from '../ui/SceneEmitter';
import type { NumberCounterConfig } from './NumberCounter';
import type { PlayButtonConfig } from './PlayButton';
import type { TimerComponentConfig } from './TimerComponent';
import type { WaterCounterConfig } from './WaterCounter';

type Without<Config, Key extends PropertyKey> = Partial<Omit<Config, Key>>;
type ButtonRecord = Without<ButtonConfig, 'scene'>;
type CounterRecord = Without<NumberCounterConfig, 'scene' | 'emitter' | 'value'>;

/** The scene that a display belongs to, with what only some of them have. */
export type ParentScene = Phaser.Scene & {
  /** The flower that grows in the valley. */
  flower?: object;
  /** The valley's sign to the mini-games. */
  minigames?: Placed;
};

/** What the display shall show: a widget is built for each of these records that is there. */
export interface WidgetRecords {
  spotTheDifferenceFrame: { x: number; y: number; texture: Picture };
  pause: ButtonRecord;
  timer: Without<TimerComponentConfig, 'scene' | 'emitter' | 'notifyOnSeconds'>;
  autoHint: HintConfig;
  hint: HintConfig;
  flashHint: HintConfig;
  coins: CounterRecord;
  stars: CounterRecord;
  /** Its `x` counts in pixels of the screen. */
  water: Without<WaterCounterConfig, 'scene' | 'emitter' | 'value'>;
  suns: CounterRecord;
  watch_ad: ButtonRecord;
  help: ButtonRecord;
  flowerpedia: ButtonRecord;
  settings: ButtonRecord;
  playButton: Without<PlayButtonConfig, 'scene'>;
  /** Opens the way to write to us. */
  feedbackConfig: ButtonRecord;
  levelText: { x: number; y: number; text: string };
  objectivesButton: Without<ButtonConfig, 'scene'>;
  /** Players who have no cards yet don't see it. */
  collectionsButton: Without<ButtonConfig, 'scene'>;
  /** Any value: there is one such button. */
  levelList: unknown;
  comboBarConfig: { create: boolean };
  itemProgress: Omit<ObjectiveProgressBarConfig, 'scene'>;
  seeGarden: Without<ButtonConfig, 'scene'>;
}

export interface GuiConfig extends Partial<WidgetRecords> {
  game: Game;
  key?: string;
  /** Of the scene that the display belongs to. Without them it stands alone. */
  emitter?: SceneEmitter;
  parentScene?: ParentScene;
  /** Name of the level's mode. */
  mode?: string;
  /** The strip with the wanted items. */
  hiddenGUI?: HiddenGuiConfig;
  shouldCreateScrollingLines?: boolean;
}
