/** How long a player of this level may linger before something is pointed out. */
export const hookDelay = (level: number) => (level < 5 ? 7000 : level < 10 ? 10_000 : level < 20 ? 12_000 : 15_000);

const PLENTY_OF_SUNS = 77;

/** Whoever is short of suns is not hurried to spend them. */
export const playPointerDelay = (level: number, suns: number) =>
  level ** 2 + 2000 + (suns < PLENTY_OF_SUNS ? 10_000 : 0);
