import { readFileSync } from 'node:fs';
import sharp, { type OverlayOptions } from 'sharp';
import { lettered } from '../workshop/lettering';
import { drawing, rasterise } from './canvas';
import { dressed, loadProps } from './props';

// The library at a glance, with a star on what can be searched for:
// npx tsx art/scenes/sheet.ts out.jpg [file of props/ without .svg]
const WIDTH = 2000;
const GAP = 12;
const LINE = 26;
const [out, file] = process.argv.slice(2);
const source = file && readFileSync(new URL(`./props/${file}.svg`, import.meta.url), 'utf8');
const props = [...loadProps().values()].filter(({ id }) => !source || source.includes(`id="${id}"`));
const things: OverlayOptions[] = [];
let [left, top, tallest] = [GAP, GAP, 0];
for (const prop of props.sort((a, b) => a.height - b.height)) {
  const label = prop.name ? `*${prop.id}` : prop.id;
  const width = Math.max(prop.width, 10 * label.length) + GAP;
  const height = prop.height + LINE + GAP;
  if (left + width > WIDTH) [left, top, tallest] = [GAP, top + tallest + GAP, 0];
  const name = lettered(`<text x="0" y="${prop.height + 20}" font-size="20" fill="#402925">${label}</text>`);
  const input = await rasterise(drawing(dressed(prop) + name, { x: -GAP / 2, y: -GAP / 2, width, height }));
  things.push({ input, raw: { width, height, channels: 4 }, left, top });
  left += width + GAP;
  tallest = Math.max(tallest, height);
}
const create = { width: WIDTH, height: top + tallest + GAP, channels: 3 as const, background: '#E9E2C8' };
await sharp({ create }).composite(things).toFile(out!);
console.log(`${props.length} things`);
