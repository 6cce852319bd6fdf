/*
 * Shows on screen what Match3Grid works out. A swap or the start of the game yields a series of
 * steps; run plays them one after another, and only then picks a new hint and opens the board to
 * the player. The grid knows pieces as plain objects, and the pieces map ties each to its
 * Match3Item. Opening the board also starts the hint timer, and closing it stops the timer.
 */
import Phaser from 'phaser';
import { wait } from '../../engine/wait';
import { createSparks } from '../createSparks';
import { panAt } from '../panAt';
import type { RunTarget, Spot } from '../Tally';
import { type Field, Match3Grid, type Piece, type Placed, type PossibleMove, type Step } from './Match3Grid';
import { type Direction, type ItemBoard, Match3Item } from './Match3Item';

export interface Match3BoxConfig {
  scene: Phaser.Scene;
  /** Of the middle. */
  x: number;
  y: number;
  width: number;
  height: number;
  items: { horizontal: number; vertical: number; different: number; margin: number; padding: number };
  /** How long the player may think before the first hint, in ms. */
  hint_timeout_delay: number;
  animation_duration: number;
  items_spritesheet: string;
  /** Of the pieces' frames, without the number of their kind. */
  item_frame: string;
  /**
   * Gets the centres of the burst pieces, row by row, once a burst has ended. A swap that is taken
   * back reports an empty list.
   */
  pointsCallBack: (match: boolean, rows: Spot[][]) => void;
}

/** A move to show the player. */
export interface HintDisplay {
  scene: Phaser.Scene;
  x: number;
  y: number;
  /** Where the piece should go. */
  tweenX: number;
  tweenY: number;
  hint_item: Match3Item;
  /** All that would lie in a row, that piece included. */
  items: Match3Item[];
}

const EVENTS = {
  SHOW_HINT: 'hint_signal',
  INPUT_ENABLED: 'game_input_enabled_signal',
  INPUT_DISABLED: 'game_input_disabled_signal',
} as const;

const STEPS: Record<Direction, readonly [right: number, down: number]> = {
  LEFT: [-1, 0],
  RIGHT: [1, 0],
  UP: [0, -1],
  DOWN: [0, 1],
};

// The pace of the board, in ms.
const BETWEEN_FALLING = { min: 60, max: 130 };
const BETWEEN_BURSTS = 45;
const REST = 120;
/** Each piece of a row, and each row of a chain, sounds higher. */
const HIGHER_PIECE = 0.06;
const HIGHER_CHAIN = 0.18;

/** Plays what the rules say: takes the player's swaps, lets pieces burst and fall, and knows a move when asked. */
export abstract class Match3GameBox implements ItemBoard {
  readonly EVENTS = EVENTS;
  readonly grid: Match3Grid;
  /** Of the next hint. */
  hint?: PossibleMove;
  hint_timeout?: Phaser.Time.TimerEvent;
  protected permission_to_interact = false;
  /**
   * While this is true, interaction can't be switched on, and run ends after the step in hand.
   */
  protected isStopped = false;
  /**
   * Keyed by the piece object itself, not by its kind. makeNewItem adds entries and take removes
   * them, so a piece without an entry is one that hasn't appeared yet or is already bursting.
   */
  protected readonly pieces = new Map<Piece, Match3Item>();
  protected readonly layer: Phaser.GameObjects.Layer;
  protected readonly cell: { width: number; height: number };
  private readonly sparks: Phaser.GameObjects.Particles.ParticleEmitter;

  constructor(readonly config: Match3BoxConfig) {
    const { scene, width, height, items } = config;
    const { horizontal: columns, vertical: rows, different: kinds, margin } = items;
    this.grid = new Match3Grid({ columns, rows, kinds });
    this.cell = { width: (width - margin) / columns, height: (height - margin) / rows };
    this.createBackground();
    this.layer = scene.add.layer();
    this.sparks = createSparks(scene);
  }

  /**
   * Runs inside the constructor: grid and cell are ready, but layer, sparks and the subclass's own
   * field initialisers are not. What it adds to the scene lies beneath the pieces, as the layer is
   * added afterwards.
   */
  protected abstract createBackground(): void;

  setUp(total_score = 1_000_000, total_pairs = 1_000_000, one_pair = 3): RunTarget {
    return { total_score, total_pairs, one_pair };
  }

  /** Begins the game. */
  generateItems() {
    void this.run(this.grid.settle());
  }

  // ---- the player's part ----

  get interaction() {
    return this.permission_to_interact;
  }

  set interaction(isAllowed: boolean) {
    // A stopped board turns true into false here, so the lines below read the getter and not the
    // argument. The event goes out on every assignment, even when nothing has changed.
    this.permission_to_interact = isAllowed && !this.isStopped;
    if (this.interaction) this.startHintTimeout();
    else this.killHinttimeout();
    this.config.scene.events.emit(this.interaction ? EVENTS.INPUT_ENABLED : EVENTS.INPUT_DISABLED);
  }

  /**
   * Returns false when the piece has no field or the neighbour would lie off the board; true means
   * only that the swap has begun, even if it is taken back later. It neither checks nor closes
   * interaction, so the caller has to keep a second swap out until run has finished.
   */
  makeSwap({ parent_field: field }: Match3Item, direction: Direction): boolean {
    const [right, down] = STEPS[direction];
    const other = field && this.grid.fieldAt(field.column + right, field.row + down);
    if (!other) return false;
    void this.run(this.grid.swap(field, other));
    return true;
  }

  getAudioLocation(x: number): number {
    const { columns } = this.grid;
    const first = this.placeOf({ column: 0, row: 0 }).x;
    const last = this.placeOf({ column: columns - 1, row: 0 }).x;
    return panAt(x, this.config.scene.scale.width / 2, first, last);
  }

