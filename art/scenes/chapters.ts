import { type Speech, speeches } from './speeches';

/** One place to search. */
interface Level {
  /** Name of its files in `places/`. */
  place: string;
  /** Items, by their turn in the place's list, that the story leaves alone; other ways to play use them all. */
  unused?: number[];
}

export interface Chapter {
  /** What is said when the chapter opens. */
  opening: Speech[];
  /** What is said before its last level. */
  closing?: Speech[];
  levels: Level[];
}

/** The story, place by place. */
export const chapters: Chapter[] = [
  {
    opening: speeches.greenhouse,
    levels: [
      { place: 'greenhouse', unused: [1, 2, 3, 6, 7, 9, 10, 11] },
      { place: 'kitchen', unused: [3, 5, 8, 10] },
      { place: 'attic', unused: [3, 6, 8] },
    ],
  },
  {
    opening: speeches.harbour,
    levels: [
      { place: 'harbour', unused: [3, 6, 9, 10] },
      { place: 'market', unused: [2, 5, 8, 11] },
      { place: 'cabin', unused: [1, 6, 10] },
    ],
  },
  {
    opening: speeches.toymaker,
    levels: [{ place: 'toymaker', unused: [2, 7] }, { place: 'beach' }, { place: 'station' }],
  },
  {
    opening: speeches.farm,
    levels: [
      { place: 'farmyard', unused: [4, 6] },
      { place: 'music-room', unused: [5, 8] },
      { place: 'camp', unused: [1, 4, 11] },
      { place: 'flower-shop', unused: [2, 6, 9] },
      { place: 'fair', unused: [3, 8] },
    ],
  },
  {
    opening: speeches.library,
    levels: [
      { place: 'library', unused: [2, 11] },
      { place: 'jungle', unused: [0, 11] },
      { place: 'ice-pond', unused: [3, 4] },
      { place: 'clouds', unused: [3, 6] },
      { place: 'garden-party', unused: [3, 10] },
    ],
  },
  {
    opening: speeches.parcel,
    levels: [
      { place: 'post-office', unused: [7, 9, 11] },
      { place: 'tulip-mill', unused: [7, 11] },
      { place: 'oasis', unused: [2, 9] },
      { place: 'reef', unused: [4, 9] },
      { place: 'treehouse', unused: [1, 9] },
    ],
  },
  {
    opening: speeches.glow,
    closing: speeches.moon,
    levels: [
      { place: 'sweet-factory', unused: [7, 8] },
      { place: 'ski-hut', unused: [1, 7] },
      { place: 'observatory', unused: [7, 9, 10] },
      { place: 'castle-hall', unused: [8, 11] },
      { place: 'potion-cellar', unused: [2, 7] },
      { place: 'circus', unused: [7, 10] },
      { place: 'moon', unused: [5, 7] },
    ],
  },
  {
    opening: speeches.visit,
    closing: speeches.arrival,
    levels: [
      { place: 'clockmaker', unused: [4, 7] },
      { place: 'laundry-yard', unused: [5, 7] },
      { place: 'classroom', unused: [9, 11] },
      { place: 'museum', unused: [7, 11] },
      { place: 'tea-garden', unused: [5, 11] },
      { place: 'puppet-theatre', unused: [1, 11] },
      { place: 'rooftops', unused: [5, 9] },
    ],
  },
];
