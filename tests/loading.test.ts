import { type Browser, type BrowserContext, chromium, type Page } from 'playwright';
import { afterAll, afterEach, beforeAll, beforeEach, expect, inject, test } from 'vitest';

let browser: Browser;
let context: BrowserContext;
beforeAll(async () => {
  browser = await chromium.launch(inject('chromium'));
});
afterAll(() => browser.close());
beforeEach(async () => {
  context = await browser.newContext({ viewport: { width: 800, height: 360 } });
  await context.addInitScript(() => {
    const global = { current_chapter: 6, current_level: 2, currentChapterLevels: 3, global_level: 21 };
    localStorage.setItem('qbun-thistlecove-player', JSON.stringify({ data: { global } }));
  });
});
afterEach(() => context.close());

async function open() {
  const page = await context.newPage();
  await page.goto(`${inject('address')}?device=android`);
  return page;
}

async function pressStart(page: Page) {
  await page.waitForFunction(() => (globalThis.game?.scene.getScene('boot') as { play?: object } | null)?.play);
  await page.evaluate(() =>
    (globalThis.game.scene.getScene('boot') as unknown as { changeScene(): void }).changeScene(),
  );
}

test('without a connection the story goes on where it was, and no file is fetched twice', async () => {
  const fetched: string[] = [];
  // As in an app: all files are at hand, though the device is offline. The first chapter stands in for the sixth.
  await context.route('**/*', async route => {
    const url = route.request().url();
    fetched.push(url);
    const response = await route.fetch({ url: url.replace('chapter6', 'chapter1') });
    if (url.endsWith('chapter6/data.json')) await route.fulfill({ json: { ...(await response.json()), chapter: 6 } });
    else await route.fulfill({ response });
  });
  await context.setOffline(true);
  const page = await open();
  await pressStart(page);
  await page.waitForFunction(() => globalThis.game.scene.isActive('levelScene'));
  const level = await page.evaluate(() => {
    const { textures, cache } = globalThis.game;
    return [textures.exists('chapter6_level2_background'), cache.json.exists('chapter6_level2_json')];
  });
  expect(level).toEqual([true, true]);
  expect(fetched.filter((url, i) => fetched.indexOf(url) !== i)).toEqual([]);
});

test('a level that is missing is apologised for, and the way back stays open', async () => {
  await context.route('**/chapter6/**', route => route.fulfill({ status: 404 }));
  const page = await open();
  for (const _ of ['first', 'again']) {
    await pressStart(page);
    await page.waitForFunction(() => globalThis.game.popUpManager.activePopups.length);
    await page.evaluate(() => globalThis.game.popUpManager.cancelAll());
  }
  await page.waitForFunction(() => globalThis.game.scene.isActive('boot'));
});
