import { draw, WIDTH } from './canvas';
import { HIGHEST, LOWEST } from './Dresser';
import { dressed, type Prop } from './props';
import type { Item, Scene } from './scene';

/** Alpha of the thing itself; shadows stay below. */
const SOLID = 220;
/** Sides of an item in the picture. */
const SIDES = [60, 220] as const;
const LEAST_SEEN = 0.6;
/** Difference of colour to what lies behind an item: below it is lost, above it shouts. */
const CONTRAST = [0.1, 0.62] as const;
/** Difference of light and dark alone, for levels without colour. */
const LEAST_TONE = 0.05;
/** Two outlines that share more than this look the same when they are all black. */
const MOST_ALIKE = 0.86;

/** Specks between two layers nobody sees. */
const MOST_BARE = 2000;

/** What makes a level unfair, in words that name the item; an empty list for a fair one. */
export async function unfair(scene: Scene): Promise<string[]> {
  const faults = (await faultsOf(scene)).map(({ id, fault }) => `"${id}" ${fault}`);
  if (scene.bare > MOST_BARE) faults.push(`${scene.bare} pixels are not painted: is a ceiling or a sky missing?`);
  return faults;
}

/** Each item that is unfair, and why. */
export async function faultsOf({ items, background, alike }: Scene): Promise<{ id: string; fault: string }[]> {
  const faults: { id: string; fault: string }[] = [];
  for (const item of items) {
    const say = (fault: string) => faults.push({ id: item.prop.id, fault });
    const y = item.y + item.height / 2;
    if (y < HIGHEST || y > LOWEST) say(`lies at height ${Math.round(y)}, not between ${HIGHEST} and ${LOWEST}`);
    const sides = [item.body.width, item.body.height];
    if (Math.min(...sides) < SIDES[0] || Math.max(...sides) > SIDES[1]) say(`is ${sides.join(' x ')} px in size`);
    if (item.seen < LEAST_SEEN) say(`shows only ${Math.round(item.seen * 100)} % of itself`);
    for (const { id } of item.under) say(`lies under "${id}"`);
    const { colour, tone } = contrast(item, background);
    if (colour < CONTRAST[0] || tone < LEAST_TONE)
      say(`is lost in what lies behind it (${colour.toFixed(2)}, ${tone.toFixed(2)})`);
    if (colour > CONTRAST[1]) say(`shouts (${colour.toFixed(2)})`);
  }
  for (const [i, { prop }] of items.entries()) {
    const twin = items.slice(0, i).find(other => other.prop.like === prop.like);
    if (twin) faults.push({ id: prop.id, fault: `can be taken for "${twin.prop.id}"` });
  }
  for (const id of alike) faults.push({ id, fault: 'stands elsewhere in the picture, too' });
  return [...faults, ...(await sameOutlines(items.map(({ prop }) => prop)))];
}

/** How much an item differs from the picture without it, in colour and in light alone. */
export function contrast({ x, y, width, height, data }: Item, background: Uint8ClampedArray) {
  let [colour, tone, count] = [0, 0, 0];
  for (let i = 0; i < width * height; i++) {
    if (data[i * 4 + 3]! < SOLID) continue;
    const behind = ((y + Math.floor(i / width)) * WIDTH + x + (i % width)) * 3;
    const [r, g, b] = [0, 1, 2].map(c => (data[i * 4 + c]! - background[behind + c]!) / 255) as [
      number,
      number,
      number,
    ];
    colour += Math.sqrt((2 * r * r + 4 * g * g + 3 * b * b) / 9);
    tone += Math.abs(0.3 * r + 0.59 * g + 0.11 * b);
    count++;
  }
  return { colour: colour / count, tone: tone / count };
}

const GRID = 48;

/** The outline of a thing as the item list shows it, fitted into a small square. */
async function outline(prop: Prop): Promise<Uint8Array> {
  const size = Math.max(prop.width, prop.height);
  const scale = GRID / size;
  const centred = `translate(${((size - prop.width) / 2) * scale} ${((size - prop.height) / 2) * scale}) scale(${scale})`;
  const svg = `<g transform="${centred}">${dressed(prop).replace(/ filter="[^"]*"/g, '')}</g>`;
  const { data } = await draw(svg, { x: 0, y: 0, width: GRID, height: GRID });
  return Uint8Array.from({ length: GRID * GRID }, (_, i) => (data[i * 4 + 3]! > 128 ? 1 : 0));
}

async function sameOutlines(props: Prop[]): Promise<{ id: string; fault: string }[]> {
  const outlines = await Promise.all(props.map(outline));
  return props.flatMap((prop, i) =>
    props.slice(0, i).flatMap((other, j) => {
      const shared = overlap(outlines[i]!, outlines[j]!);
      const fault = `has the outline of "${other.id}" (${shared.toFixed(2)})`;
      return shared > MOST_ALIKE ? [{ id: prop.id, fault }] : [];
    }),
  );
}

function overlap(one: Uint8Array, other: Uint8Array): number {
  let [both, either] = [0, 0];
  for (let i = 0; i < one.length; i++) {
    both += one[i]! & other[i]!;
    either += one[i]! | other[i]!;
  }
  return both / either;
}
