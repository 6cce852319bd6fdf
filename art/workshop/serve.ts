/**
 * The workshop beside the dev server: a process of its own that answers what `vitePlugin.ts` asks. With `--patient`
 * it goes on building, in the order of play, until the whole game is there, and then what its server hands out.
 */
import { availableParallelism } from 'node:os';
import { type Problem, reasonOf, waitsForServer } from './Job';
import { Workers } from './Workers';
import { Workshop } from './Workshop';

export type Question = { need: string } | { changed: string };
/** A file is there, or cannot be; or files were made anew. */
export type Answer = { ready: string; reason?: string } | { made: string[] };

const answer = (message: Answer) => process.send?.(message);
const tell = ({ source, reason }: Problem) => console.error(`${source}: ${reason}`);
const patient = process.argv.includes('--patient');

const cores = availableParallelism();
const background = new Workers(Math.ceil(cores / 2), true); // the other half is for the game and its browser
const workshop = new Workshop(background, new Workers(cores), made => answer({ made }));
let surveyed = survey();

async function survey(): Promise<void> {
  (await workshop.survey()).forEach(tell);
}

async function goOn(): Promise<void> {
  await surveyed;
  if (!patient) return;
  await workshop.build(job => !waitsForServer(job), tell);
  await workshop.stock(tell);
}

async function bring(file: string): Promise<void> {
  try {
    await surveyed;
    await workshop.need(file);
    answer({ ready: file });
  } catch (error) {
    answer({ ready: file, reason: reasonOf(error) });
  }
}

async function follow(source: string): Promise<void> {
  surveyed = survey();
  await surveyed;
  await workshop.renew(source).catch(error => tell({ source, reason: reasonOf(error) }));
  await goOn();
}

process.on('message', (question: Question) => {
  if ('need' in question) void bring(question.need);
  else void follow(question.changed);
});
process.on('disconnect', () => process.exit());
void goOn();
