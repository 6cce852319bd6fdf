import type { Game } from '../Game';

/** Five levels a day, each from another place. As long as there are none, the story goes on instead. */
export class DailyChallengeManager {
  constructor(private readonly game: Pick<Game, 'chapterManager'>) {}

  /** Nothing can be played today, or nothing any more. */
  isLocked(): boolean {
    return true;
  }

  getChallenge(): number | undefined {
    return undefined;
  }

  getLevelItems(): number | undefined {
    return undefined;
  }

  /** Chapters that the next levels come from and that aren't here. */
  getQueue(): number[] {
    return [];
  }

  startScene() {
    return this.game.chapterManager.startScene();
  }
}
