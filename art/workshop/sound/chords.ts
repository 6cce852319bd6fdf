import { keyOf } from './signal';

export interface Chord {
  name: string;
  bass: number;
  /** Steps of the scale from C (0) to B (11). */
  tones: number[];
}

const kinds: Record<string, readonly number[]> = {
  '': [0, 4, 7],
  m: [0, 3, 7],
  maj7: [0, 4, 7, 11],
  m7: [0, 3, 7, 10],
  7: [0, 4, 7, 10],
  6: [0, 4, 7, 9],
  m6: [0, 3, 7, 9],
  add9: [0, 4, 7, 14],
  madd9: [0, 3, 7, 14],
  maj9: [0, 4, 7, 11, 14],
  m9: [0, 3, 7, 10, 14],
  9: [0, 4, 7, 10, 14],
  69: [0, 4, 7, 9, 14],
  sus: [0, 5, 7],
  sus2: [0, 2, 7],
  '7sus': [0, 5, 7, 10],
  '9sus': [0, 5, 7, 10, 14],
  dim: [0, 3, 6],
  dim7: [0, 3, 6, 9],
  m7b5: [0, 3, 6, 10],
  aug: [0, 4, 8],
  '7b9': [0, 4, 7, 10, 13],
  mmaj7: [0, 3, 7, 11],
  5: [0, 7],
};

/** Reads a chord's name, such as 'Cm7/G'. */
export function chord(name: string): Chord {
  const [, rootName, kind = '', bassName = rootName] = /^([A-G][#b]?)([^/]*)(?:\/([A-G][#b]?))?$/.exec(name) ?? [];
  const steps = kinds[kind];
  if (!rootName || !steps) throw new Error(`"${name}" is no chord`);
  const root = keyOf(`${rootName}0`);
  return { name, bass: keyOf(`${bassName}0`) % 12, tones: steps.map(step => (root + step) % 12) };
}
