/** Characters that a bitmap text draws as the icon of a resource. */
export const Glyph = {
  STAR: '\u00bd',
  SUN: '\u0152',
  WATER: '\u00b6',
  COIN: '\u00bc',
  HINT: '\u00c6',
  COMBO: '\u2260',
} as const;
