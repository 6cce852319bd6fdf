import type { Browser } from 'playwright';
import { Player } from '../tests/player';
import { prepare, standStill } from './level';
import { median, usual } from './median';

const PLACES = 28;

const flowers = Array.from({ length: PLACES }, (_, point_id) => ({
  ...{ flower_id: 1 + (point_id % 19), flowerPackId: 0, point_id, shop_bought: true, unique: false, health: 100 },
  ...{ scaleX: 0.019, scaleY: 0.019, timeFirstPlanted: 1, timeLastTended: 1, timeLastChecked: 1 },
}));

/** The largest garden, and not a pot is free. */
export const SAVE = {
  ...{ global_level: 60, firstGardenVisit: false, firstFlowerPlanted: true },
  walkthrough: [
    { id: 0, name: 'menuWalkthrough', isDone: true },
    { id: 6, name: 'gardenWalkthrough', isDone: true },
  ],
  gardenData: { gardens: [{ id: 0, background_id: 4, flowers, firstTimeCompleted: true, unlocked: true }] },
};

/** Milliseconds until a garden stands whose files were fetched before. */
async function openGarden() {
  const { game } = globalThis;
  const start = performance.now();
  game.changeScene('gardenScene');
  while (!game.scene.isActive('gardenScene') || !game.isFree) await new Promise(done => setTimeout(done));
  return performance.now() - start;
}

/** How long a full garden takes to open, its script time per frame, and that of a still page that shows the same. */
export async function timeGarden(browser: Browser, address: string) {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 }, hasTouch: true });
  page.setDefaultTimeout(180_000);
  const player = await new Player(page, address).open({ device: 'desktop', save: SAVE });
  await player.start();
  await player.isHome();
  const opening = [];
  for (let round = 0; round < 5; round++) opening.push(await page.evaluate(openGarden));
  await page.evaluate(prepare);
  const rest = await usual(() => page.evaluate(() => globalThis.timeFrames(60)));
  const still = await usual(() => page.evaluate(standStill, ['gardenScene', 'Gui']));
  await page.close();
  return { opening: median(opening), rest, still };
}
