/** A process of its own that makes one job after the other: drawing takes all of a core. */
import { mkdir, mkdtemp, rename, rm } from 'node:fs/promises';
import { constants, setPriority } from 'node:os';
import { dirname, join } from 'node:path';
import sharp from 'sharp';
import { type Job, placeOf, reasonOf } from './Job';
import { makeFiles } from './makeFiles';
import { benches } from './stamps';

/** What a worker tells when it's done: the files below `assets/`, or what went wrong. */
export type Outcome = { files: string[] } | { reason: string };

if (process.argv.includes('--patient')) setPriority(constants.priority.PRIORITY_LOW);
sharp.concurrency(1);
sharp.cache(false);

/** Works on a bench of its own first, so that `assets/` never holds half a file. */
async function work(job: Job): Promise<string[]> {
  await mkdir(benches, { recursive: true });
  const bench = await mkdtemp(join(benches, 'bench-'));
  try {
    const files = await makeFiles(job, bench);
    for (const file of files) {
      await mkdir(dirname(placeOf(file)), { recursive: true });
      await rename(join(bench, file), placeOf(file));
    }
    return files;
  } finally {
    await rm(bench, { recursive: true, force: true });
  }
}

process.on('message', async (job: Job) => {
  const outcome: Outcome = await work(job).then(
    files => ({ files }),
    error => ({ reason: reasonOf(error) }),
  );
  process.send?.(outcome);
});
process.on('disconnect', () => process.exit());
