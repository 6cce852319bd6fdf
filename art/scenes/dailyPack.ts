import { mkdirSync, writeFileSync } from 'node:fs';
import { dailyPlaces } from './dailyPlaces';
import { searchOf } from './places';

/** The list of the daily levels to be written, and its folder below `assets/`. */
export interface PackOrder {
  folder: string;
}

export async function make({ folder }: PackOrder, assets: string): Promise<void> {
  const levels = dailyPlaces.map((place, i) => ({ id: i + 1, name: `level${i + 1}`, items: searchOf(place).length }));
  mkdirSync(`${assets}/${folder}`, { recursive: true });
  writeFileSync(
    `${assets}/${folder}/data.json`,
    JSON.stringify({ chapter: 1, number_of_levels: levels.length, levels }),
  );
}
