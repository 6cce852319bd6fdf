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

/** Opens a place and its layout by the name of their files in `places/`. */
export async function openPlace(name: string, library: Library): Promise<Furnished> {
  const place: Place = (await import(`./places/${name}.ts`)).default;
  const elements = elementsOf(place, library);
  const layout = readLayout(layoutOf(name), elements, library);
  const steps = stepsOf(elements, library, layout);
  const hidden = steps.flatMap(step => ('prop' in step && step.item ? [step.prop.id] : []));
  const wrong = [...layout.items, ...hidden].find(id => !hidden.includes(id) || !layout.items.includes(id));
  if (wrong) throw new Error(`${name}: "${wrong}" has to be both on the list and in the picture`);
  return { place, steps, search: layout.items };
}
