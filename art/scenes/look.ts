import sharp from 'sharp';
import { HEIGHT, WIDTH } from './canvas';
import { contrast, unfair } from './fairness';
import { openPlace } from './places';
import { loadProps } from './props';
import { paintScene } from './scene';

/** Paints a furnished place, tells about its items, and what is unfair about them. */
export async function look(name: string, out: string): Promise<void> {
  const start = performance.now();
  const furnished = await openPlace(name, loadProps());
  const scene = await paintScene(furnished);
  const raw = { width: WIDTH, height: HEIGHT, channels: 3 as const };
  await sharp(Buffer.from(scene.composite.buffer), { raw }).toFile(out);
  for (const item of scene.items) {
    const { colour, tone } = contrast(item, scene.background);
    const { x, y, width, height } = item.body;
    const facts = [item.seen, colour, tone].map(value => value.toFixed(2)).join('  ');
    console.log(item.prop.id.padEnd(14), `at ${x} ${y}  ${width} x ${height}  ${facts}`);
  }
  for (const fault of await unfair(scene)) console.log(fault);
  console.log(`${furnished.steps.length} parts, ${((performance.now() - start) / 1000).toFixed(1)} s`);
}

// npx tsx art/scenes/look.ts greenhouse out.jpg
if (process.argv[1] === import.meta.filename) await look(process.argv[2]!, process.argv[3]!);
