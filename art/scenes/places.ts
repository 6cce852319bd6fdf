import { readFileSync } from 'node:fs';
import { elementsOf, type Library, readLayout, type Step, stepsOf, wordsOfSearch } from './layout';
import type { Place } from './place';

/** A place with everything that stands in it. */
export interface Furnished {
  place: Place;
  steps: Step[];
  /** What to search for, in the order of the player's list. */
  search: string[];
}

const layoutOf = (name: string) => readFileSync(new URL(`./places/${name}.txt`, import.meta.url), 'utf8');

/** What there is to search for in a place. */
export const searchOf = (name: string) => wordsOfSearch(layoutOf(name));

/** A place by the name of its file in `places/`: "market", or "again/market" when the player comes back to it. */
export async function findPlace(name: string): Promise<Place> {
  const [folder, again] = name.split('/');
  return (await (again ? import(`./places/again/${again}.ts`) : import(`./places/${folder}.ts`))).default;
}

/** Opens a place and its layout. */
export async function openPlace(name: string, library: Library): Promise<Furnished> {
  const place = await findPlace(name);
  const elements = elementsOf(place, library);
  const layout = readLayout(layoutOf(name), elements, library);
  const steps = stepsOf(elements, library, layout);
  const hidden = steps.flatMap(step => ('prop' in step && step.item ? [step.prop.id] : []));
  const wrong = [...layout.items, ...hidden].find(id => !hidden.includes(id) || !layout.items.includes(id));
  if (wrong) throw new Error(`${name}: "${wrong}" has to be both on the list and in the picture`);
  return { place, steps, search: layout.items };
}
