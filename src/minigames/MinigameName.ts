/** The small games, as the launcher tells them apart. */
export const MinigameName = { MATCH_3: 'Match 3', MEMORY: 'Memory', CROSSWORD: 'Crossword' } as const;

export type MinigameName = (typeof MinigameName)[keyof typeof MinigameName];
