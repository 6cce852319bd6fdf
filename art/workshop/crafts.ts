import { dirname } from 'node:path/posix';
import { segments } from '../collections/cardSets';
import type { SegmentOrder } from '../collections/segment';
import type { AtlasOrder } from './atlas';
import type { CopyOrder } from './copy';
import type { FigureOrder } from './figurePack';
import type { FlowerOrder } from './flower';
import type { PackOrder } from './flowerPack';
import type { FontOrder, FontSource } from './fontSheet';
import { ENGLISH } from './formats/texts';
import type { Job } from './Job';
import type { PictureOrder } from './picture';
import type { Sources } from './Sources';
import { audioFormats } from './sound/formats';
import type { LoopsOrder } from './sound/loops';
import type { SoundOrder } from './sound/sounding';
import { attributeOf, rootOf } from './svg';

/** Finds the work of one kind among the sources. */
export type Craft = (sources: Pick<Sources, 'files' | 'text'>) => Job[] | Promise<Job[]>;

const below = (path: string) => path.slice('art/'.length);
const inGame = (file: string) => /^art\/(splash|boot|static|dynamic|content)\//.test(file);

/** Atlas and name of a frame. What is easier told than drawn is a module that paints it. */
export const frameOf = (file: string) => /^(.+\/spritesheet\/.+)\/([^/]+)\.(?:svg|ts)$/.exec(file);
const formatOf = (svg: string) => attributeOf(rootOf(svg), 'data-format') ?? 'png';
const isDay = (path: string) => path.includes('daySpecific');
const atNight = (path: string) => path.replaceAll('daySpecific', 'nightSpecific').replace(/_day(?=\.\w+$)/, '_night');

const isFigure = (svg: string) => svg.includes('<metadata id="clips"');
const isFlower = (file: string) => /^art\/(dynamic\/flower_packs|content\/flowers)\//.test(file);
const drawingsAlone = (sources: Pick<Sources, 'files'>) =>
  sources.files.filter(file => inGame(file) && file.endsWith('.svg') && !frameOf(file));

/** A drawing that moves becomes a figure: its parts on one picture, and where they go. */
const figures: Craft = sources =>
  drawingsAlone(sources)
    .filter(drawing => isFigure(sources.text(drawing)) && !isFlower(drawing))
    .map(drawing => {
      const figure = below(drawing).replace(/\.svg$/, '');
      return {
        source: drawing,
        module: 'art/workshop/figurePack.ts',
        order: { drawing, figure } satisfies FigureOrder,
        from: [drawing],
        gives: [`${figure}.creature_pack`, `${figure}.webp`],
      };
    });

/** A flower sways in the garden; the valley's own ones also grow, one at a time: that is work for later. */
const flowers: Craft = sources =>
  drawingsAlone(sources)
    .filter(isFlower)
    .flatMap(drawing => {
      const flower = below(drawing).replace(/\.svg$/, '');
      const job = (grows: boolean, ...endings: string[]): Job => ({
        source: drawing,
        module: 'art/workshop/flower.ts',
        order: { drawing, flower, grows } satisfies FlowerOrder,
        from: [drawing],
        gives: endings.map(ending => flower + ending),
      });
      const garden = job(false, '_character_img.webp', '_character_data.creature_pack');
      return flower.includes('/special_flowers/') ? [garden] : [garden, job(true, '.png', '.json', '.atlas')];
    });

/** The list of each pack's flowers. */
const flowerPacks: Craft = sources => {
  const drawings = drawingsAlone(sources).filter(isFlower);
  const packs = new Set(drawings.map(drawing => drawing.split('/').slice(1, 4).join('/')));
  return [...packs].map(folder => {
    const own = drawings.filter(drawing => drawing.startsWith(`art/${folder}/`));
    return {
      source: `art/${folder}`,
      module: 'art/workshop/flowerPack.ts',
      order: {
        pack: folder.endsWith('special_flowers') ? 'special' : Number(folder.split('_').at(-1)),
        folder,
        drawings: own,
      } satisfies PackOrder,
      from: own,
      gives: [`${folder}/data.json`],
    };
  });
};

/** A drawing becomes a picture. One made for the day also gives the night's, unless that is drawn as well. */
const pictures: Craft = sources =>
  drawingsAlone(sources)
    .filter(drawing => !isFigure(sources.text(drawing)) && !isFlower(drawing))
    .flatMap(drawing => {
      const picture = below(drawing).replace(/svg$/, formatOf(sources.text(drawing)));
      const orders: PictureOrder[] = [{ drawing, picture }];
      if (isDay(drawing) && !sources.files.includes(atNight(drawing))) {
        orders.push({ drawing, picture: atNight(picture), night: true });
      }
      return orders.map(order => ({
        source: drawing,
        module: 'art/workshop/picture.ts',
        order,
        from: [drawing],
        gives: [order.picture],
      }));
    });

