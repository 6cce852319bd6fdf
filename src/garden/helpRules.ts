const PLENTY_OF_SUNS = 77;

/** Whoever is short of suns is not hurried to spend them. */
export const playPointerDelay = (level: number, suns: number) =>
  level ** 2 + 2000 + (suns < PLENTY_OF_SUNS ? 10_000 : 0);
