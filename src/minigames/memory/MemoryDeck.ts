import type { RunTarget } from '../Tally';

/** How the cards lie. What is left out is chosen to fit the rest. */
export interface MemoryTiles {
  /** Rows. */
  vertical: number;
  /** Columns. */
  horizontal: number;
  /** Cards of one picture. */
  tiles_match: number;
  /** How many pictures there are; without any the cards show numbers. */
  card_keys?: number;
  getaway_tune: string;
  match_tune: string;
  /** Between board and cards, and between cards, on a screen 1080 high. */
  margin: number;
  padding: number;
  /** The picture of each card, in dealing order. */
  colordeck: string[];
}

export interface CardSlot {
  x: number;
  y: number;
  width: number;
  height: number;
}

const clamp = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value));
const range = (count: number) => Array.from({ length: count }, (_, i) => i);

/** Cards are a little taller than wide, or lie on their side; they never look like tiles. */
const WIDEST_CARD = 0.82;
const WIDEST_GAP = 40;

/** Chooses the cards of a run and shuffles them. */
export class MemoryDeck {
  tiles!: MemoryTiles;

  constructor(protected readonly random: () => number = Math.random) {}

  setUp(wishes: Partial<MemoryTiles>): RunTarget {
    const tiles = this.checkHorizontalAndVertical(wishes);
    this.tiles = {
      ...tiles,
      tiles_match: this.checkTilesMatch(tiles),
      getaway_tune: wishes.getaway_tune ?? 'tile_getaway',
      match_tune: wishes.match_tune ?? 'tile_match',
      margin: wishes.margin ?? 50,
      padding: wishes.padding ?? 10,
      card_keys: wishes.card_keys,
      colordeck: [],
    };
    this.tiles.colordeck = this.generateColordeck(this.makeArrayOfEveryCardKey());
    return { total_pairs: this.groups, one_pair: this.tiles.tiles_match };
  }

  protected get groups(): number {
    const { vertical, horizontal, tiles_match } = this.tiles;
    return (vertical * horizontal) / tiles_match;
  }

  private checkHorizontalAndVertical({ vertical, horizontal, tiles_match }: Partial<MemoryTiles>) {
    const rows = vertical || (!horizontal || horizontal < 6 ? 2 : horizontal < 9 ? 3 : 4);
    const columns = horizontal || (rows < 3 ? 5 : rows < 4 ? 7 : 10);
    return { vertical: clamp(rows, 2, 4), horizontal: clamp(columns, 4, 11), tiles_match };
  }

  private checkTilesMatch({ vertical, horizontal, tiles_match }: ReturnType<typeof this.checkHorizontalAndVertical>) {
    return tiles_match && (vertical * horizontal) % tiles_match === 0 ? tiles_match : vertical;
  }

  private makeArrayOfEveryCardKey(): string[] {
    return this.shuffle(range(this.tiles.card_keys ?? 0).map(i => String(i + 1)));
  }

  private generateColordeck(keys: string[]): string[] {
    const pictures = range(this.groups).map(i => keys[i] ?? `unique${i + 1}`);
    return this.shuffle(pictures.flatMap(key => Array<string>(this.tiles.tiles_match).fill(key)));
  }

  /** Where the cards lie round 0, 0, row after row, on a screen 1080 high. */
  layOut(width: number, height: number): CardSlot[] {
    const { horizontal, vertical, padding } = this.tiles;
    const share = (length: number, count: number) => (length - padding * (count - 1)) / count;
    const slot = { width: share(width, horizontal), height: share(height, vertical) };
    const isUpright = slot.width < 1.1 * slot.height;
    const card = isUpright
      ? { width: Math.min(slot.width, WIDEST_CARD * slot.height), height: slot.height }
      : { width: slot.width, height: Math.min(slot.height, WIDEST_CARD * slot.width) };
    const step = (slotSide: number, cardSide: number) => Math.min(slotSide + padding, cardSide + WIDEST_GAP);
    const [right, down] = [step(slot.width, card.width), step(slot.height, card.height)];
    return range(horizontal * vertical).map(i => ({
      ...card,
      x: ((i % horizontal) - (horizontal - 1) / 2) * right,
      y: (Math.floor(i / horizontal) - (vertical - 1) / 2) * down,
    }));
  }

  private shuffle<T>(list: T[]): T[] {
    for (let i = list.length - 1; i > 0; i--) {
      const other = Math.floor(this.random() * (i + 1));
      [list[i], list[other]] = [list[other]!, list[i]!];
    }
    return list;
  }
}
