import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';

export interface CopyOrder {
  source: string;
  target: string;
}

/** Takes a data file into the game; JSON loses its blanks on the way. */
export async function make({ source, target }: CopyOrder, assets: string): Promise<void> {
  const text = await readFile(source, 'utf8');
  const file = join(assets, target);
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, source.endsWith('.json') ? JSON.stringify(JSON.parse(text)) : text);
}
