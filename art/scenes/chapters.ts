import type { Place } from './kit';
import greenhouse from './places/greenhouse';

interface Level {
  place: Place;
  seed: number;
  /** How many things the picture hides, and which of them the story leaves alone. */
  count: number;
  unused?: number[];
}

interface Chapter {
  /** What Jasmine says when the chapter opens. */
  opening: string;
  levels: Level[];
}

export const chapters: Chapter[] = [
  {
    opening: "Good morning! The old greenhouse has been asleep for years. Let's find what we need to wake it up.",
    levels: [{ place: greenhouse, seed: 5, count: 10, unused: [1, 2, 3, 6, 7, 9] }],
  },
];
