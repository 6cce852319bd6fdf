import { GameConstants } from '../core/GameConstants';

/** Levels, flowers and cards: the first of each kind come with the game, all others are fetched when they are needed. */
const PACKAGED = {
  chapters: { numbers: GameConstants.chapters_in_apk, path: './assets/dynamic/chapters/' },
  flowers: {
    numbers: [GameConstants.specialFlowerPackId, ...GameConstants.flower_packs_in_apk],
    path: 'assets/dynamic/flower_packs/',
  },
  collection: { numbers: GameConstants.collection_segments_in_apk, path: 'assets/dynamic/collection/' },
};

/** Also the name of its folder among the downloads. */
export type ContentKind = keyof typeof PACKAGED;

/** It comes with the game. */
export const isPackaged = (kind: ContentKind, number: number) =>
  (PACKAGED[kind].numbers as readonly number[]).includes(number);

/** Of a file, from wherever it has come. */
export const pathTo = (kind: ContentKind, number: number, file: string) =>
  (isPackaged(kind, number) ? PACKAGED[kind].path : `${kind}/`) + file;
