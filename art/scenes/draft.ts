import { writeFileSync } from 'node:fs';
import { type Ban, Dresser, middleOf, type Plan } from './Dresser';
import { faultsOf } from './fairness';
import { elementsOf, type Layout, type Library, type Loose, stepsOf, writeLayout } from './layout';
import { look } from './look';
import { type Painted, Painter } from './paint';
import type { Element, Place } from './place';
import { findPlace } from './places';
import { loadProps } from './props';
import { paintScene } from './scene';
import { visible } from './sight';

/** How much of an item stays in sight at least; the check asks for a little less. */
const LEAST_SEEN = 0.66;

/** How many things a level can have to search for. */
const COUNTS = [12, 10] as const;

/** Furnishes a place, and keeps of a long list of items those that are fair to search for. */
async function compose(place: Place, elements: Element[], library: Library, plan: Plan): Promise<Layout> {
  for (let seed = plan.seed; seed < plan.seed + 8; seed++) {
    const { things } = await draft(place, elements, library, { ...plan, seed });
    const scene = await paintScene({ place, steps: stepsOf(elements, library, { things }), search: plan.items });
    const faults = await faultsOf(scene);
    const fair = scene.items.map(({ prop }) => prop.id).filter(id => !faults.some(fault => fault.id === id));
    const count = COUNTS.find(most => most <= fair.length);
    console.log(`seed ${seed}: ${fair.length} fair;`, faults.map(({ id, fault }) => `${id} ${fault}`).join('; '));
    if (!count) continue;
    const items = fair.slice(0, count);
    return { items, things: things.filter(({ item, prop }) => !item || items.includes(prop.id)) };
  }
  throw new Error('there is no room for ten things; name more of them, or others');
}

/** Hides the items where no furniture covers them, and takes away what is too much. */
async function draft(place: Place, elements: Element[], library: Library, plan: Plan): Promise<Layout> {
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
      return {
        items: items.map(({ prop }) => prop.id),
        things: painted.flatMap(({ step }) => ('surface' in step ? [step as Loose] : [])),
      };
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

// npx tsx art/scenes/draft.ts greenhouse 5 frog,key,... out.jpg
// Furnishes a place anew and shows it. Name more than twelve things: those that find no fair spot are left out.
if (process.argv[1] === import.meta.filename) {
  const [name, seed, items = '', out] = process.argv.slice(2);
  const place = await findPlace(name!);
  const library = loadProps();
  const elements = elementsOf(place, library);
  const layout = await compose(place, elements, library, { seed: Number(seed), items: items.split(',') });
  writeFileSync(new URL(`./places/${name}.txt`, import.meta.url), writeLayout(layout, elements));
  if (out) await look(name!, out);
}
