import type { GuiConfig } from '../../hud/GuiConfig';
import { SpritesheetKey } from '../../ui/SpritesheetKey';

const { MAIN_MENU_GUI } = SpritesheetKey;

/** The counters above the end of a level. */
export const endDisplay = (screenWidth: number) =>
  ({
    coins: { x: 1395, y: 77, backgroundTexture: [MAIN_MENU_GUI, 'coin_bar'] },
    stars: { x: 1080, y: 77 },
    water: { x: (840 * screenWidth) / 1920, hasTap: false },
    suns: { x: 275, y: 77 },
  }) satisfies Partial<GuiConfig>;
