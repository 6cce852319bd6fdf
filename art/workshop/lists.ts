import type { Job, Problem } from './Job';

/** An entry of a list, as the engine's loader reads it. */
interface Entry {
  type: string;
  key: string;
  [url: string]: string | string[];
}

/** The files that a loading screen fetches, by the sections of its list. */
type List = Record<string, { files: Entry[] }>;

/** The loading screens ask for all of them, even while one is empty. */
const listNames = [
  'splashAssets',
  'splashAssets_daySpecific',
  'splashAssets_nightSpecific',
  'bootAssets',
  'staticAssets',
  'staticAssets_daySpecific',
  'staticAssets_nightSpecific',
];

/** A list is named after the folder whose files it holds; what only the day or the night needs has its own. */
function listOf(file: string): string {
  const time = /(day|night)Specific/.exec(file)?.[0];
  return `${file.split('/')[0]}Assets${time ? `_${time}` : ''}`;
}

/** Songs and ambiences are fetched when they play: nobody waits for them. English and prices come with the code. */
const listed = (file: string) =>
  /^(splash|boot|static)\/(?!fonts\/|sounds\/(music|ambience)\/|json\/(localization|economy)\/)/.test(file);

/** What the files of one name are to the engine: one or several entries under the same key. */
function entriesOf(path: string, endings: string[]): Entry[] {
  const key = path.split('/').at(-1)!;
  const url = (ending: string) => `./assets/${path}.${ending}`;
  const picture = endings.find(ending => /^(png|webp|jpg)$/.test(ending));
  const sounds = endings.filter(ending => /^(ogg|mp3)$/.test(ending)).reverse(); // ogg first: it loops without a gap
  if (picture && endings.includes('xml')) {
    return [{ type: 'bitmapFont', key, textureURL: url(picture), fontDataURL: url('xml') }];
  }
  if (picture && endings.includes('json')) {
    return [{ type: 'atlas', key, textureURL: url(picture), atlasURL: url('json') }];
  }
  const entries: Entry[] = [];
  if (endings.includes('creature_pack')) entries.push({ type: 'binary', key, url: url('creature_pack') });
  if (picture) entries.push({ type: 'image', key, url: url(picture) });
  if (endings.includes('json')) entries.push({ type: 'json', key, url: url('json') });
  if (sounds[0]) entries.push({ type: 'audio', key, url: sounds.length > 1 ? sounds.map(url) : url(sounds[0]) });
  return entries;
}

/** Writes down which files the loading screens fetch, and under which keys. */
export function listsFor(jobs: Pick<Job, 'source' | 'gives'>[]): { lists: Record<string, List>; problems: Problem[] } {
  const lists: Record<string, List> = Object.fromEntries(listNames.map(name => [name, {}]));
  const problems: Problem[] = [];
  const endings = new Map<string, string[]>();
  const sources = new Map<string, string>();
  for (const { source, gives } of jobs) {
    for (const file of gives.filter(listed)) {
      const [, path, ending] = /^(.+)\.(\w+)$/.exec(file) ?? [];
      if (!path || !ending) continue;
      endings.set(path, [...(endings.get(path) ?? []), ending]);
      sources.set(path, source);
    }
  }
  const holders = new Map<string, string>();
  for (const [path, ofPath] of endings) {
    const key = path.split('/').at(-1)!;
    const holder = holders.get(key);
    if (holder) {
      problems.push({ source: sources.get(path)!, reason: `the key "${key}" is taken by ${sources.get(holder)}` });
      continue;
    }
    holders.set(key, path);
    const section = path.split('/')[1]!;
    const list = (lists[listOf(path)] ??= {});
    (list[section] ??= { files: [] }).files.push(...entriesOf(path, ofPath.sort()));
  }
  return { lists, problems };
}
