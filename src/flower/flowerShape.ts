/** How large a flower's leaves, stem and bloom are; 1 is full-grown. */
export interface FlowerShape {
  leaves: number;
  stem: number;
  bloom: number;
}

const within = (share: number) => Math.min(1, Math.max(0.01, share)); // a bone of no size could not be drawn

/** Leaves come first, then the stem rises, and last the bloom opens: each takes a third of the growth. */
export function flowerShape({ grow, maxGrow }: { grow: number; maxGrow: number }): FlowerShape {
  const third = maxGrow / 3;
  return {
    leaves: within(grow / third),
    stem: within((grow - (third - 5)) / third),
    bloom: within((grow - maxGrow / 1.6) / third),
  };
}
