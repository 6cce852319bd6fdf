/** One place to search. */
interface Level {
  /** Name of its files in `places/`. */
  place: string;
  /** Items, by their turn in the place's list, that the story leaves alone; other ways to play use them all. */
  unused?: number[];
}

interface Chapter {
  /** What Jasmine says when the chapter opens. */
  opening: string;
  /** What she says before its last level. */
  closing?: string;
  levels: Level[];
}

/** The story, place by place. */
export const chapters: Chapter[] = [
  {
    opening:
      "Good morning! The old greenhouse has been asleep for years, but look: the sun still finds the way in. Let's wake it up together!",
    levels: [
      { place: 'greenhouse', unused: [1, 2, 3, 6, 7, 9, 10, 11] },
      { place: 'kitchen', unused: [3, 5, 8, 10] },
      { place: 'attic', unused: [3, 6, 8] },
    ],
  },
  {
    opening:
      'In the attic lay a letter from the harbour: seeds from far away are waiting there for our garden. Smell the sea already?',
    levels: [
      { place: 'harbour', unused: [3, 6, 9, 10] },
      { place: 'market', unused: [2, 5, 8, 11] },
      { place: 'cabin', unused: [1, 6, 10] },
    ],
  },
  {
    opening:
      "Such rain, and the toymaker's lamp is still on! Half of his toys have gone astray, and they have a train to catch. Shall we help?",
    levels: [{ place: 'toymaker', unused: [2, 7] }, { place: 'beach' }, { place: 'station' }],
  },
  {
    opening:
      'A card from the captain! An old friend of the valley kept every flower she ever loved. First to her farm, where the road begins!',
    levels: [
      { place: 'farmyard', unused: [4, 6] },
      { place: 'music-room', unused: [5, 8] },
      { place: 'camp', unused: [1, 4, 11] },
      { place: 'flower-shop', unused: [2, 6, 9] },
      { place: 'fair', unused: [3, 8] },
    ],
  },
  {
    opening:
      'One flower is still missing, and nobody knows its name. If it was ever written down, then in the old library. Hush, the dragon is asleep!',
    levels: [
      { place: 'library', unused: [2, 11] },
      { place: 'jungle', unused: [0, 11] },
      { place: 'ice-pond', unused: [3, 4] },
      { place: 'clouds', unused: [3, 6] },
      { place: 'garden-party', unused: [3, 10] },
    ],
  },
  {
    opening:
      'A parcel, and no sender on it! Inside lies one single seed, and it hums. The postmaster knows that stamp: it comes from very far away!',
    levels: [
      { place: 'post-office', unused: [7, 9, 11] },
      { place: 'tulip-mill', unused: [7, 11] },
      { place: 'oasis', unused: [2, 9] },
      { place: 'reef', unused: [4, 9] },
      { place: 'treehouse', unused: [1, 9] },
    ],
  },
  {
    opening:
      'The humming seed has sprouted, and it glows in the dark! Who plants flowers that shine? Somebody has left a trail of sugar in the snow...',
    closing:
      "So this is where the humming seeds come from: a garden on the moon! We can't arrive with empty hands. Quick, what did we bring?",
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
    opening:
      'The moon gardener is coming to visit us! When exactly? The old clockmaker will know. And nothing is washed, painted or baked yet!',
    closing: 'Look up, everybody, there she comes! And all of this began with one old greenhouse, and with you.',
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
