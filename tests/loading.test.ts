import { expect, vi } from 'vitest';
import type { BootScene } from '../src/content/BootScene';
import type { ChapterConfig } from '../src/content/ContentTypes';
import type { StaticLoaderScene } from '../src/content/StaticLoaderScene';
import { test } from './journey';

const inChapter6 = { current_chapter: 6, current_level: 2, currentChapterLevels: 3, global_level: 21 };

test.for<[string, string, object?]>([
  ['begins', 'chapter1_level1', undefined],
  ['goes on where it was', 'chapter6_level2', inChapter6],
])('without a connection the story %s, and no file is fetched twice', async ([, place, save], { player, phone }) => {
  const fetched: string[] = [];
  phone.on('request', request => fetched.push(request.url()));
  // As in an app: all files are at hand, though the device is offline.
  await phone.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false }));
  await phone.addInitScript(() => Object.defineProperty(navigator, 'connection', { value: { saveData: true } }));
  await phone.route('**/api/**', route => route.abort());
  // The first place of all stands in for that level.
  await phone.route('**/chapter6/**', async route => {
    const url = route.request().url().replace('chapter6', 'chapter1').replace('level2', 'level1');
    if (!url.endsWith('/chapter1/data.json')) return route.continue({ url });
    const chapter: ChapterConfig = await (await route.fetch({ url, timeout: 0 })).json();
    const levels = chapter.levels.map(({ id }) => ({ ...chapter.levels[0], id }));
    await route.fulfill({ json: { ...chapter, chapter: 6, levels } });
  });
  const { page } = await player.open({ save });
  const bar = await page.evaluateHandle(() => {
    const values: number[] = [];
    globalThis.game.events.on('poststep', () => {
      const { loader } = (globalThis.game.scene.getScene('staticLoader') ?? {}) as Partial<StaticLoaderScene>;
      if (loader) values.push(loader.image.value);
    });
    return values;
  });
  await player.start();
  await player.play();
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

test('while the player looks at the title, the browser fetches what the way into the valley asks for, as it was released', async ({
  player,
  phone,
}) => {
  await phone.addInitScript(() => {
    globalThis.FILE_TIMES = new Proxy({}, { get: () => 'release' });
  });
  const fetched: string[] = [];
  phone.on('request', request => request.url().includes('/assets/') && fetched.push(request.url()));
  const { page } = await player.open();
  await page.waitForFunction(() => (globalThis.game.scene.getScene('boot') as BootScene).play);
  expect(fetched.splice(0).filter(url => /static\/(?!fonts)/.test(url))).toEqual([]);
  await vi.waitUntil(() => fetched.some(url => url.includes('flower_pack_2/flower_5')), { timeout: 400_000 });
  const ahead = fetched.splice(0).filter(url => !url.includes('/music/'));
  await player.start();
  await player.isHome();
  expect(ahead.length).toBeGreaterThan(200);
  expect(ahead.filter(url => !fetched.includes(url))).toEqual([]);
  expect([...ahead, ...fetched].filter(url => !url.endsWith('?release'))).toEqual([]);
});

test('a level that is missing is apologised for, and the player stays home', async ({ player, phone }) => {
  await phone.route('**/chapter6/**', route => route.fulfill({ status: 404 }));
  const { page } = await player.open({ save: inChapter6 });
  await player.start();
  for (const _ of ['first', 'again']) {
    await player.play();
    await page.waitForFunction(() => globalThis.game.popUpManager.activePopups.length);
    await page.evaluate(
      () =>
        new Promise<void>(gone => {
          const [message] = globalThis.game.popUpManager.activePopups;
          message!.once('destroy', () => gone()); // the popup itself would be sent over with all it knows
          message!.onCancel();
        }),
    );
  }
  expect(await page.evaluate(() => globalThis.game.scene.isActive('mainMenu'))).toBe(true);
});
