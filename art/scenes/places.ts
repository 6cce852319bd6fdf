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
  return { place, steps: stepsOf(elements, library, layout), search: layout.items };
}
