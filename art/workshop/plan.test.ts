import { expect, test } from 'vitest';
import { crafts } from './crafts';
import { listsFor } from './lists';
import { planFor } from './plan';

const drawing = (size: string, more = '') =>
  `<svg viewBox="0 0 ${size.replace('x', ' ')}"${more}><defs id="style"/></svg>`;

const wantedFrames = JSON.stringify({ cards: ['front', 'back', 'logo 20x20'] });

/** The plan for a few sources; an array stands for drawings that nobody looks into. */
async function plan(sources: Record<string, string> | string[]) {
  const texts = Array.isArray(sources) ? Object.fromEntries(sources.map(file => [file, drawing('9x9')])) : sources;
  const text = (file: string) => (file === 'art/atlases.json' ? wantedFrames : texts[file]!);
  const { levels: _, chapterFiles: __, gardens: ___, dailyPack: ____, ...ours } = crafts; // they read their own sources
  const { jobs, problems } = await planFor({ files: Object.keys(texts).sort(), text }, ours);
  const { lists: all, problems: doubles } = listsFor(jobs);
  const lists = Object.fromEntries(Object.entries(all).filter(([, list]) => Object.keys(list).length));
  return { jobs, lists, problems: [...problems, ...doubles].map(({ source, reason }) => `${source}: ${reason}`) };
}

test.each([
  ['a file of an unknown kind', ['art/boot/images/coin.psd'], 'art/boot/images/coin.psd: nothing in the game is made'],
  [
    'two sources for one file',
    { 'art/boot/a/x.json': '{}', 'art/boot/a/x.svg': drawing('9x9', ' data-format="json"') },
    'assets/boot/a/x.json is also made from art/boot/a/x.',
  ],
  [
    'a key that two files would take',
    ['art/boot/images/star.svg', 'art/static/images/icons/star.svg'],
    'art/static/images/icons/star.svg: the key "star" is taken by art/boot/images/star.svg',
  ],
  [
    'an atlas without all its frames',
    ['art/static/spritesheet/cards/logo.svg'],
    'art/static/spritesheet/cards: frames that the code looks for are missing: front, back',
  ],
  [
    'a frame of the wrong size',
    ['art/static/spritesheet/cards/logo.svg'],
    'logo.svg: measures 9x9, the game needs 20x20',
  ],
])('%s is told with its name', async (_, sources, message) => {
  expect((await plan(sources)).problems.join('\n')).toContain(message);
});

test('the lists name what the loading screens fetch, in the form that the engine reads', async () => {
  const { lists } = await plan({
    'art/boot/images/spritesheet/leaves/leaf.svg': drawing('9x9'),
    'art/boot/images/icons/sun.svg': drawing('9x9', ' data-format="webp"'),
    'art/boot/json/en.json': '{}',
    'art/boot/sounds/sfx/tap.ts': 'effect({ length: 1 })',
    'art/static/sounds/day.song': 'title Day\nloop yes\nformats  ogg mp3',
    'art/dynamic/images/garden.svg': drawing('9x9'),
  });
  const boot = './assets/boot';
  expect(lists).toEqual({
    bootAssets: {
      images: {
        files: [
          { type: 'image', key: 'sun', url: `${boot}/images/icons/sun.webp` },
          {
            type: 'atlas',
            key: 'leaves',
            textureURL: `${boot}/images/spritesheet/leaves/leaves.webp`,
            atlasURL: `${boot}/images/spritesheet/leaves/leaves.json`,
          },
        ],
      },
      json: {
        files: [
          { type: 'json', key: 'en', url: `${boot}/json/en.json` },
          { type: 'json', key: 'soundLengths', url: `${boot}/json/soundLengths.json` },
        ],
      },
      sounds: { files: [{ type: 'audio', key: 'tap', url: `${boot}/sounds/sfx/tap.mp3` }] },
    },
    staticAssets: {
      sounds: {
        files: [
          { type: 'audio', key: 'day', url: ['./assets/static/sounds/day.ogg', './assets/static/sounds/day.mp3'] },
        ],
      },
    },
  });
});

test('what is drawn for the day also comes by night, unless the night has a drawing of its own', async () => {
  const { jobs, lists } = await plan([
    'art/splash/sky/daySpecific/high_day.svg',
    'art/static/spritesheet/valley_daySpecific/hill.svg',
    'art/static/spritesheet/valley_daySpecific/tree.svg',
    'art/static/spritesheet/valley_nightSpecific/tree.svg',
  ]);
  expect(Object.keys(lists).sort()).toEqual([
    'splashAssets_daySpecific',
    'splashAssets_nightSpecific',
    'staticAssets_daySpecific',
    'staticAssets_nightSpecific',
  ]);
  const night = jobs.find(job =>
    job.gives.includes('static/spritesheet/valley_nightSpecific/valley_nightSpecific.json'),
  );
  expect(night?.order).toMatchObject({
    frames: [
      { name: 'hill', drawing: 'art/static/spritesheet/valley_daySpecific/hill.svg', night: true },
      { name: 'tree', drawing: 'art/static/spritesheet/valley_nightSpecific/tree.svg', night: undefined },
    ],
  });
});
