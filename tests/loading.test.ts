import { type Browser, type BrowserContext, chromium, type Page } from 'playwright';
import { afterAll, afterEach, beforeAll, beforeEach, expect, inject, test } from 'vitest';
import type { ChapterConfig } from '../src/content/ContentTypes';
import type { StaticLoaderScene } from '../src/content/StaticLoaderScene';

let browser: Browser;
let context: BrowserContext;
beforeAll(async () => {
  browser = await chromium.launch(inject('chromium'));
});
afterAll(() => browser.close());
beforeEach(async () => {
  context = await browser.newContext({ viewport: { width: 800, height: 360 } });
  context.setDefaultTimeout(0); // the test's own is enough
});
afterEach(async () => {
  await context.unrouteAll({ behavior: 'ignoreErrors' });
  await context.close();
});

const beInChapter6 = () =>
  context.addInitScript(() => {
    const global = { current_chapter: 6, current_level: 2, currentChapterLevels: 3, global_level: 21 };
    localStorage.setItem('qbun-thistlecove-player', JSON.stringify({ data: { global } }));
  });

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

test.each([
  ['begins', 'chapter1_level1', () => {}],
  ['goes on where it was', 'chapter6_level2', beInChapter6],
])('without a connection the story %s, and no file is fetched twice', async (_, place, prepare) => {
  await prepare();
  const fetched: string[] = [];
  // As in an app: all files are at hand, though the device is offline. The first place of all stands in for that level.
  await context.route('**/*', async route => {
    const url = route.request().url();
    fetched.push(url);
    const response = await route.fetch({ url: url.replace('chapter6', 'chapter1').replace('level2', 'level1') });
    if (!url.endsWith('chapter6/data.json')) return route.fulfill({ response });
    const chapter: ChapterConfig = await response.json();
    const levels = chapter.levels.map(({ id }) => ({ ...chapter.levels[0], id }));
    await route.fulfill({ json: { ...chapter, chapter: 6, levels } });
  });
  await context.setOffline(true);
  const page = await open();
  await page.waitForFunction(() => globalThis.game);
  const bar = await page.evaluateHandle(() => {
    const values: number[] = [];
    globalThis.game.events.on('poststep', () => {
      const { loader } = (globalThis.game.scene.getScene('staticLoader') ?? {}) as Partial<StaticLoaderScene>;
      if (loader) values.push(loader.image.value);
    });
    return values;
  });
  await pressStart(page);
  await page.waitForFunction(() => globalThis.game.scene.isActive('levelScene'));
  const progress = await bar.jsonValue();
  expect(progress).toEqual(progress.toSorted((a, b) => a - b));
  expect(progress.at(-1)).toBeGreaterThan(50);
  const level = await page.evaluate(key => {
    const { textures, cache } = globalThis.game;
    return [textures.exists(`${key}_background`), cache.json.exists(`${key}_json`)];
  }, place);
  expect(level).toEqual([true, true]);
  expect(fetched.filter((url, i) => fetched.indexOf(url) !== i)).toEqual([]);
});

test('a level that is missing is apologised for, and the way back stays open', async () => {
  await beInChapter6();
  await context.route('**/chapter6/**', route => route.fulfill({ status: 404 }));
  const page = await open();
  for (const _ of ['first', 'again']) {
    await pressStart(page);
    await page.waitForFunction(() => globalThis.game.popUpManager.activePopups.length);
    await page.evaluate(() => globalThis.game.popUpManager.cancelAll());
  }
  await page.waitForFunction(() => globalThis.game.scene.isActive('boot'));
});
