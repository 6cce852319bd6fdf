import { existsSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { gunzipSync, gzipSync } from 'node:zlib';
import { decode, encode } from '@msgpack/msgpack';
import { type Job, placeOf, reasonOf } from './Job';
import type { Sources } from './Sources';
import { benches, fingerprint, nameOf, type Stamp, stamps } from './stamps';

/**
 * The files of the first minute, as they were built when somebody last packed them: a fresh clone unpacks them and
 * draws only what has changed since.
 */
const archive = 'art/first-files.gz';

interface Packed {
  stamp: Stamp;
  contents: Uint8Array[];
}

/** By the names of their stamps. */
const read = () => decode(gunzipSync(readFileSync(archive))) as Record<string, Packed>;

/** Uncompressed and always in the same order: so the repository grows only by what is new. */
export function pack(jobs: Job[]): void {
  const packed = Object.fromEntries(
    jobs
      .map(nameOf)
      .sort()
      .map((name): [string, Packed] => {
        const stamp: Stamp = JSON.parse(readFileSync(join(stamps, name), 'utf8'));
        return [name, { stamp, contents: stamp.files.map(file => readFileSync(placeOf(file))) }];
      }),
  );
  writeFileSync(archive, gzipSync(encode(packed), { level: 0 }));
}

/** Where nothing was ever built. Without a sound archive all is drawn. */
export function unpack(): void {
  if (existsSync(stamps) || !existsSync(archive)) return;
  mkdirSync(benches, { recursive: true });
  const bench = mkdtempSync(join(benches, 'archive-'));
  try {
    lay(read(), bench);
  } catch (error) {
    console.warn(`${archive} is of no use: ${reasonOf(error)}`);
  } finally {
    rmSync(bench, { recursive: true });
  }
}

/** Several builds may begin at once: each file comes whole, and all stamps last. */
function lay(packed: Record<string, Packed>, bench: string): void {
  mkdirSync(join(bench, 'stamps'));
  for (const [name, { stamp, contents }] of Object.entries(packed)) {
    for (const [i, file] of stamp.files.entries()) {
      mkdirSync(dirname(placeOf(file)), { recursive: true });
      writeFileSync(join(bench, 'file'), contents[i]!);
      renameSync(join(bench, 'file'), placeOf(file));
    }
    writeFileSync(join(bench, 'stamps', name), JSON.stringify(stamp));
  }
  if (!existsSync(stamps)) renameSync(join(bench, 'stamps'), stamps);
}

/** The share of these jobs for which a fresh clone has to wait. */
export function shareMissing(jobs: Job[], sources: Sources): number {
  try {
    const packed = read();
    const isMissing = (job: Job) => packed[nameOf(job)]?.stamp.fingerprint !== fingerprint(job, sources);
    return jobs.filter(isMissing).length / jobs.length;
  } catch {
    return 1;
  }
}
