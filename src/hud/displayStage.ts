import Phaser from 'phaser';
import { vi } from 'vitest';
import { ResourceDefinitions } from '../core/economy/ResourceDefinitions';
import { ResourceManager } from '../core/economy/ResourceManager';
import { createDefaultPlayerData, type GlobalSave } from '../core/save/defaultSave';
import { play } from '../engine/stage';
import { popupStage } from '../ui/popups/popupStage';
import type { GuiConfig } from './GuiConfig';
import { GuiScene } from './GuiScene';

const channel = () => ({ volume: 1, volumeToSet: 1, settings_volume: 1, mute: false, sounds: [], play() {} });

/** For tests: a display with these widgets, of a player who owns so much and has come so far. */
export async function displayStage(
  records: Partial<GuiConfig>,
  amounts: Record<string, number> = {},
  hub: object = {},
  progress: Partial<GlobalSave> = {},
) {
  const { global, local } = createDefaultPlayerData('en');
  Object.assign(global, progress);
  Object.assign(global.resources, amounts);
  const resourceManager = new ResourceManager();
  resourceManager.createResources(ResourceDefinitions, global);
  const { scene, game } = await popupStage({
    resourceManager,
    playerData: { getGlobal: () => global, getLocal: () => local, save: vi.fn() },
    deviceType: { isIOS: () => false, isAndroid: () => true, isDesktop: () => false },
    tracker: { level: { increment: vi.fn() }, menu: { increment: vi.fn() } },
    ...{ SFX: channel(), music: channel(), ambience: channel() },
    ...hub,
  });
  const emitter = new Phaser.Events.EventEmitter();
  const gui = new GuiScene({ ...records, game, emitter, parentScene: scene });
  game.scene.add(GuiScene.KEY, gui, true);
  await play(20);
  const held = (name: string) => resourceManager.getResource(name)!.value;
  return { gui, game, emitter, global, local, resourceManager, held };
}
