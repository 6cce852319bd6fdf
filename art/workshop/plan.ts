import { basename } from 'node:path/posix';
import { type Craft, crafts } from './crafts';
import { type Job, type Problem, reasonOf } from './Job';
import { inOrderOfPlay } from './orderOfPlay';
import type { Sources } from './Sources';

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
    .filter(file => /^art\/(splash|boot|static|dynamic)\//.test(file) && !/\.(test\.ts|md)$/.test(file))
    .filter(file => !used.has(file))
    .map(source => ({ source, reason: 'nothing in the game is made of such a file' }));
}

/** What the code looks for in each atlas: `button_nineslice 100x100`, or only a name where any size will do. */
function frameFaults(sources: Pick<Sources, 'files' | 'text'>): Problem[] {
  const wanted: Record<string, string[]> = JSON.parse(sources.text('art/atlases.json'));
  const drawings = new Set(sources.files);
  const folders = new Set(sources.files.flatMap(file => /^.+\/spritesheet\/.+(?=\/[^/]+\.svg$)/.exec(file) ?? []));
  return [...folders].flatMap(folder => {
    const frames = (wanted[basename(folder)] ?? []).map(frame => frame.split(' '));
    const byDay = folder.replaceAll('nightSpecific', 'daySpecific'); // whose drawings the night may use
    const fileOf = (name?: string) =>
      drawings.has(`${folder}/${name}.svg`) ? `${folder}/${name}.svg` : `${byDay}/${name}.svg`;
    const missing = frames.filter(([name]) => !drawings.has(fileOf(name))).map(([name]) => name);
    const problems = missing.length
      ? [{ source: folder, reason: `frames that the code looks for are missing: ${missing.join(', ')}` }]
      : [];
    for (const [name, size] of frames) {
      if (!size || missing.includes(name)) continue;
      const drawn = sizeOf(sources.text(fileOf(name)));
      if (drawn !== size) problems.push({ source: fileOf(name), reason: `measures ${drawn}, the game needs ${size}` });
    }
    return problems;
  });
}

const sizeOf = (svg: string) => /\sviewBox="\S+ \S+ (\S+) (\S+)"/.exec(svg)?.slice(1).join('x');
