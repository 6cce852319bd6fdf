import { basename, dirname } from 'node:path/posix';
import { type Craft, crafts, frameOf } from './crafts';
import { type Job, type Problem, reasonOf } from './Job';
import { inOrderOfPlay } from './orderOfPlay';
import type { Sources } from './Sources';
import { attributeOf, numbersIn, rootOf } from './svg';

export interface Plan {
  jobs: Job[];
  /** What is wrong with the sources as a whole. */
  problems: Problem[];
  /** False when a craft could not tell its jobs. */
  whole: boolean;
}

/** All work that the sources ask for, in the order of play. */
export async function planFor(
  sources: Pick<Sources, 'files' | 'text'>,
  table: Record<string, Craft> = crafts,
): Promise<Plan> {
  const failures: Problem[] = [];
  const work = Object.entries(table).map(async ([name, craft]) => {
    try {
      return await craft(sources);
    } catch (error) {
      failures.push({ source: `art (${name})`, reason: reasonOf(error) });
      return [];
    }
  });
  const jobs = inOrderOfPlay((await Promise.all(work)).flat());
  const whole = !failures.length;
  const problems = [
    ...failures,
    ...madeTwice(jobs),
    ...(whole ? unknownFiles(sources, jobs) : []),
    ...frameFaults(sources),
  ];
  return { jobs, problems, whole };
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
function unknownFiles(sources: Pick<Sources, 'files'>, jobs: Job[]): Problem[] {
  const used = new Set(jobs.flatMap(job => [...job.from, job.source]));
  return sources.files
    .filter(file => /^art\/(splash|boot|static|dynamic|content)\//.test(file) && !/\.(test\.ts|md)$/.test(file))
    .filter(file => !used.has(file))
    .map(source => ({ source, reason: 'nothing in the game is made of such a file' }));
}

/** What the code looks for in each atlas: `button_nineslice 100x100`, or only a name where any size will do. */
function frameFaults(sources: Pick<Sources, 'files' | 'text'>): Problem[] {
  const wanted: Record<string, string[]> = JSON.parse(sources.text('art/atlases.json'));
  const drawings = new Map(sources.files.flatMap(file => (frameOf(file) ? [[file.replace(/\.\w+$/, ''), file]] : [])));
  const folders = new Set(Array.from(drawings.values(), file => dirname(file)));
  return [...folders].flatMap(folder => {
    const frames = (wanted[basename(folder)] ?? []).map(frame => frame.split(' '));
    const byDay = folder.replaceAll('nightSpecific', 'daySpecific'); // whose drawings the night may use
    const fileOf = (name?: string) => drawings.get(`${folder}/${name}`) ?? drawings.get(`${byDay}/${name}`);
    const missing = frames.filter(([name]) => !fileOf(name)).map(([name]) => name);
    const problems = missing.length
      ? [{ source: folder, reason: `frames that the code looks for are missing: ${missing.join(', ')}` }]
      : [];
    for (const [name, size] of frames) {
      const file = fileOf(name);
      if (!size || !file?.endsWith('.svg')) continue;
      const drawn = sizeOf(sources.text(file));
      if (drawn !== size) problems.push({ source: file, reason: `measures ${drawn}, the game needs ${size}` });
    }
    return problems;
  });
}

const sizeOf = (svg: string) =>
  numbersIn(attributeOf(rootOf(svg), 'viewBox') ?? '')
    .slice(2)
    .join('x');
