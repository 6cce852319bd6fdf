/** A place on the screen that points come from: its middle and its size. */
export interface Spot {
  x?: number;
  y?: number;
  width?: number;
  height?: number;
}

/** What a run has to reach. One of the totals is enough; a missing one is never reached. */
export interface RunTarget {
  total_score?: number;
  /** Pairs, words or rows. */
  total_pairs?: number;
  /** Hits that make a pair. */
  one_pair?: number;
}

export type ScoredGame = 'MEMORY' | 'MATCH3' | 'CROSSWORD';

/** What a board tells of a move: the card or word that was hit, or the rows of pieces that went. */
export type Scored = (Spot & { pts?: number }) | Spot[][];

/** Points that fly to the score together. */
export interface Shot {
  points: number;
  from?: Spot;
}

/** Keeps the count of a run. Points are promised at the move, and belong to the score when they have landed. */
export class Tally {
  score_value = 0;
  readonly match_points: Scored[] = [];
  readonly wrong_points: (Scored | undefined)[] = [];
  collected_pairs = 0;
  private promised = 0;

  constructor(readonly target: RunTarget) {}

  /** The run is won, and its last point has landed. */
  get isReached(): boolean {
    return this.promised <= 0 && this.isDecided;
  }

  /** The run will be won, whatever still flies. */
  get isDecided(): boolean {
    return this.reaches(this.score_value + this.promised);
  }

  land(points: number) {
    this.score_value += points;
    this.promised -= points;
  }

  /** The shots that a move is worth. */
  count(game: ScoredGame, match: boolean, data?: Scored): Shot[] {
    const shots = this.judge(game, match, data);
    this.promised += shots.reduce((sum, { points }) => sum + points, 0);
    return shots;
  }

  private judge(game: ScoredGame, match: boolean, data: Scored = {}): Shot[] {
    if (Array.isArray(data)) return this.countRows(data);
    if (!match) {
      this.wrong_points.push(data);
      return [];
    }
    this.match_points.push(data);
    if (game === 'CROSSWORD') {
      this.collected_pairs++;
      return wordShots(data.pts ?? 0).map(points => ({ points, from: data }));
    }
    if (this.match_points.length % (this.target.one_pair ?? 1) === 0) this.collected_pairs++;
    return [{ points: 1, from: data }];
  }

  /** The longer the row, the more each of its pieces is worth. */
  private countRows(rows: Spot[][]): Shot[] {
    if (!rows.length) this.wrong_points.push(rows);
    this.match_points.push(...rows.map(row => [row]));
    this.collected_pairs += rows.length;
    return rows.flatMap(row => row.map(from => ({ points: row.length - 2, from })));
  }

  private reaches(score: number): boolean {
    const { total_pairs = Infinity, total_score = Infinity } = this.target;
    return total_pairs <= this.collected_pairs || total_score <= score;
  }
}

/** Ten points a letter, in as few flights as look good. */
function wordShots(letters: number): number[] {
  if (letters < 4) return Array(letters).fill(10);
  return [...(letters % 2 ? [10] : []), ...Array(Math.floor(letters / 2)).fill(20)];
}
