import { expect, test } from 'vitest';
import { picturesNotNeeded } from './picturesNotNeeded';

test('a level keeps its own display, but not the menu, the first sky and the garden', () => {
  const list = (section: string, ...urls: string[]) => ({
    [section]: { files: urls.map(url => ({ key: url.split('/').at(-1)!, textureURL: `./assets/${url}.webp` })) },
  });
  const lists = new Map([
    [
      'staticAssets',
      list(
        'images',
        'static/images/garden/gardenassets/spritesheet/gardenSpritesheet/gardenSpritesheet',
        'static/images/mainMenu/spritesheet/guiMainMenuSpritesheet/guiMainMenuSpritesheet',
      ),
    ],
    [
      'staticAssets_daySpecific_json',
      list(
        'images',
        'static/images/mainMenu/spritesheet/mainMenuSpritesheet_daySpecific/mainMenuSpritesheet_daySpecific',
      ),
    ],
    ['splashAssets_nightSpecific_json', list('sky', 'splash/sky/nightSpecific/splashSkyHigh_night')],
  ]);
  expect(picturesNotNeeded(lists)).toEqual([
    'gardenSpritesheet',
    'mainMenuSpritesheet_daySpecific',
    'splashSkyHigh_night',
  ]);
});
