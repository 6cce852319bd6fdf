/*
 * Writes one JSON file for the game, choosing its content by the order.
 */
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { scriptOf } from './garden';
import { conversationsOf, gardeners } from './gardeners';
import { gardens, layoutsOf, openGarden } from './gardens';

/** The script of one garden, the list of all, or what their gardeners say. */
export interface GardenDataOrder {
  garden?: string;
  hasGardeners?: boolean;
  target: string;
}

export async function make({ garden, hasGardeners, target }: GardenDataOrder, assets: string): Promise<void> {
  // A function, so that the lists aren't built when a single garden is wanted. A named garden wins
  // over hasGardeners.
  const ofAll = () => (hasGardeners ? conversationsOf(gardeners) : layoutsOf(gardens));
  const data = garden ? scriptOf(await openGarden(garden)) : await ofAll();
  const file = join(assets, target);
  // Creates missing parent folders too, and doesn't fail if they exist.
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, JSON.stringify(data));
}
