import type { Job } from './Job';

/** Where the player comes by, in this order; the longest beginning that fits counts. */
const way = [
  'splash/',
  'boot/',
  'dynamic/sounds/music/mainTitle',
  'static/',
  'dynamic/json/',
  'dynamic/walkthrough/',
  'dynamic/sounds/music/levelScene/',
  'dynamic/flower_packs/',
  'dynamic/chapters/chapter1/',
  'dynamic/sounds/',
  'dynamic/chapters/',
  'dynamic/images/garden/',
  'dynamic/collection/',
  'dynamic/',
];
const firstSteps = way.indexOf('dynamic/chapters/chapter1/');

function step({ gives: [file = ''] }: Job): number {
  const [place = ''] = way.filter(place => file.startsWith(place)).sort((a, b) => b.length - a.length);
  return way.indexOf(place);
}

/** Needed for the first screens and the first chapter. */
export const comesFirst = (job: Job) => step(job) <= firstSteps;

export const inOrderOfPlay = (jobs: Job[]) =>
  jobs.toSorted(
    (a, b) => step(a) - step(b) || (a.gives[0] ?? '').localeCompare(b.gives[0] ?? '', 'en', { numeric: true }),
  );
