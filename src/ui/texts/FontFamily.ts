/** The game's typeface in its three colourings. */
export const FontFamily = {
  DEFAULT: 'boogaloo',
  DARK: 'boogaloo_dark',
  TEAL: 'boogaloo_teal',
} as const;
