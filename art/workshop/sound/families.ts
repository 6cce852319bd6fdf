/** What a family of sounds must be like. */
export interface FamilyRules {
  /** Loudness in LUFS, how far it may be off, and whether the loudest 400 ms count or the whole. */
  target: number;
  tolerance: number;
  measure: 'moment' | 'whole';
  /** The highest centre of the spectrum, in hertz. */
  bright: number;
  /** The most beating between partials; not judged in noises. */
  rough?: number;
  /** The most decibels by which the loudness may step where a loop closes. */
  seam?: number;
}

export const families = {
  /** Buttons, taps, clicks. */
  ui: { target: -27, tolerance: 2, measure: 'moment', bright: 3000, rough: 0.12 },
  /** Notes and chimes: found, sparkle, reward. */
  fx: { target: -20, tolerance: 2, measure: 'moment', bright: 3500, rough: 0.12 },
  /** Things: water, paper, leaves, locks, bags. */
  foley: { target: -22, tolerance: 2, measure: 'moment', bright: 4500 },
  /** The same, for those that the game plays at half their volume or less. */
  softened: { target: -17, tolerance: 2, measure: 'moment', bright: 4500 },
  /** Won, lost, chapter, new card. */
  jingle: { target: -17, tolerance: 1.5, measure: 'moment', bright: 3200, rough: 0.16 },
  /** Songs to search by. */
  music: { target: -23, tolerance: 1, measure: 'whole', bright: 1900, rough: 0.12, seam: 9 },
  /** Menu, garden, mini-games. */
  theme: { target: -20, tolerance: 1, measure: 'whole', bright: 2300, rough: 0.14, seam: 9 },
  /** Day and night. */
  ambience: { target: -32, tolerance: 1.5, measure: 'whole', bright: 3200, seam: 2.5 },
} as const satisfies Record<string, FamilyRules>;

export type Family = keyof typeof families;
export const rulesOf = (family: Family): FamilyRules => families[family];
