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
  levels: Level[];
}

/** The story, place by place. */
export const chapters: Chapter[] = [
  {
    opening: "Good morning! The old greenhouse has been asleep for years. Let's find what we need to wake it up.",
    levels: [{ place: 'greenhouse', unused: [1, 2, 3, 6, 7, 9] }],
  },
  {
    opening: "The toymaker's lamp is still on, in all this rain! Half of his toys have gone astray. Shall we help him?",
    levels: [{ place: 'toymaker', unused: [4, 8] }, { place: 'beach' }],
  },
];
