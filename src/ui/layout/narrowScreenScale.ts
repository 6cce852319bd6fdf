const WIDE = 16 / 9;

/** How much what stands side by side along the top has to shrink where the screen is narrower than 16:9. */
export const narrowScreenScale = ({ width, height }: { width: number; height: number }) =>
  1 + Math.min(0, width / height - WIDE) / 2;