/** A folder of drawings becomes an atlas. The night's takes from the day's what it doesn't draw itself. */
const atlases: Craft = sources => {
  const folders = new Map<string, AtlasOrder['frames']>();
  for (const drawing of sources.files.filter(inGame)) {
    const [, folder, name] = frameOf(drawing) ?? [];
    if (!folder || !name) continue;
    for (const [atlas, night] of isDay(folder) ? ([[folder], [atNight(folder), true]] as const) : [[folder] as const]) {
      const frames = folders.get(atlas) ?? [];
      if (!folders.has(atlas)) folders.set(atlas, frames);
      const drawn = frames.findIndex(frame => frame.name === name);
      if (drawn >= 0) frames.splice(drawn, 1);
      frames.push({ name, drawing, night });
    }
  }
  return [...folders].map(([source, frames]) => {
    const atlas = `${below(source)}/${source.split('/').at(-1)}`;
    return {
      source,
      module: 'art/workshop/atlas.ts',
      order: { atlas, frames } satisfies AtlasOrder,
      from: frames.map(frame => frame.drawing),
      gives: [`${atlas}.webp`, `${atlas}.json`],
    };
  });
};

/** A font's source becomes its sheets and their layout. */
const fontSheets: Craft = sources =>
  sources.files
    .filter(file => file.endsWith('.font.json'))
    .map(source => {
      const { icons, sheets }: FontSource = JSON.parse(sources.text(source));
      const folder = below(dirname(source));
      const [main] = Object.keys(sheets);
      return {
        source,
        module: 'art/workshop/fontSheet.ts',
        order: { source, folder } satisfies FontOrder,
        from: [source, ...Object.values(icons)],
        gives: [...Object.keys(sheets).map(sheet => `${folder}/${sheet}.webp`), `${folder}/${main}.xml`],
      };
    });

const typeface: Craft = () => [
  {
    source: 'art/workshop/typeface.ts',
    module: 'art/workshop/fontFile.ts',
    order: { fonts: 'static/fonts' },
    from: [],
    gives: ['static/fonts/boogaloo.ttf', 'static/fonts/OFL.txt'],
  },
];

const isSound = (file: string) => inGame(file) && /\/sounds\/.+(?<!\.test)\.(ts|song)$/.test(file);
const soundFormats = (text: string) =>
  audioFormats.filter(format => /^\s*formats:?\s+(.+)$/m.exec(text)?.[1]?.includes(format) ?? format === 'mp3');

/** A song or an effect is played into files; who waits for one doesn't wait for the other. */
const sounds: Craft = sources =>
  sources.files.filter(isSound).flatMap(source => {
    const sound = below(source).replace(/\.\w+$/, '');
    return soundFormats(sources.text(source)).map(format => ({
      source,
      module: 'art/workshop/sound/sounding.ts',
      order: { source, sound, format } satisfies SoundOrder,
      from: [source],
      gives: [`${sound}.${format}`],
    }));
  });

/** The game learns how long its loops are: some players add silence to their ends. */
const loops: Craft = sources => {
  const looping = sources.files.filter(file => isSound(file) && /\bloop:?\s+(yes|true)\b/.test(sources.text(file)));
  if (!looping.length) return [];
  return [
    {
      source: 'the loops',
      module: 'art/workshop/sound/loops.ts',
      order: { sources: looping, target: 'boot/json/soundLengths.json' } satisfies LoopsOrder,
      from: looping,
      gives: ['boot/json/soundLengths.json'],
    },
  ];
};

const isTranslation = (file: string) => file.includes('/localization/') && file !== ENGLISH;

/** Data files go into the game as they are, once they are known to be sound. */
const copies: Craft = sources =>
  sources.files
    .filter(file => inGame(file) && /(?<!\.font)\.json$/.test(file))
    .map(source => ({
      source,
      module: 'art/workshop/copy.ts',
      order: { source, target: below(source) } satisfies CopyOrder,
      from: isTranslation(source) ? [source, ENGLISH] : [source], // a new text is missing everywhere else
      gives: [below(source)],
    }));

/** The lists of the picture cards. */
const cards: Craft = () =>
  segments.map(({ segment, folder }) => {
    const target = `${folder}/data.json`;
    return {
      source: 'art/collections/cardSets.ts',
      module: 'art/collections/segment.ts',
      order: { segment, target } satisfies SegmentOrder,
      from: [],
      gives: [target],
    };
  });

// Fetched when they are asked for: a slip among the places must not cost the other files.
const cardPictures: Craft = async sources => (await import('../collections/crafts')).cardPictures(sources);
const levels: Craft = async sources => (await import('../scenes/crafts')).levels(sources);
const dailyPack: Craft = async sources => (await import('../scenes/crafts')).dailyPack(sources);
const chapterFiles: Craft = async sources => (await import('../scenes/crafts')).chapterFiles(sources);
const gardens: Craft = async sources => (await import('../gardens/crafts')).gardens(sources);

export const crafts: Record<string, Craft> = {
  pictures,
  atlases,
  figures,
  flowers,
  flowerPacks,
  fontSheets,
  typeface,
  copies,
  sounds,
  loops,
  cards,
  cardPictures,
  levels,
  dailyPack,
  chapterFiles,
  gardens,
};
