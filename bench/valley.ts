import type { Browser } from 'playwright';
import { Player } from '../tests/player';
import { prepare, standStill } from './level';
import { usual } from './median';

/** All of it stands in the valley, and nothing has to be explained. */
const SAVE = { global_level: 60, walkthrough: [{ id: 0, name: 'menuWalkthrough', isDone: true }] };

/** Script time per frame of the valley at rest, and of a still page that shows the same. */
export async function timeValley(browser: Browser, address: string) {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 }, hasTouch: true });
  page.setDefaultTimeout(180_000);
  const player = await new Player(page, address).open({ device: 'desktop', save: SAVE });
  await page.evaluate(() => {
    globalThis.game.showedWheel = true; // it would open by itself
  });
  await player.start();
  await player.isHome();
  await page.evaluate(prepare);
  const rest = await usual(() => page.evaluate(timeRest));
  const still = await usual(() => page.evaluate(standStill, ['mainMenu', 'Gui']));
  await page.close();
  return { rest, still };
}

function timeRest() {
  const { game, timeFrames } = globalThis;
  game.hold('hooks', game); // nobody hesitates here
  return timeFrames(60);
}
