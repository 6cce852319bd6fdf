import { type TrackedGame, Tracker } from './Tracker';
import { TrackerEventNames } from './TrackerEventNames';
import { TrackerSession } from './TrackerSession';

const { MEMORY_START, MEMORY_END, MATCH3_START, MATCH3_END, WORDS_START, WORDS_END } = TrackerEventNames.minigames;
const GAMES = {
  memorySession: { game: 'Memory', start: MEMORY_START, end: MEMORY_END },
  match3Session: { game: 'Match3', start: MATCH3_START, end: MATCH3_END },
  crosswordSession: { game: 'Crossword', start: WORDS_START, end: WORDS_END },
} as const;
export type MinigameSession = keyof typeof GAMES;

/** Times each of the small games. The app going away doesn't interrupt them. */
export class MinigamesTracker extends Tracker<'minigames'> {
  private readonly sessions = {
    memorySession: this.sessionOf('memorySession'),
    match3Session: this.sessionOf('match3Session'),
    crosswordSession: this.sessionOf('crosswordSession'),
  };

  constructor(game: TrackedGame) {
    super(game, 'minigames');
  }

  override startSession(name?: MinigameSession) {
    if (!name) return;
    this.sessions[name].start();
    this.firebaseLogEvent(GAMES[name].start, Date.now());
  }

  override endSession(name?: MinigameSession) {
    if (!name || !this.sessions[name].isRunning) return;
    this.sessions[name].end();
    const { game, end } = GAMES[name];
    this.firebaseLogEvent(end, { averageSessionTimeSpent: this.getData()[`averageSession${game}`] });
  }

  override endAllSessions() {
    for (const name of Object.keys(GAMES) as MinigameSession[]) this.endSession(name);
  }

  private sessionOf(name: MinigameSession) {
    const { game } = GAMES[name];
    return new TrackerSession(this, `numberOf${game}Sessions`, `averageSession${game}`);
  }
}
