import { readFileSync } from 'node:fs';
import sharp, { type OverlayOptions } from 'sharp';
import { drawing, rasterise } from './canvas';
import { dressed, loadProps } from './props';

// The library at a glance: npx tsx art/scenes/sheet.ts out.jpg [file of props/ without .svg]
const WIDTH = 2000;
const GAP = 12;
const [out, file] = process.argv.slice(2);
const source = file && readFileSync(new URL(`./props/${file}.svg`, import.meta.url), 'utf8');
const props = [...loadProps().values()].filter(({ id }) => !source || source.includes(`id="${id}"`));
const things: OverlayOptions[] = [];
let [left, top, tallest] = [GAP, GAP, 0];
for (const prop of props.sort((a, b) => a.height - b.height)) {
  const [width, height] = [prop.width + GAP, prop.height + GAP];
  if (left + width > WIDTH) [left, top, tallest] = [GAP, top + tallest + GAP, 0];
  const input = await rasterise(drawing(dressed(prop), { x: -GAP / 2, y: -GAP / 2, width, height }));
  things.push({ input, raw: { width, height, channels: 4 }, left, top });
  left += width + GAP;
  tallest = Math.max(tallest, height);
}
const create = { width: WIDTH, height: top + tallest + GAP, channels: 3 as const, background: '#E9E2C8' };
await sharp({ create }).composite(things).jpeg({ quality: 85 }).toFile(out!);
console.log(`${props.length} things`);