  // ---- showing the steps ----

  /** Step by step, on the scene's own clock: whatever pauses the scene pauses the board, and it goes on afterwards. */
  private async run(steps: Iterable<Step>) {
    // The steps come from a generator that changes the grid only when the next one is asked for.
    // While a step is being shown the grid already stands at its result, but no further. Turning
    // the steps into an array first would let the grid run ahead to the end of the chain.
    for (const step of steps) {
      await this.show(step);
      if (this.isStopped) return;
    }
    // There is a move to pick, because settle ends only on a playable board. The hint is set
    // before the board opens, so that listeners to INPUT_ENABLED find the new one.
    this.hint = Phaser.Math.RND.pick(this.grid.findMoves());
    this.interaction = true;
  }

  private show(step: Step): Promise<unknown> {
    switch (step.type) {
      case 'swap':
        return this.move(step.moves);
      case 'back':
        this.config.pointsCallBack(true, []);
        return this.move(step.moves);
      case 'match':
        return this.burst(step.rows, step.chain);
      case 'fall':
        return this.letFall(step.columns);
      case 'clear':
        return Promise.all(step.pieces.map((piece, i) => this.take(piece)?.dispose({ delay: 15 * i, rate: 0.8 })));
    }
  }

  private move(moves: Placed[]) {
    return Promise.all(
      moves.map(({ piece, ...field }) => this.pieces.get(piece)!.sendItemTo(field, this.placeOf(field))),
    );
  }

  private async burst(rows: Placed[][], chain: number) {
    const bursts = rows.flatMap(row =>
      row.map(async ({ piece, ...field }, i) => {
        const { x, y } = this.placeOf(field);
        // The first piece of the first burst plays at 1.1; the third piece of the next burst in
        // the chain at 1.1 + 0.12 + 0.18 = 1.4.
        const rate = 1.1 + HIGHER_PIECE * i + HIGHER_CHAIN * chain;
        await this.take(piece)?.dispose({ delay: BETWEEN_BURSTS * i, rate });
        this.sparks.explode(6, x, y);
      }),
    );
    await Promise.all(bursts);
    // Rows are passed on whole, so a piece at a corner appears in both of its rows although it
    // bursts once.
    this.config.pointsCallBack(
      true,
      rows.map(row => row.map(field => this.placeOf(field))),
    );
  }

  private async letFall(columns: Placed[][]) {
    await Promise.all(columns.map(falling => this.letColumnFall(falling)));
    await wait(this.config.scene, REST);
  }

  private async letColumnFall(falling: Placed[]) {
    // Pieces start one by one from the bottom, and only the fall that started last is awaited at
    // the end. A column in which nothing falls is done at once.
    let landed: Promise<void> | undefined;
    for (const { piece, ...field } of falling) {
      await wait(this.config.scene, Phaser.Math.Between(BETWEEN_FALLING.min, BETWEEN_FALLING.max));
      if (this.isStopped) return;
      const item = this.pieces.get(piece) ?? this.makeNewItem(piece, field.column);
      landed = item.fallTo(field, this.placeOf(field));
    }
    await landed;
  }

  private take(piece: Piece): Match3Item | undefined {
    const item = this.pieces.get(piece);
    this.pieces.delete(piece); // a piece in two rows bursts once
    return item;
  }

  /** It slips out from under the panel's upper edge. */
  private makeNewItem(piece: Piece, column: number): Match3Item {
    const { scene, items, items_spritesheet, item_frame, animation_duration } = this.config;
    const [width, height] = [this.cell.width - items.padding, this.cell.height - items.padding];
    // Row -0.5 puts the centre on the upper edge of the top cells: with 5 rows of height 100 that
    // is (-0.5 - 2) × 100 = 250 above the middle.
    const { x, y } = this.placeOf({ column, row: -0.5 });
    const picture = [items_spritesheet, item_frame + piece.kind] as const;
    const item = new Match3Item(scene, { x, y, piece, picture, width, height, animation_duration }, this);
    this.layer.add(item);
    this.pieces.set(piece, item);
    return item;
  }

  protected placeOf({ column, row }: Field) {
    const { x, y } = this.config;
    const { columns, rows } = this.grid;
    // The board is centred on x and y: of 7 columns, column 3 lies on x and column 0 three cells
    // to its left.
    return {
      x: x + (column - (columns - 1) / 2) * this.cell.width,
      y: y + (row - (rows - 1) / 2) * this.cell.height,
    };
  }

  // ---- hints ----

  startHintTimeout() {
    this.killHinttimeout();
    if (!this.interaction) return;
    const { scene, hint_timeout_delay } = this.config;
    this.hint_timeout = scene.time.delayedCall(hint_timeout_delay, () => void this.showHint());
  }

  killHinttimeout() {
    this.hint_timeout?.remove();
    this.hint_timeout = undefined;
  }

  /** Gives the move that the player could make; nothing is drawn here. */
  showHint(emit = true): HintDisplay | undefined {
    const { hint, grid } = this;
    const { scene } = this.config;
    // Empty before the first hint is chosen, and also when the field it starts from holds no piece
    // with an item, as can happen while a burst is running.
    const hint_item = hint && this.pieces.get(grid.at(hint.from)!);
    if (!hint_item) return undefined;
    const { x: tweenX, y: tweenY } = this.placeOf(hint.to);
    // rowOf swaps the two pieces in the grid and back again, so the hint must still fit the board
    // as it lies.
    const items = grid.rowOf(hint).map(piece => this.pieces.get(piece)!);
    const display = { scene, x: hint_item.x, y: hint_item.y, tweenX, tweenY, hint_item, items };
    if (emit) scene.events.emit(EVENTS.SHOW_HINT, display);
    return display;
  }
}
