import { type Job, waitsForServer } from './Job';

/** Where the player comes by, in this order; the longest beginning that fits counts. */
const way = [
  'splash/',
  'boot/',
  'static/',
  'dynamic/json/',
  'dynamic/walkthrough/',
  'dynamic/flower_packs/',
  'dynamic/collection/segment1/data.json',
  'content/flowers/',
  'content/collection/',
  'content/chapters/',
  'dynamic/chapters/chapter1/',
  'dynamic/sounds/music/mainTitle',
  'dynamic/sounds/music/levelScene/',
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

/** A song or an ambience: the game begins without it. */
export const isLongSound = ({ gives: [file = ''] }: Job) => /\/sounds\/(music|ambience)\//.test(file);

/** Flowers grow in the valley one at a time, and for every new player the iris comes first. */
const isLaterFlower = ({ gives: [file = ''] }: Job) =>
  /\/flower_packs\/.+\.png$/.test(file) && !file.endsWith('/iris.png');

/** Needed for the first screens and the first chapter. */
export const comesFirst = (job: Job) =>
  step(job) <= firstSteps && !isLongSound(job) && !isLaterFlower(job) && !waitsForServer(job);

export const inOrderOfPlay = (jobs: Job[]) =>
  jobs.toSorted(
    (a, b) =>
      Number(comesFirst(b)) - Number(comesFirst(a)) ||
      step(a) - step(b) ||
      (a.gives[0] ?? '').localeCompare(b.gives[0] ?? '', 'en', { numeric: true }),
  );
