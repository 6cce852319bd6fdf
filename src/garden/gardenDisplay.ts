import type { GuiConfig } from '../hud/GuiConfig';
import type { GardenGuiConfig } from './GardenGui';
import type { GardenScene } from './GardenScene';

/** What the garden's display shows besides its own buttons, and where. */
export function gardenDisplay(garden: GardenScene): GuiConfig & GardenGuiConfig {
  const { game, emitter, activeCharacter } = garden;
  return {
    ...{ game, emitter, activeCharacter, parentScene: garden },
    coins: { x: 1325, y: 77 },
    stars: { x: 1080, y: 77 },
    suns: { x: 435, y: 77 },
    help: { texture: 'help', x: 1841, y: 77, buttonCallback: () => garden.goToHelpCenter() },
  };
}
