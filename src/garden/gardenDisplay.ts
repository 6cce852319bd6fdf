import { settings } from '../core/settings';
import type { GuiConfig } from '../hud/GuiConfig';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { FlowerpediaBook } from './flowerpedia/FlowerpediaBook';
import type { GardenGuiConfig } from './GardenGui';
import type { GardenScene } from './GardenScene';

/** What the garden's display shows besides its own buttons, and where. */
export function gardenDisplay(garden: GardenScene): GuiConfig & GardenGuiConfig {
  const { game, emitter, activeCharacter } = garden;
  const hasHelp = settings.helpUrl !== '';
  return {
    ...{ game, emitter, activeCharacter, parentScene: garden },
    coins: { x: 1325, y: 77 },
    stars: { x: 1050, y: 77 },
    suns: { x: 435, y: 77 },
    flowerpedia: {
      texture: [SpritesheetKey.MAIN_MENU_GUI, 'flowerpediaButton'],
      ...{ x: 129, y: 118.5, buttonCallback: () => game.isFree && new FlowerpediaBook({ scene: garden.gui }) },
    },
    help: hasHelp ? { texture: 'help', x: 1841, y: 77, buttonCallback: () => garden.goToHelpCenter() } : undefined,
  };
}
