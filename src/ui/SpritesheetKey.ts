/** Keys of the texture atlases. `MAIN_MENU` is rewritten whenever day turns into night or back. */
export const SpritesheetKey = {
  MAIN_MENU: 'mainMenuSpritesheet_daySpecific',
  MAIN_MENU_GUI: 'guiMainMenuSpritesheet',
  LOADER_BAR: 'loaderBarSpritesheet',
  GUI: 'guiSpritesheet',
  POPUPS_AND_BUTTONS: 'popupsAndButtonsSpritesheet',
  BAG_OF_SEEDS: 'bagOfSeedsSpritesheet',
  PARTICLES: 'particlesSpritesheet',
  FILL_BAR: 'fillBar_spritesheet',
  END_OF_SCENE: 'endOfSceneSpritesheet',
  TRANSITION_SPRITESHEET: 'transitionSpritesheet',
  COLLECTIONS_LAYOUT: 'collections_layout',
  GARDEN: 'gardenSpritesheet',
  FLOWERPEDIA: 'flowerpediaSpritesheet',
};
