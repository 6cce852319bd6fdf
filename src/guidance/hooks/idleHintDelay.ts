/** How long a player of this level may linger, in the hunt or in the garden, before something is pointed out. */
export const idleHintDelay = (level: number) => (level < 5 ? 7000 : level < 10 ? 10_000 : level < 20 ? 12_000 : 15_000);
