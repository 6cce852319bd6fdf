import { crafts } from './crafts';
import { type Job, type Problem, reasonOf } from './Job';
import { inOrderOfPlay } from './orderOfPlay';
import type { Sources } from './Sources';

/** All work that the sources ask for, in the order of play, and what is wrong with them as a whole. */
export async function planFor(sources: Sources): Promise<{ jobs: Job[]; problems: Problem[] }> {
  const problems: Problem[] = [];
  const work = Object.entries(crafts).map(async ([name, craft]) => {
    try {
      return await craft(sources);
    } catch (error) {
      problems.push({ source: `the ${name}`, reason: reasonOf(error) });
      return [];
    }
  });
  const jobs = inOrderOfPlay((await Promise.all(work)).flat());
  return { jobs, problems: [...problems, ...madeTwice(jobs), ...unknownFiles(sources, jobs)] };
}

function madeTwice(jobs: Job[]): Problem[] {
  const makers = new Map<string, string>();
  return jobs.flatMap(({ source, gives }) =>
    gives.flatMap(file => {
      const maker = makers.get(file);
      if (!maker) makers.set(file, source);
      return maker ? [{ source, reason: `assets/${file} is also made from ${maker}` }] : [];
    }),
  );
}

/** Files among the game's own that nothing is made of: misplaced, or of a kind we cannot build. */
function unknownFiles(sources: Sources, jobs: Job[]): Problem[] {
  const used = new Set(jobs.flatMap(job => [...job.from, job.source]));
  return sources.files
    .filter(file => /^art\/(splash|boot|static|dynamic)\//.test(file) && !/\.(test\.ts|md)$/.test(file))
    .filter(file => !used.has(file))
    .map(source => ({ source, reason: 'nothing in the game is made of such a file' }));
}
