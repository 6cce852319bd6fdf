import Phaser from 'phaser';
import { texture } from '../../engine/stage';
import { displayStage } from '../../hud/displayStage';
import { GuiScene } from '../../hud/GuiScene';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import type { HiddenObjectScene } from '../HiddenObjectScene';

const FRAMES = [
  ...['chest_closed', 'lvl_frame_green', 'lvl_frame_gray', 'lvl_frame_mask'],
  ...['lvl_frame_check_mark', 'lvl_frame_clock', 'lvl_frame_replay', 'level_clear'],
];

/** For tests: a level that is over, and what its end is told of it. */
export async function endStage() {
  const transition = {
    transitioning: false,
    in(change: () => void) {
      if (!this.transitioning) change();
    },
  };
  const display = await displayStage(
    {},
    {},
    {
      transition,
      chapterManager: {},
      flowerPackManager: { getFlowers: () => [{}] },
      economy: { getValue: () => 70 },
      music: { stop() {} },
      calculateEconomy() {},
      saveToServer() {},
      resourcesCurrentlyFlying: 0,
      tracker: {
        loader: { startDynamicLoadingSession() {}, endDynamicLoadingSession() {} },
        level: { increment() {} },
      },
    },
  );
  const { game, emitter } = display;
  texture(SpritesheetKey.END_OF_SCENE, 60, 60, FRAMES);
  game.scene.remove(GuiScene.KEY);
  const scene = game.scene.add('level', Phaser.Scene, true) as HiddenObjectScene;
  Object.assign(scene, { emitter, globalLevel: 60 });
  const config = { scene, backgroundTexture: 'coin', scenesToRemove: [], level: 5, reward: 30, comboRewards: [] };
  return { ...display, config };
}
