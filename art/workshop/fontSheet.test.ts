import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { make } from './fontSheet';

const source = 'art/boot/bitmapFonts/boogaloo_bitmap.font.json';
const languages = [
  'boot/json/localization/en',
  ...['de', 'es', 'fr', 'pt', 'pt-br'].map(name => `dynamic/json/localization/${name}`),
];

let folder: string;
let layout: string;
beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'font-'));
  await make({ source, folder: '' }, folder);
  layout = await readFile(join(folder, 'boogaloo_bitmap.xml'), 'utf8');
}, 60_000);
afterAll(() => rm(folder, { recursive: true }));

/** The numbers that the layout gives for a character. */
function entry(character: string): Record<string, number> {
  const tag = new RegExp(`<char id="${character.codePointAt(0)}" .*/>`).exec(layout)?.[0] ?? '';
  return Object.fromEntries([...tag.matchAll(/(\w+)="(-?\d+)"/g)].map(([, name, value]) => [name!, Number(value)]));
}

test.each(languages)('every letter of %s is on the sheet', async language => {
  const words = JSON.stringify(JSON.parse(await readFile(`art/${language}.json`, 'utf8'))).replace(/\\n/g, '');
  const letters = new Set(words.match(/[\p{L}\p{N}\p{P}\p{Z}]/gu)); // signs like a film clapper come from the system's font
  expect([...letters].filter(letter => !/[{}]/.test(letter) && !entry(letter).xadvance)).toEqual([]);
});

test('letters stand on the base line of the font, icons among capitals', () => {
  expect(layout).toMatch(/size="221".*\n<common lineHeight="221" base="176"/);
  const foot = ({ yoffset, height }: Record<string, number>) => yoffset! + height!;
  expect(Math.abs(foot(entry('H')) - 176)).toBeLessThan(6);
  expect(foot(entry('g'))).toBeGreaterThan(200);
  expect(entry('\u00a0').xadvance).toBe(entry(' ').xadvance);
  for (const icon of '½Œ¶¼Æ≠') {
    expect(entry(icon).yoffset).toBeGreaterThan(20);
    expect(foot(entry(icon))).toBeLessThan(200);
  }
});

test("the colourings share one layout: icons keep their colours, letters take the sheet's", async () => {
  const { x, y, width, height } = entry('I');
  const coin = entry('¼');
  for (const [sheet, letter] of [
    ['', 255],
    ['_dark', 0x40],
    ['_teal', 0xfe],
  ] as const) {
    const file = sharp(join(folder, `boogaloo_bitmap${sheet}.webp`));
    const page = sharp(await file.resize({ width: 2048 }).png().toBuffer());
    const middle = { left: x! + Math.round(width! / 2), top: y! + Math.round(height! / 2), width: 1, height: 1 };
    const [red] = await page.clone().extract(middle).raw().toBuffer();
    expect(Math.abs(red! - letter)).toBeLessThan(4);
    const gold = { left: coin.x! + 20, top: coin.y! + 70, width: 8, height: 8 };
    const { channels } = await sharp(await page.extract(gold).png().toBuffer()).stats();
    expect(channels[0]!.mean).toBeGreaterThan(channels[2]!.mean + 80);
  }
});
