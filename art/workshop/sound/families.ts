import { decibelsOf } from './signal';

/** What a family of sounds must be like. */
export interface FamilyRules {
  /** Loudness in LUFS as the game plays it, how far it may be off, and whether the loudest 400 ms count or the whole. */
  target: number;
  tolerance: number;
  measure: 'moment' | 'whole';
  /** The highest centre of the spectrum, in hertz. */
  bright: number;
  /** The most beating between partials; not judged in noises. */
  rough?: number;
  /** The least percentage of the energy under 250 Hz and over 4 kHz: without them a band sounds like a small radio. */
  bass?: number;
  air?: number;
  /** The most decibels by which the loudness may step where a loop closes. */
  seam?: number;
}

/** What matters most is loudest: effects stand in that order. */
export const families = {
  /** The level is won, the chapter is read: the best sound in the game. */
  win: { target: -15, tolerance: 1.5, measure: 'moment', bright: 3200, rough: 0.16 },
  /** The tunes of smaller prizes. */
  jingle: { target: -17, tolerance: 1.5, measure: 'moment', bright: 3200, rough: 0.16 },
  /** A thing is found, a pair matches. */
  found: { target: -19, tolerance: 1.5, measure: 'moment', bright: 3500, rough: 0.12 },
  /** Notes and chimes: sparkle, reward, something new. */
  fx: { target: -22, tolerance: 1.5, measure: 'moment', bright: 3500, rough: 0.12 },
  /** Things: water, paper, leaves, locks, bags. */
  foley: { target: -24, tolerance: 2, measure: 'moment', bright: 4500 },
  /** Buttons, taps, clicks, and what opens and closes. */
  ui: { target: -26, tolerance: 2, measure: 'moment', bright: 4500 },
  /** Cards, letters and pieces: one after the other. */
  touch: { target: -28.5, tolerance: 2, measure: 'moment', bright: 4500 },
  /** Many at once, or behind all else. */
  small: { target: -33, tolerance: 2, measure: 'moment', bright: 4500 },

  /** Songs to search by. Players hear all songs 6 dB softer, as their slider stands at half. */
  music: { target: -20, tolerance: 1, measure: 'whole', bright: 2600, rough: 0.12, bass: 8, air: 0.2, seam: 9 },
  /** Menu, garden, mini-games. */
  theme: { target: -20, tolerance: 1, measure: 'whole', bright: 2900, rough: 0.14, bass: 8, air: 0.2, seam: 9 },
  /** Day and night. */
  ambience: { target: -32, tolerance: 1.5, measure: 'whole', bright: 3200, seam: 2.5 },
} as const satisfies Record<string, FamilyRules>;

export type Family = keyof typeof families;
export const rulesOf = (family: Family): FamilyRules => families[family];

/** How loud a file must be that the game plays at some volume. */
export const loudnessFor = (family: Family, volume = 1) => families[family].target - decibelsOf(volume);
