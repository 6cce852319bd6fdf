import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Job, placeOf } from './Job';
import { fingerprintOf, type Sources } from './Sources';

/** What a job's files were last made of. */
export interface Stamp {
  fingerprint: string;
  files: string[];
}

export const stamps = 'node_modules/.cache/workshop/stamps';
/** Where workers keep what isn't finished. */
export const benches = 'node_modules/.cache/workshop/benches';
export const nameOf = (job: Job) => `${fingerprintOf(job.gives.join())}.json`; // one file each: several builds may run at once

const formats = 'art/workshop/formats/index.ts';
/** Quick to make, so it's looked at again when the game expects something else of it. */
const isAllData = ({ gives }: Job) => gives.every(file => file.endsWith('.json'));

export function fingerprint(job: Job, sources: Sources): string {
  const modules = [job.module, ...job.from.filter(file => file.endsWith('.ts')), ...(isAllData(job) ? [formats] : [])];
  const files = new Set([...job.from, ...modules.flatMap(module => [...sources.codeOf(module)])]);
  return fingerprintOf(JSON.stringify(job.order), ...Array.from(files, file => sources.fingerprint(file)));
}

function read(name: string): Stamp | undefined {
  try {
    return JSON.parse(readFileSync(join(stamps, name), 'utf8'));
  } catch {
    return undefined; // never made, or written by halves: it's made again
  }
}

/** Whether the job's files are there, made of the sources as they are now. */
export function isFresh(job: Job, fingerprint: string): boolean {
  const stamp = read(nameOf(job));
  return stamp?.fingerprint === fingerprint && stamp.files.every(file => existsSync(placeOf(file)));
}

export function remember(job: Job, stamp: Stamp): void {
  mkdirSync(stamps, { recursive: true });
  const before = read(nameOf(job))?.files ?? [];
  for (const file of before.filter(file => !stamp.files.includes(file))) rmSync(placeOf(file), { force: true });
  writeFileSync(join(stamps, nameOf(job)), JSON.stringify(stamp));
}

/** Takes the files of sources that are gone out of the game. */
export function forgetAllBut(jobs: Job[]): void {
  mkdirSync(stamps, { recursive: true });
  const names = new Set(jobs.map(nameOf));
  const stillMade = new Set(jobs.flatMap(job => job.gives));
  for (const name of readdirSync(stamps).filter(name => !names.has(name))) {
    for (const file of read(name)?.files ?? []) {
      if (!stillMade.has(file)) rmSync(placeOf(file), { force: true });
    }
    rmSync(join(stamps, name));
  }
}
