import type Phaser from 'phaser';
import english from '../../art/boot/json/localization/en.json';
import { ResourceManager } from '../../src/core/economy/ResourceManager';
import { GameConstants } from '../../src/core/GameConstants';
import { Localization } from '../../src/core/Localization';
import { createDefaultPlayerData } from '../../src/core/save/defaultSave';
import { SfxManager } from '../../src/core/sound/SfxManager';
import { DynamicTextureManager } from '../../src/engine/DynamicTextureManager';
import type { Game } from '../../src/Game';
import { PopUpManager } from '../../src/ui/popups/PopUpManager';
import { TooltipManager } from '../../src/ui/tooltips/TooltipManager';

/** Lends the engine what widgets ask of the hub, with a save that lives as long as the page. */
export function becomeHub(engine: Phaser.Game, isNight: boolean): void {
  const game = engine as Game;
  const save = createDefaultPlayerData();
  Object.assign(game, {
    constant: GameConstants,
    isNight,
    resourcesCurrentlyFlying: 0,
    resourcesToCollect: [],
    playerData: { getGlobal: () => save.global, getLocal: () => save.local, save() {} },
    dynamicTextureManager: new DynamicTextureManager(game),
    popUpManager: new PopUpManager(),
    tooltipManager: new TooltipManager(game),
    resourceManager: new ResourceManager(),
    SFX: new SfxManager(game),
  });
}

export function speak(scene: Phaser.Scene): void {
  scene.cache.json.add('en', english);
  Object.assign(scene.game, { localization: new Localization(scene as never) });
}
