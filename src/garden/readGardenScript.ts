import type { GardenRegion, GardenScript } from '../content/ContentTypes';

export interface GardenPlaces {
  /** Pots, their grow points and their flowers' sizes, by label. */
  pots: Record<string, GardenRegion>;
  /** Where dirt can gather, in their order. */
  dirt: GardenRegion[];
  /** Of flowers in pots that don't tell. */
  flowerSize: number;
}

/** The marked places of a garden's picture. They are copies: the file serves other visits too. */
export function readGardenScript({ skins }: GardenScript, usualSize: number): GardenPlaces {
  const places: GardenPlaces = { pots: {}, dirt: [], flowerSize: usualSize };
  for (const [name, entry] of Object.entries(skins.default)) {
    const region = entry[name];
    if (!region?.label) continue;
    const { label } = region;
    const place = { ...region };
    if (/^\d/.test(label)) places.pots[label] = place;
    else if (label.includes('dirt_')) places.dirt.push(place);
    else if (label.includes('flowerSize_')) places.flowerSize = lastNumber(label);
  }
  return places;
}

const lastNumber = (label: string) => Number.parseInt(label.slice(label.lastIndexOf('_') + 1), 10);

/** Of a pot's flowers, where it has a size of its own. */
export function sizeInPot(pots: Record<string, GardenRegion>, pot: number): number | undefined {
  const label = Object.keys(pots).find(name => name.startsWith(`${pot}_size_`));
  return label === undefined ? undefined : lastNumber(label);
}
