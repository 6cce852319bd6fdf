/** One piece for its whole life, wherever it lies. */
export interface Piece {
  readonly kind: number;
}

export interface Field {
  column: number;
  row: number;
}

/** A piece and the field it now belongs to. */
export interface Placed extends Field {
  piece: Piece;
}

/** A swap that would make a row, with the piece that would stand in it. */
export interface PossibleMove {
  from: Field;
  to: Field;
}

/** What happens next on the board, in the order in which it is to be shown. */
export type Step =
  | { type: 'swap'; moves: Placed[] }
  /** The swap made no row: both go back. */
  | { type: 'back'; moves: Placed[] }
  /** Rows vanish. The chain counts how many did since the player's move. */
  | { type: 'match'; rows: Placed[][]; chain: number }
  /** By column, each from the bottom up; pieces nobody has seen come from above. */
  | { type: 'fall'; columns: Placed[][] }
  /** No swap would help: everything goes, and new pieces come. */
  | { type: 'clear'; pieces: Piece[] };

interface GridConfig {
  columns: number;
  rows: number;
  kinds: number;
  random?: () => number;
}

const ROW = 3;
/** How often new pieces are drawn again for a board that can go on. */
const DRAWS = 60;
/** Steps right and down. */
const NEIGHBOURS = [
  [1, 0],
  [0, 1],
  [-1, 0],
  [0, -1],
] as const;

const range = (count: number) => Array.from({ length: count }, (_, i) => i);

/** The rules of the board: what a swap makes vanish, what falls, and what can still be done. */
export class Match3Grid {
  readonly columns: number;
  readonly rows: number;
  /** All of them, row after row. */
  readonly fields: Field[];
  /** All rows and columns of the board. */
  private readonly lines: Field[][];
  private readonly kinds: number;
  private readonly random: () => number;
  /** By row from the top, then by column. */
  private readonly cells: (Piece | undefined)[][];

  constructor({ columns, rows, kinds, random = Math.random }: GridConfig) {
    this.columns = columns;
    this.rows = rows;
    this.kinds = kinds;
    this.random = random;
    this.fields = range(rows).flatMap(row => range(columns).map(column => ({ column, row })));
    const across = range(rows).map(row => range(columns).map(column => this.fieldAt(column, row)!));
    this.lines = [...across, ...range(columns).map(column => across.map(line => line[column]!))];
    this.cells = range(rows).map(() => Array<Piece | undefined>(columns).fill(undefined));
  }

  fieldAt(column: number, row: number): Field | undefined {
    return column < 0 || column >= this.columns ? undefined : this.fields[row * this.columns + column];
  }

  at({ column, row }: Field): Piece | undefined {
    return this.cells[row]?.[column];
  }

  private put({ column, row }: Field, piece: Piece | undefined) {
    this.cells[row]![column] = piece;
  }

  // ---- the course of a move ----

  /** Two neighbours change places. At the end of the steps the board waits for the next move. */
  *swap(a: Field, b: Field): Generator<Step> {
    yield { type: 'swap', moves: this.exchange(a, b) };
    if (this.findRows().length) yield* this.settle();
    else yield { type: 'back', moves: this.exchange(a, b) };
  }

  /** Until every field is full, nothing lies in a row, and there is something to do. */
  *settle(): Generator<Step> {
    for (let chain = 0; ; ) {
      const rows = this.findRows();
      if (rows.length) yield this.remove(rows, chain++);
      else if (!this.isFull) yield { type: 'fall', columns: this.fill() };
      else if (this.isPlayable) return;
      else yield this.clear();
    }
  }

  private exchange(a: Field, b: Field): Placed[] {
    const [first, second] = [this.at(a)!, this.at(b)!];
    this.put(a, second);
    this.put(b, first);
    return [
      { ...b, piece: first },
      { ...a, piece: second },
    ];
  }

  private remove(rows: Placed[][], chain: number): Step {
    for (const field of rows.flat()) this.put(field, undefined);
    return { type: 'match', rows, chain };
  }

  private clear(): Step {
    const pieces = this.fields.map(field => this.at(field)!);
    for (const field of this.fields) this.put(field, undefined);
    return { type: 'clear', pieces };
  }

