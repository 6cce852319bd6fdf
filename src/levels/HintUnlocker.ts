/** What the display needs to build one hint button. */
export interface HintConfig {
  x: number;
  y: number;
  hint_type?: string;
  texture: readonly [string, string];
}

export interface HintConfigs {
  hint?: HintConfig;
  flashHint?: HintConfig;
  autoHint?: HintConfig;
}

/** Decides which hints a level offers; there are none yet. */
export const hintGuiConfigs = (): HintConfigs => ({});
