import type Phaser from 'phaser';
import { createDefaultPlayerData } from '../../src/core/defaultSave';
import { GameConstants } from '../../src/core/GameConstants';
import { Localization } from '../../src/core/Localization';
import { ResourceManager } from '../../src/core/ResourceManager';
import { SfxManager } from '../../src/core/SfxManager';
import { DynamicTextureManager } from '../../src/engine/DynamicTextureManager';
import type { Game } from '../../src/Game';
import { PopUpManager } from '../../src/ui/PopUpManager';
import { TooltipManager } from '../../src/ui/TooltipManager';

/** Lends the engine what widgets ask of the hub, with a save that lives as long as the page. */
export function becomeHub(engine: Phaser.Game, isNight: boolean): void {
  const game = engine as Game;
  const save = createDefaultPlayerData();
  let openPopUps = 0;
  Object.defineProperty(game, 'inPopUp', {
    get: () => openPopUps > 0,
    set: (open: boolean) => {
      openPopUps = Math.max(0, openPopUps + (open ? 1 : -1));
    },
  });
  Object.assign(game, {
    constant: GameConstants,
    isNight,
    responsiveValue: game.scale.height / 1080,
    aspectRatioModifier: 1 + (1.77 - game.scale.width / game.scale.height) / 2,
    resourcesCurrentlyFlying: 0,
    resourcesToCollect: [],
    playerData: { getGlobal: () => save.global, getLocal: () => save.local, save() {} },
    dynamicTextureManager: new DynamicTextureManager(game),
    popUpManager: new PopUpManager(),
    tooltipManager: new TooltipManager(game),
    resourceManager: new ResourceManager(),
    SFX: new SfxManager(game),
    resetPointers: () => game,
    enableInput: () => Object.assign(game.input, { enabled: true }) && game,
    disableInput: () => Object.assign(game.input, { enabled: false }) && game,
  });
}

/** Once the language tables are there. */
export function speak(scene: Phaser.Scene): void {
  Object.assign(scene.game, { localization: new Localization(scene as never) });
}
