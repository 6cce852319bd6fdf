import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { make } from './paintCard';
import type { CardSetPictures } from './picture';

// A set at a glance: npx tsx art/collections/look.ts cats out.png [size of a card, 1 for the whole] [0,3,...]
const [name, out, size = '.5', only] = process.argv.slice(2);
const set = join(import.meta.dirname, `sets/${name}.ts`);
const { default: pictures }: { default: CardSetPictures } = await import(set);
const all = [...Object.keys(pictures.cards), undefined]; // the cover comes last
const wanted = only ? only.split(',').map(i => all[Number(i)]) : all;
const [width, height] = [910, 722].map(side => Math.round(side * Number(size)));
const columns = Math.min(3, wanted.length);
const folder = mkdtempSync(join(tmpdir(), 'cards-'));
const sheet = [];
for (const [i, card] of wanted.entries()) {
  const start = performance.now();
  await make({ set, card, target: `${i}.webp` }, folder);
  console.log(`${card ?? 'cover'}: ${((performance.now() - start) / 1000).toFixed(1)} s`);
  const input = await sharp(join(folder, `${i}.webp`))
    .resize(width, height)
    .png()
    .toBuffer();
  sheet.push({ input, left: (i % columns) * width!, top: Math.floor(i / columns) * height! });
}
rmSync(folder, { recursive: true });
const rows = Math.ceil(wanted.length / columns);
await sharp({ create: { width: columns * width!, height: rows * height!, channels: 3, background: '#F3DDB8' } })
  .composite(sheet)
  .png()
  .toFile(out!);