  get isFull(): boolean {
    return this.cells.every(line => line.every(Boolean));
  }

  // ---- rows ----

  /** Three and more of a kind in line, as long as they go. */
  findRows(): Placed[][] {
    return this.lines.flatMap(line => this.rowsIn(line));
  }

  private rowsIn(line: Field[]): Placed[][] {
    const groups: Placed[][] = [];
    let kind: number | undefined;
    for (const field of line) {
      const piece = this.at(field);
      if (!piece) kind = undefined;
      else if (piece.kind === kind) groups.at(-1)!.push({ ...field, piece });
      else {
        kind = piece.kind;
        groups.push([{ ...field, piece }]);
      }
    }
    return groups.filter(({ length }) => length >= ROW);
  }

  // ---- falling ----

  private fill(): Placed[][] {
    const old = range(this.columns).map(column => this.drop(column));
    const gaps = this.fields.filter(field => !this.at(field)).reverse(); // from the bottom up
    for (let draw = 0; draw < DRAWS; draw++) {
      this.drawInto(gaps);
      if (this.isPlayable || this.findRows().length) break;
    }
    for (const field of gaps) old[field.column]!.push({ ...field, piece: this.at(field)! });
    return old;
  }

  /** Lets what is left of a column fall, the lowest first. */
  private drop(column: number): Placed[] {
    const falling: Placed[] = [];
    let lowest = this.rows - 1;
    for (let row = lowest; row >= 0; row--) {
      const piece = this.at({ column, row });
      if (!piece) continue;
      if (row !== lowest) {
        this.put({ column, row }, undefined);
        this.put({ column, row: lowest }, piece);
        falling.push({ column, row: lowest, piece });
      }
      lowest--;
    }
    return falling;
  }

  private drawInto(gaps: Field[]) {
    for (const field of gaps) this.put(field, undefined);
    for (const field of gaps) this.put(field, { kind: this.drawKind(field) });
  }

  /** None of the neighbours', so that new pieces alone never make a row. */
  private drawKind({ column, row }: Field): number {
    const around = [this.at({ column: column - 1, row }), this.at({ column: column + 1, row })];
    const taken = [...around, this.at({ column, row: row + 1 })].map(piece => piece?.kind);
    const free = range(this.kinds).filter(kind => !taken.includes(kind));
    return free[Math.floor(this.random() * free.length)]!;
  }

  // ---- what can be done ----

  get isPlayable(): boolean {
    return this.findMoves(1).length > 0;
  }

  findMoves(limit = Infinity): PossibleMove[] {
    const found: PossibleMove[] = [];
    for (const from of this.fields) {
      for (const [right, down] of NEIGHBOURS) {
        const to = this.fieldAt(from.column + right, from.row + down);
        if (to && this.wouldMatch(from, to)) found.push({ from, to });
        if (found.length >= limit) return found;
      }
    }
    return found;
  }

  private wouldMatch(from: Field, to: Field): boolean {
    const mover = this.at(from);
    const other = this.at(to);
    if (!mover || !other || mover.kind === other.kind) return false;
    this.put(from, other);
    this.put(to, mover);
    const isRow = this.lengthThrough(to, 1, 0) >= ROW || this.lengthThrough(to, 0, 1) >= ROW;
    this.put(from, mover);
    this.put(to, other);
    return isRow;
  }

  private lengthThrough(field: Field, right: number, down: number): number {
    return 1 + this.countAlike(field, right, down) + this.countAlike(field, -right, -down);
  }

  private countAlike({ column, row }: Field, right: number, down: number): number {
    const { kind } = this.cells[row]![column]!;
    let count = 0;
    while (this.cells[row + (count + 1) * down]?.[column + (count + 1) * right]?.kind === kind) count++;
    return count;
  }

  /** The three pieces that the move would line up. */
  rowOf({ from, to }: PossibleMove): Piece[] {
    this.exchange(from, to);
    const mover = this.at(to)!;
    const line = this.findRows().find(row => row.some(({ piece }) => piece === mover))!;
    this.exchange(from, to);
    const place = line.findIndex(({ piece }) => piece === mover);
    const start = Math.max(0, Math.min(place - 1, line.length - ROW));
    return line.slice(start, start + ROW).map(({ piece }) => piece);
  }
}
