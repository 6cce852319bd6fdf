/** A glow that sets a button off from a busy picture. */
export interface ButtonLight {
  isOver: boolean;
  intensity: number;
  /** Its diameter in heights of the button. */
  size: number;
}

export const ButtonLight = {
  OVER: {
    SMALL: { isOver: true, intensity: 0.6, size: 2.5 },
    MEDIUM: { isOver: true, intensity: 0.45, size: 2.5 },
    BIG: { isOver: true, intensity: 0.3, size: 3.5 },
  },
  UNDER: {
    SMALL: { isOver: false, intensity: 0.2, size: 2 },
    MEDIUM: { isOver: false, intensity: 0.15, size: 2.5 },
    BIG: { isOver: false, intensity: 0.2, size: 3.5 },
  },
} satisfies Record<string, Record<string, ButtonLight>>;
