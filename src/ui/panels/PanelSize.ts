/** Sizes of popup panels in design pixels. */
export const PanelSize = {
  SMALL: { width: 875, height: 485 },
  REWARD: { width: 875, height: 537 },
  MEDIUM: { width: 875, height: 610 },
  LARGE: { width: 875, height: 700 },
  LARGER: { width: 875, height: 750 },
  EXTRA_LARGE: { width: 875, height: 800 },
  LEVEL_LIST: { width: 1002, height: 860 },
  SETTINGS: { width: 875, height: 900 },
  WIDE: { width: 1425, height: 610 },
} as const;

/**
 * Derived from the table with its exact numbers: a new entry joins by itself, while a pair such as
 * 875 by 500 does not fit.
 */
export type PanelSize = (typeof PanelSize)[keyof typeof PanelSize];
