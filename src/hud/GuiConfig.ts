import type Phaser from 'phaser';
import type { Game } from '../Game';
import type { HiddenGuiConfig } from '../levels/LevelConfigGetter';
import type { ObjectiveProgressBarConfig } from '../ui/bars/ObjectiveProgressBar';
import type { ButtonConfig } from '../ui/buttons/Button';
import type { Picture } from '../ui/findPicture';
import type { SceneEmitter } from '../ui/SceneEmitter';
import type { ResourceCounterConfig } from './ResourceCounter';
import type { TimerComponentConfig } from './TimerComponent';

type Without<Config, Key extends PropertyKey> = Partial<Omit<Config, Key>>;

/** What the display shall show: a widget is built for each of these records that is there. */
export interface WidgetRecords {
  spotTheDifferenceFrame: { x: number; y: number; texture: Picture };
  pause: Without<ButtonConfig, 'scene'>;
  timer: Without<TimerComponentConfig, 'scene' | 'emitter' | 'notifyOnSeconds'>;
  coins: Without<ResourceCounterConfig, 'scene' | 'emitter' | 'value'>;
  levelText: { x: number; y: number; text: string };
  comboBarConfig: { create: boolean };
  itemProgress: Omit<ObjectiveProgressBarConfig, 'scene'>;
}

export interface GuiConfig extends Partial<WidgetRecords> {
  game: Game;
  key?: string;
  /** Of the scene that the display belongs to. */
  emitter: SceneEmitter;
  parentScene: Phaser.Scene;
  /** Name of the level's mode. */
  mode?: string;
  /** The strip with the wanted items. */
  hiddenGUI?: HiddenGuiConfig;
  shouldCreateScrollingLines?: boolean;
}
