import { LevelMode } from '../core/LevelMode';
import { SceneKey } from '../core/SceneKey';
import type { Game } from '../Game';

/** How a level is opened: a story level needs nothing more, a daily one its place in the challenge. */
export interface LevelSceneConfig {
  game: Game;
  fromDaily?: boolean;
  level?: number;
  challenge?: number;
}

/** A scene that plays a level; `remove` takes its play field and its display away with it. */
export type LevelScene = Phaser.Scene & { remove(): void };
export type LevelScenes = Record<string, new (config: LevelSceneConfig) => LevelScene>;

const KEYS = Object.values(LevelMode).map(mode => mode.key) as string[];

/** Replaces the level that may be running by a new one, played in the given mode. */
export function startLevelScene(game: Game, { key }: LevelMode, config: Omit<LevelSceneConfig, 'game'> = {}) {
  game.scene.remove(SceneKey.LEAVE_QUESTION);
  const running = game.scene.getScenes(false).find(scene => KEYS.includes(scene.sys.settings.key));
  (running as LevelScene | undefined)?.remove();
  const Scene = game.levelScenes[key];
  if (!Scene) throw new Error(`no scene plays the mode "${key}"`);
  return game.scene.add(key, new Scene({ ...config, game }), true);
}
