import { writeFileSync } from 'node:fs';
import { type Ban, Dresser, middleOf, type Plan } from './Dresser';
import { elementsOf, type Layout, type Library, type Loose, stepsOf, writeLayout } from './layout';
import { look } from './look';
import { type Painted, Painter } from './paint';
import type { Element, Place } from './place';
import { loadProps } from './props';
import { visible } from './sight';

/** How much of an item stays in sight at least; the check asks for a little less. */
const LEAST_SEEN = 0.66;

/** Furnishes a place: hides the items where no furniture covers them, and takes away what is too much. */
export async function draft(place: Place, elements: Element[], library: Library, plan: Plan): Promise<Layout> {
  const dresser = new Dresser(place, elements, library, plan);
  const painter = new Painter(place);
  const bans: Ban[] = [];
  let hidden: Loose[] = [];
  for (;;) {
    const items = dresser.hideItems(hidden, bans);
    const bare = await painter.paint(stepsOf(elements, library, { things: items }));
    const covered = items.filter(item => seen(bare, item) < LEAST_SEEN + 0.1);
    if (!covered.length) {
      const painted = await painter.paint(stepsOf(elements, library, { things: dresser.furnish(items) }));
      for (const item of items) uncover(painted, item);
      return { items: plan.items, things: painted.flatMap(({ step }) => ('surface' in step ? [step as Loose] : [])) };
    }
    hidden = items.filter(item => !covered.includes(item));
    for (const item of covered) bans.push([item.x, middleOf(item)]);
    if (bans.length > 60) throw new Error(`"${covered[0]!.prop.id}" is always covered`);
  }
}

const layerOf = (painted: Painted[], item: Loose) => painted.find(({ step }) => step === item)!.layer;
const seen = (painted: Painted[], item: Loose) => visible(painted, layerOf(painted, item)).seen;

function uncover(painted: Painted[], item: Loose): void {
  for (;;) {
    const { seen, covers } = visible(painted, layerOf(painted, item));
    if (seen >= LEAST_SEEN) return;
    const loose = covers.filter(({ by: { step } }) => 'surface' in step && !(step as Loose).item);
    const worst = loose.sort((a, b) => b.share - a.share)[0];
    if (!worst) return;
    painted.splice(painted.indexOf(worst.by), 1);
  }
}

// npx tsx art/scenes/draft.ts greenhouse 5 frog,key,... out.jpg    furnishes a place anew and shows it
if (process.argv[1] === import.meta.filename) {
  const [name, seed, items = '', out] = process.argv.slice(2);
  const place: Place = (await import(`./places/${name}.ts`)).default;
  const library = loadProps();
  const elements = elementsOf(place, library);
  const layout = await draft(place, elements, library, { seed: Number(seed), items: items.split(',') });
  writeFileSync(new URL(`./places/${name}.txt`, import.meta.url), writeLayout(layout, elements));
  if (out) await look(name!, out);
}
