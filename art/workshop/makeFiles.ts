import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { faultsIn, isData } from './formats';
import type { Job } from './Job';

const filesBelow = async (folder: string) =>
  (await readdir(folder, { recursive: true, withFileTypes: true }))
    .filter(entry => entry.isFile())
    .map(entry =>
      join(entry.parentPath, entry.name)
        .slice(folder.length + 1)
        .replaceAll('\\', '/'),
    );

/** Makes a job's files in an empty folder and gives their names. What the game could not read is refused. */
export async function makeFiles({ module, order, gives }: Job, folder: string): Promise<string[]> {
  const { make } = await import(pathToFileURL(module).href);
  await make(order, folder);
  const files = await filesBelow(folder);
  const faults = gives.filter(file => !file.endsWith('/') && !files.includes(file)).map(file => `${file} was not made`);
  for (const file of files.filter(isData)) {
    const name = files.length > 1 ? `${file}: ` : ''; // else it's clear from the source
    faults.push(...faultsIn(file, await readFile(join(folder, file))).map(fault => name + fault));
  }
  if (faults.length) throw new Error(faults.join('\n  '));
  return files;
}
