import type { Craft } from '../workshop/crafts';
import type { Job } from '../workshop/Job';
import type { ChapterOrder } from './chapter';
import { chapters } from './chapters';
import type { PackOrder } from './dailyPack';
import { dailyPlaces } from './dailyPlaces';
import { laterChapters } from './later/chapters';
import type { LevelOrder } from './level';

const story = [...chapters, ...laterChapters];
const folderOf = (chapter: number) =>
  `${chapter < chapters.length ? 'dynamic' : 'content'}/chapters/chapter${chapter + 1}`;
const inPlaces = (name: string, ending: string) => `art/scenes/places/${name}.${ending}`;

/** The files of the library that hold something of which these files speak. */
export function propsNamed(sources: Parameters<Craft>[0], speaking: string[]): string[] {
  const words = new Set(speaking.flatMap(file => sources.text(file).match(/[\w-]+/g) ?? []));
  return sources.files
    .filter(file => /^art\/scenes\/props\/.+\.svg$/.test(file))
    .filter(file => [...sources.text(file).matchAll(/^<g id="([^"]+)/gm)].some(([, id]) => words.has(id!)));
}

/** What only places that are visited again are made with. */
const RETURNING = /^art\/scenes\/(again|weather)\.ts$/;

/** A place becomes a level: its picture, what to find in it, and where that lies. */
export function levelJob(sources: Parameters<Craft>[0], place: string, folder: string): Job {
  const own = [inPlaces(place, 'ts'), inPlaces(place, 'txt')];
  const isReturn = place.startsWith('again/');
  const [, first] = (isReturn && /from '\.\.\/([\w-]+)'/.exec(sources.text(own[0]!))) || [];
  const files = first ? [...own, inPlaces(first, 'ts')] : own;
  const tools = sources.files.filter(file =>
    /^art\/scenes\/(?!chapter|crafts|daily|draft|look|sheet)\w+\.ts$/.test(file),
  );
  return {
    source: inPlaces(place, 'txt'),
    module: 'art/scenes/level.ts',
    order: { place, folder } satisfies LevelOrder,
    from: [...files, ...tools.filter(file => first || !RETURNING.test(file)), ...propsNamed(sources, files)],
    gives: [`${folder}/`],
  };
}

export const levels: Craft = sources =>
  story.flatMap((chapter, i) =>
    chapter.levels.map(({ place }, k) => levelJob(sources, place, `${folderOf(i)}/levels/level${k + 1}`)),
  );

const PACK = 'dynamic/daily_challenge/challenge1';

/** The places of the daily challenge, and their list. */
export const dailyPack: Craft = sources => [
  ...dailyPlaces.map((place, i) => levelJob(sources, place, `${PACK}/level${i + 1}`)),
  {
    source: 'art/scenes/dailyPlaces.ts',
    module: 'art/scenes/dailyPack.ts',
    order: { folder: PACK } satisfies PackOrder,
    from: dailyPlaces.map(place => inPlaces(place, 'txt')),
    gives: [`${PACK}/data.json`],
  },
];

/** The chapters' configurations and conversations. */
export const chapterFiles: Craft = () =>
  story.map(({ closing, levels }, i) => ({
    source: 'art/scenes/chapters.ts',
    module: 'art/scenes/chapter.ts',
    order: { chapter: i + 1, folder: folderOf(i) } satisfies ChapterOrder,
    from: levels.map(({ place }) => inPlaces(place, 'txt')),
    gives: [
      `${folderOf(i)}/data.json`,
      `${folderOf(i)}/events/conversation1/`,
      ...(closing ? [`${folderOf(i)}/events/conversation2/`] : []),
    ],
  }));
