import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { scriptOf } from './garden';
import { gardens, layoutsOf, openGarden } from './gardens';

/** The script of one garden, or the list of all. */
export interface GardenDataOrder {
  garden?: string;
  target: string;
}

export async function make({ garden, target }: GardenDataOrder, assets: string): Promise<void> {
  const data = garden ? scriptOf(await openGarden(garden)) : await layoutsOf(gardens);
  const file = join(assets, target);
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, JSON.stringify(data));
}
