import type { Craft } from '../workshop/crafts';
import type { ChapterOrder } from './chapter';
import { chapters } from './chapters';
import type { LevelOrder } from './level';

const folderOf = (chapter: number) => `dynamic/chapters/chapter${chapter + 1}`;
const inPlaces = (name: string, ending: string) => `art/scenes/places/${name}.${ending}`;

/** The files of the library that hold something of which these files speak. */
export function propsNamed(sources: Parameters<Craft>[0], speaking: string[]): string[] {
  const words = new Set(speaking.flatMap(file => sources.text(file).match(/[\w-]+/g) ?? []));
  return sources.files
    .filter(file => /^art\/scenes\/props\/.+\.svg$/.test(file))
    .filter(file => [...sources.text(file).matchAll(/^<g id="([^"]+)/gm)].some(([, id]) => words.has(id!)));
}

/** Every place of the story becomes a level: its picture, what to find in it, and where that lies. */
export const levels: Craft = sources => {
  const tools = sources.files.filter(file => /^art\/scenes\/(?!chapter|crafts)\w+\.ts$/.test(file));
  return chapters.flatMap((chapter, i) =>
    chapter.levels.map(({ place }, k) => {
      const folder = `${folderOf(i)}/levels/level${k + 1}`;
      return {
        source: inPlaces(place, 'txt'),
        module: 'art/scenes/level.ts',
        order: { place, folder } satisfies LevelOrder,
        from: [
          inPlaces(place, 'ts'),
          inPlaces(place, 'txt'),
          ...tools,
          ...propsNamed(sources, [inPlaces(place, 'ts'), inPlaces(place, 'txt')]),
        ],
        gives: [`${folder}/`],
      };
    }),
  );
};

/** The chapters' configurations and conversations. */
export const chapterFiles: Craft = () =>
  chapters.map(({ closing, levels }, i) => ({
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
