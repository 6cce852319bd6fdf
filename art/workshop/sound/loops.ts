import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { basename, dirname, extname, join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { loopLength } from './Desk';
import type { Effect } from './effect';
import { scoreOf } from './notes';
import { readSong } from './Song';
import { rate } from './signal';

export interface LoopsOrder {
  sources: string[];
  target: string;
}

async function secondsOf(source: string): Promise<number> {
  if (source.endsWith('.song')) {
    const song = readSong(await readFile(source, 'utf8'));
    return song.length ?? scoreOf(song).length;
  }
  const { default: effect }: { default: Effect } = await import(pathToFileURL(resolve(source)).href);
  return effect.length;
}

/** Writes the exact seconds of each loop, by its key. */
export async function make({ sources, target }: LoopsOrder, assets: string): Promise<void> {
  const lengths = sources.map(async source => {
    return [basename(source, extname(source)), loopLength(await secondsOf(source)) / rate] as const;
  });
  const file = join(assets, target);
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, JSON.stringify(Object.fromEntries(await Promise.all(lengths))));
}
