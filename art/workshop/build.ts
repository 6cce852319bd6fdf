/**
 * Builds the game's files: `npm run assets`, or only some of them: `npm run assets boot/images static/sounds`.
 * With `--first` it stops when the first screens and the first chapter are there.
 */
import { availableParallelism } from 'node:os';
import type { Job, Problem } from './Job';
import { comesFirst } from './orderOfPlay';
import { Workshop } from './Workshop';

const started = performance.now();
const places = process.argv.slice(2).filter(word => !word.startsWith('--'));
const onlyFirst = process.argv.includes('--first');
const wanted = (job: Job) =>
  (!onlyFirst || comesFirst(job)) &&
  (!places.length || places.some(place => job.gives.some(file => file.startsWith(place))));

const problems: Problem[] = [];
const tell = (problem: Problem) => {
  problems.push(problem);
  console.error(`${problem.source}: ${problem.reason}`);
};

const workshop = new Workshop(availableParallelism());
(await workshop.survey()).forEach(tell);
await workshop.build(wanted, tell);
workshop.close();

const seconds = ((performance.now() - started) / 1000).toFixed(1);
if (problems.length) {
  console.error(`The game's files are not complete: ${problems.length} problems, listed above.`);
  process.exitCode = 1;
} else {
  console.log(`The game's files are ready (${seconds} s).`);
}
