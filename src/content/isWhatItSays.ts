import { isRecord } from '../core/isRecord';

/** Without these members a data file can't be read at all. Whether all the rest is sound is seen to when it's made. */
const members: [place: RegExp, string[]][] = [
  [/\/localization\/[\w-]+\.json$/, ['localization']],
  [/\b(chapter|challenge)\d+\/data\.json$/, ['levels']],
  [/\bconversation\d+\/data\.json$/, ['characters', 'conversations']],
  [/\bpositions\.json$/, ['skins']],
  [/\b(flower_pack_\d+|special_flowers)\/data\.json$/, ['flowers']],
  [/\bsegment\d+\/data\.json$/, ['sections']],
];

/** Whether data that came in can be what its file's name says, and not, say, a server's excuse. */
export function isWhatItSays(file: string, data: unknown): boolean {
  const [, needed = []] = members.find(([place]) => place.test(file)) ?? [];
  return !needed.length || (isRecord(data) && needed.every(member => member in data));
}
