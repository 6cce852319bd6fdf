/**
 * Builds the game's files: `npm run assets`, or only some of them: `npm run assets boot/images static/sounds`.
 * With `--first` it makes what the first screens and the first chapter need, and lets the game start in any case;
 * `--without-sounds` leaves out the sounds, which take longest. `npm run first-files` packs the same files for whoever
 * clones the game. What a server hands out later is only made when it's named: `npm run assets content`. With
 * `--patient` it takes its time and leaves the machine to others.
 */
import { availableParallelism } from 'node:os';
import { type Job, type Problem, waitsForServer } from './Job';
import { comesFirst } from './orderOfPlay';
import { Workers } from './Workers';
import { Workshop } from './Workshop';

const started = performance.now();
process.once('disconnect', () => process.exit()); // whoever ordered the build is gone
process.channel?.unref(); // waiting for that keeps nobody here
const places = process.argv.slice(2).filter(word => !word.startsWith('--'));
const onlyFirst = process.argv.includes('--first');
const isPacking = process.argv.includes('--pack');
const isSilent = process.argv.includes('--without-sounds');
const isSound = (path: string) => /\.(mp3|ogg)$/.test(path);
const isWanted = (path: string) => !places.length || places.some(place => path.startsWith(place));
const isLeftOut = (job: Job) =>
  (!places.length && waitsForServer(job)) || (onlyFirst && !comesFirst(job)) || (isSilent && job.gives.some(isSound));
const wanted = (job: Job) => !isLeftOut(job) && job.gives.some(isWanted);

const problems: Problem[] = [];
const tell = (problem: Problem) => {
  problems.push(problem);
  console.error(`${problem.source}: ${problem.reason}`);
};

let made = 0;
const workers = process.argv.includes('--patient') ? new Workers(2, true) : new Workers(availableParallelism());
const workshop = new Workshop(workers, workers, files => {
  made += files.length;
  if (process.stdout.isTTY) process.stdout.write(`\r${made} files made `);
});
(await workshop.survey()).filter(({ source }) => isWanted(source.replace(/^art\//, ''))).forEach(tell);
await workshop.build(wanted, tell);
workshop.close();

if (made && process.stdout.isTTY) console.log();
if (isPacking && !problems.length) workshop.pack(wanted);
if (workshop.shareMissing(comesFirst) > 0.1) {
  console.log('A fresh clone would have to draw more than a tenth of its first files: npm run first-files packs them.');
}
if (problems.length) {
  console.error(`The game's files are not complete: ${problems.length} problems, listed above.`);
  if (!onlyFirst || isPacking) process.exitCode = 1;
} else {
  console.log(`The game's files are ready (${((performance.now() - started) / 1000).toFixed(1)} s).`);
}
