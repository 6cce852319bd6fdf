/**
 * The valley with everything that stands in it: `npx tsx art/valley/look.ts out.png [1920x1080] [night] [far] [bare]`.
 * "far" is before the view draws near, "bare" leaves out what opens with the player's progress.
 */
import { testHub } from '../../src/core/testHub';
import type { MainMenuScene } from '../../src/menu/MainMenuScene';
import { menuDisplay } from '../../src/menu/menuDisplay';
import { moonlight } from '../../src/menu/valleyLayout';
import localization from '../boot/json/localization/en.json';
import { View } from './View';

/**
 * The first word is taken as the output file whatever it says, so size and flags count only after
 * it.
 */
const [out = 'valley.png', ...words] = process.argv.slice(2);
/**
 * With no size given, the split leaves one empty string. It must be filtered out, as Number('') is
 * 0 and would keep the default width from applying.
 */
const [width = 1920, height = 1080] = (words.find(word => /^\d+x\d+$/.test(word)) ?? '')
  .split('x')
  .filter(Boolean)
  .map(Number);
const view = new View(width, height, words.includes('night'), words.includes('far'));
const gui = (name: string) => view.paint('guiMainMenuSpritesheet', name);
/** What stands in the valley is seen by the moon at night. */
const standing = async (name: string) => {
  const picture = await gui(name);
  if (!view.night) return picture;
  // The colour packs red, green and blue into eight bits each; 0x80ff40 would give factors of
  // about 0.5, 1 and 0.25. The fourth factor, 1, keeps transparency as it is.
  const [r, g, b] = [16, 8, 0].map(shift => ((moonlight >> shift) & 255) / 255) as [number, number, number];
  return picture.linear([r, g, b, 1], [0, 0, 0, 0]);
};
const isFull = !words.includes('bare');

/**
 * At 1920x1080 this is about 1.008, so all three factors stay near 1. At 1024x768 it's about
 * 0.563: narrow follows it down, the other two stop at 1.
 */
const wide = width / height - 0.77;
const [stretched, half, narrow] = [Math.max(1, wide), Math.max(1, 1 + (wide - 1) / 2), Math.min(1, wide)];

// Later pictures cover earlier ones, so the order of these calls is the depth: balloon, mill and
// box must come before the hills.
await view.landscape('lowSky', 'mountains', 'valley');
if (isFull)
  await view.on('distant', await standing('ad-for-coins-balloon'), { x: 300 / stretched, y: 20 * (1 - narrow) - 170 });
const mill = { x: 500 / stretched, y: (20 * (1 - narrow) + 10) / stretched ** 2, scaleX: 0.8 };
// Building and wheel share one anchor, 68 below and 68 above it; the 85 shrinks by the same 0.8 as
// the pictures.
await view.on('low', await standing('windmill'), { ...mill, y: mill.y + 85 * 0.8 });
await view.on('low', await standing('wheel'), { ...mill, y: mill.y - 85 * 0.8 });
const size = 0.85 / half;
const box = { x: -500 / half, y: -160 - (105 - 135 * wide) - 170 * size, scaleX: size, originY: 0 };
await view.on('low', await standing('surpriseBox'), box);
// These leaves come from the daySpecific atlas, where paint already handles the night, so they
// skip the moonlight. Sharing the box's place keeps them fitted to it.
await view.on('low', await view.paint('mainMenuSpritesheet_daySpecific', 'surpriseBoxLeaves'), box);
await view.landscape('hills', 'sceneTree_left', 'sceneTree_right', 'frontGrass');
if (isFull) {
  await view.on('grass', await standing('gnome'), { x: -500 / half, y: 230, scaleX: 0.65 / half });
  await view.on('grass', await standing('basket'), { x: 345 / half, y: 235, scaleX: (0.65 / half) * 1.3 });
}
await view.landscape('dirt', 'grassBlades');

if (isFull) {
  const { game } = testHub({ localization });
  // Only the game and the flower cycle's state are filled in, and the cast hides the rest from the
  // compiler: whatever else menuDisplay comes to read must be added here.
  const menu = { game, flowerCycle: { state: 'PLAY' } } as unknown as MainMenuScene;
  for (const { texture, x, y } of Object.values(menuDisplay(menu)).filter(Boolean)) {
    // The gui helper paints from this atlas alone, so entries from others are passed over.
    if (texture?.[0] !== 'guiMainMenuSpritesheet') continue;
    const place = { x: (x * width) / 1920, y: (y * height) / 1080, scaleX: height / 1080 };
    await view.lay(await gui(texture[1]), place);
  }
}
await (await view.picture()).png().toFile(out);
