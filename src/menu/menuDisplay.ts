import { isLevelPaid } from '../content/nextLevel';
import { settings } from '../core/settings';
import type { GuiConfig } from '../hud/GuiConfig';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import type { MainMenuScene } from './MainMenuScene';

const picture = (frame: string) => [SpritesheetKey.MAIN_MENU_GUI, frame] as const;

/** What the valley's display shows, and where. */
export function menuDisplay(menu: MainMenuScene): GuiConfig {
  const { game, emitter } = menu;
  const { global_level } = game.playerData.getGlobal();
  const hasHelp = settings.helpUrl !== '';
  return {
    game,
    emitter,
    parentScene: menu,
    coins: { x: 1395, y: 77 },
    stars: { x: 1080, y: 77 },
    water: {},
    suns: { x: hasHelp ? 260 : 130, y: 77 },
    settings: { x: 1811, y: 77, texture: picture('settingsButton') },
    objectivesButton: {
      x: 1811,
      y: 222,
      texture: picture('btn_objectives'),
      buttonCallback: () => menu.openObjectives(),
    },
    collectionsButton: {
      x: 1811,
      y: 530,
      texture: picture('btn_collections'),
      buttonCallback: () => menu.openCollections(),
    },
    playButton: {
      x: 963.5,
      y: 927.5,
      texture: picture('btn_play_empty'),
      animationScale: 0.96,
      initialText: game.localization.mainMenu.playButton[menu.flowerCycle.state],
      shouldCreateIcon: !isLevelPaid(game),
      buttonCallback: () => menu.onBigButtonPressed(),
    },
    seeGarden: {
      x: 1790,
      y: 920,
      texture: picture('seeGarden'),
      buttonCallback: () => menu.onSeeGardenPressed(),
    },
    levelText: {
      x: 962.5,
      y: 1020,
      text: game.localization.system.level.replace('#', `${global_level}`).toUpperCase(),
    },
    help: hasHelp ? { texture: 'help', x: 109, y: 77, buttonCallback: () => menu.goToHelpCenter() } : undefined,
  };
}
