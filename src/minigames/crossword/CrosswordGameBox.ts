/*
 * Bakes the grid into canvas pictures, turns a drag over it into a straight run of letters and
 * asks the word manager whether that is a word. A press starts the drag and hooks follow to the
 * scene's updates and lift to its pointer-up event; both lead to submit, which unhooks them and
 * lets go of the pointer. While `pointer` is set, further presses and hints are turned away. An
 * accepted word is painted into the picture of found words. Presses are not heard until
 * enableInput has been called.
 */
import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { inTune } from '../../core/sound/inTune';
import { findPicture } from '../../ui/findPicture';
import type { NineslicePanel } from '../../ui/panels/NineslicePanel';
import { PanelDecor } from '../../ui/panels/PanelDecor';
import { FontFamily } from '../../ui/texts/FontFamily';
import { createSparks } from '../createSparks';
import { layPanel } from '../layPanel';
import { type Cell, type Direction, stepFrom } from './CrosswordMatrix';
import { angleOf, type Marked, markWord, pitchOf } from './markWord';
import { WordCapsule } from './WordCapsule';
import type { WordManager } from './WordManager';

export interface CrosswordBoxConfig {
  scene: Phaser.Scene;
  /** Of the middle. */
  x: number;
  y: number;
  /** Of each side. */
  size: number;
  manager: WordManager;
  cell_texture: string;
  letter_color: string;
  /** The player begins and ends a drag. */
  onPressed: () => void;
  onReleased: () => void;
}

/**
 * Sent on the scene's own events when a hint starts, with the ends of its path and its duration,
 * so that the scene can lay a hand over the same path.
 */
export const CrosswordBoxEvents = { SHOW_HINT: 'crossword_hint_signal' } as const;

const SOUND = { draw: 'click4', release: 'click1', match: 'tile_match', fail: 'click1_reverse' } as const;
const BACKS = 'letter_cells_back_texture';
const LETTERS = 'letter_cells_front_texture';
const FOUND = 'connected_cells_texture';
const { POINTER_DOWN, POINTER_UP } = Phaser.Input.Events;
const { UPDATE, DESTROY } = Phaser.Scenes.Events;

/** Round the letters, as a part of the board. */
const MARGIN = 1 / 18;
const FOUND_ALPHA = 0.9;
/**
 * Strength of the found words while a drag or a hint is on; the end of a drag brings FOUND_ALPHA
 * back.
 */
const DIMMED = 0.4;
const HINT_TIME = 2500;
const HINT_COLOUR = 0xffb52e;
/** Turned on by this part of the circle, each word's colour differs well from those before. */
const NEXT_HUE = 0.382;

/**
 * The field of letters. However many there are, they cost two pictures: the tiles, and the letters on them. Found words
 * are painted in between, onto a third one.
 */
export class CrosswordGameBox {
  readonly bg_box: NineslicePanel;
  readonly letter_cells_image: Phaser.GameObjects.Image;
  /** The words that were found. */
  readonly connected_cells: Phaser.GameObjects.Image;
  /**
   * Side of one cell in screen units: a board of 720 with 10 cells a side leaves 720 * 17/18 = 680
   * for the letters, so 68 for each.
   */
  private readonly cell: number;
  private readonly sparks: Phaser.GameObjects.Particles.ParticleEmitter;
  private help_cell?: WordCapsule;
  private hue = Math.random();

  // Of the running drag.
  private pointer?: Phaser.Input.Pointer;
  /**
   * Phaser uses its pointer objects again for later presses, so the object alone does not tell one
   * press from the next; the time of the press does.
   */
  private downTime = 0;
  private start!: Cell;
  private marked?: Marked;
  private capsule?: WordCapsule;
  /** Under the finger. */
  private marker?: WordCapsule;

  /**
   * The order of creation is the order of drawing: panel, tiles, found words, letters, and the
   * sparks on top.
   */
  constructor(readonly config: CrosswordBoxConfig) {
    const { scene, x, y, size, manager } = config;
    this.cell = (size * (1 - MARGIN)) / manager.matrix.size;
    this.bg_box = layPanel(scene, { x, y, width: size, height: size }, PanelDecor.NONE);
    this.bake(BACKS, context => this.paintBacks(context));
    this.connected_cells = this.bake(FOUND).setAlpha(FOUND_ALPHA);
    this.letter_cells_image = this.bake(LETTERS, context => this.paintLetters(context));
    this.letter_cells_image.on(POINTER_DOWN, this.pointerDown, this);
    this.sparks = createSparks(scene);
    // Textures belong to the game and outlive the scene. Left in place, their keys would be taken,
    // and createCanvas gives null for a taken key when the next board is built.
    scene.events.once(DESTROY, () => {
      for (const key of [BACKS, FOUND, LETTERS]) scene.textures.remove(key);
    });
  }

  // ---- the pictures ----

  /** A canvas keeps what is on it, also when the graphics card has lost its copy. */
  private bake(key: string, paint?: (context: CanvasRenderingContext2D) => void) {
    const { scene, x, y } = this.config;
    // Rounded up, as a canvas has whole pixels; the picture can thus be a fraction of a pixel
    // wider than the grid.
    const side = Math.ceil(this.cell * this.config.manager.matrix.size);
    const texture = scene.textures.createCanvas(key, side, side)!;
    paint?.(texture.context);
    // What is drawn on the canvas shows up on the screen only after a refresh. Without a painter
    // the picture starts out transparent, as the one for found words does.
    texture.refresh();
    return scene.add.image(x, y, key);
  }

  private paintBacks(context: CanvasRenderingContext2D) {
    const { cell } = this;
    const { scene, manager, cell_texture } = this.config;
    const [key, frame] = findPicture(scene, cell_texture);
    const tile = scene.textures.getFrame(key, frame)!;
    const source = tile.source.image as CanvasImageSource;
    // The tile may sit on a larger sheet, so its own rectangle is cut out of the source image.
    const cut = [tile.cutX, tile.cutY, tile.cutWidth, tile.cutHeight] as const;
    context.imageSmoothingQuality = 'high';
    for (const { horizontal, vertical } of manager.matrix.fields)
      context.drawImage(source, ...cut, (horizontal - 1) * cell, (vertical - 1) * cell, cell, cell);
  }

  private paintLetters(context: CanvasRenderingContext2D) {
    const { cell } = this;
    const { matrix } = this.config.manager;
    Object.assign(context, { textAlign: 'center', textBaseline: 'alphabetic', fillStyle: this.config.letter_color });
    context.font = `${Math.round(0.68 * cell)}px ${FontFamily.DEFAULT}`;
    // The height of a capital centres the letters: the baseline goes half of it below the middle
    // of the cell. With a height of 48 that is 24 below.
    const { actualBoundingBoxAscent: height } = context.measureText('H');
    for (const field of matrix.fields) {
      const [x, y] = [(field.horizontal - 0.5) * cell, (field.vertical - 0.5) * cell];
      context.fillText(matrix.letterAt(field), x, y + height / 2);
    }
  }

  /** Lies under the letters. */
  private addCapsule({ x, y }: { x: number; y: number }, colour: number) {
    const { scene } = this.config;
    const capsule = new WordCapsule(scene, x, y, colour, this.cell / 2.5);
    // Moved right under the letters, which puts it above the tiles and the found words.
    scene.children.moveBelow(capsule, this.letter_cells_image);
    return capsule;
  }

  private placeOf({ horizontal, vertical }: Cell) {
    const { x, y, manager } = this.config;
    // Columns count from 1, so with 10 cells the middle is 5.5, and column 1 lies 4.5 cells to the
    // left of the board's x.
    const middle = (manager.matrix.size + 1) / 2;
    return { x: x + (horizontal - middle) * this.cell, y: y + (vertical - middle) * this.cell };
  }

  /**
   * The reverse of placeOf. Outside the grid it gives column 0 and row 0, which no real cell has,
   * so callers need to test just `horizontal`.
   */
  private cellAt({ x, y }: { x: number; y: number }): Cell {
    const { matrix } = this.config.manager;
    // Cell 1 has its middle at 1 and its edge at 0.5, so this is the upper left corner of the
    // grid. A finger 2.3 cells to the right of it is in column floor(2.3) + 1 = 3.
    const corner = this.placeOf({ horizontal: 0.5, vertical: 0.5 });
    const count = (way: number) => Math.floor(way / this.cell) + 1;
    const cell = { horizontal: count(x - corner.x), vertical: count(y - corner.y) };
    return matrix.holds(cell) ? cell : { horizontal: 0, vertical: 0 };
  }

  // ---- marking a word ----

  enableInput() {
    this.letter_cells_image.setInteractive();
  }

  disableInput() {
    this.letter_cells_image.disableInteractive();
  }

  private pointerDown(pointer: Phaser.Input.Pointer) {
    const start = this.cellAt({ x: pointer.worldX, y: pointer.worldY });
    // A second finger must not replace the running drag, whose capsules and listeners would then
    // be left behind.
    if (this.pointer || !start.horizontal) return;
    const { scene, manager, onPressed } = this.config;
    this.pointer = pointer;
    this.downTime = pointer.downTime;
    this.start = start;
    // A drag of no length yet, so that reach has something to compare its first result with.
    this.marked = markWord(manager.matrix, start, 0, 0);
    const place = this.placeOf(start);
    const colour = this.nextColour();
    this.marker = this.addCapsule(place, colour).setAlpha(0.4);
    this.capsule = this.addCapsule(place, colour);
    this.dimFoundWords();
    this.hideHelpCell();
    this.playSound(SOUND.draw);
    onPressed();
    // Both listeners are on the scene and not on the letters, so the drag goes on being followed
    // when the finger has left the picture. submit has to take both away again.
    scene.events.on(UPDATE, this.follow, this);
    scene.input.on(POINTER_UP, this.lift, this);
  }

  private nextColour(): number {
    // Kept within the circle from 0 to 1: 0.9 goes on to 1.282, which wraps to 0.282.
    this.hue = (this.hue + NEXT_HUE) % 1;
    return Phaser.Display.Color.HSLToColor(this.hue, 0.8, 0.72).color;
  }

  /** Keeps to the finger that pressed; a drag ends when it is lifted, heard or not, or leaves the letters. */
  private follow(_time: number, delta: number) {
    const pointer = this.pointer!;
    const finger = { x: pointer.worldX, y: pointer.worldY };
    // False when the same pointer object has been pressed anew since. The finger's place then
    // belongs to another press, so the word stays as it was last marked and is submitted.
    const isSame = pointer.downTime === this.downTime;
    // Reads the finger before the drag may end below, so that the last stretch before lifting
    // still counts.
    if (isSame) this.reach(finger);
    this.capsule!.glide(delta);
    const cell = this.cellAt(finger);
    if (!isSame || !pointer.isDown || !cell.horizontal) this.submit();
    else this.moveMarker(this.marker!, this.placeOf(cell));
  }

  /** At once: the next press may come before the next frame. */
  private lift(pointer: Phaser.Input.Pointer) {
    // A lifted finger is no longer down when this event comes, so follow takes its last place and
    // submits. The zero delta means that no time passes for the capsule.
    if (pointer === this.pointer) this.follow(0, 0);
  }

  private reach(finger: { x: number; y: number }) {
    const { x, y } = this.placeOf(this.start);
    // The way from the first letter, counted in cells: 170 to the right with cells of 68 is 2.5.
    const way = [(finger.x - x) / this.cell, (finger.y - y) / this.cell] as const;
    const before = this.marked!;
    const marked = markWord(this.config.manager.matrix, this.start, ...way, before);
    this.marked = marked;
    // Runs on each frame of a drag, so the capsule and the sound are left alone unless the number
    // of letters or the direction has changed.
    if (!marked.word || (marked.letters === before.letters && marked.direction === before.direction)) return;
    // The capsule runs from the middle of the first letter to the middle of the last: four letters
    // are three steps.
    const steps = marked.letters - 1;
    this.capsule!.reach(steps * pitchOf(marked.direction) * this.cell, angleOf(marked.direction));
    this.playSound(SOUND.draw, steps, marked.direction);
  }

  private moveMarker(marker: WordCapsule, { x, y }: { x: number; y: number }) {
    // Covers three tenths of what is left on each call, so it slows down as it nears the cell: of
    // 100 it goes 30, then 21.
    marker.x += 0.3 * (x - marker.x);
    marker.y += 0.3 * (y - marker.y);
  }

  private submit() {
    const { scene, manager, onReleased } = this.config;
    const { capsule, marked } = this;
    scene.events.off(UPDATE, this.follow, this);
    scene.input.off(POINTER_UP, this.lift, this);
    // Frees the board for the next press, which pointerDown refuses as long as a pointer is kept.
    this.pointer = undefined;
    this.marker!.destroy();
    const { value } = manager.submitedWord(marked!.word);
    // Needs `start` and `marked` of this drag, which stay in place until the next press overwrites
    // them.
    if (value) this.keepConnection(marked!, capsule!.colour);
    this.showFoundWords();
    capsule!.release(value);
    this.playSound(SOUND.release, 0, undefined, 0.5);
    // Two steps up for a found word, two down for a miss: the rates come from 1.2 and 0.8.
    this.playSound(value ? SOUND.match : SOUND.fail, value ? 2 : -2, undefined, 0.5);
    onReleased();
  }

  // ---- found words ----

  /** Paints the word into the picture of all that were found. */
  private keepConnection({ letters, direction }: Marked, colour: number) {
    const { scene } = this.config;
    const cells = Array.from({ length: letters }, (_, i) => stepFrom(this.start, direction, i));
    const texture = scene.textures.get(FOUND) as Phaser.Textures.CanvasTexture;
    const { context } = texture;
    // Multiplying keeps earlier words visible where a new one crosses them. The stroke is 0.8 of a
    // cell wide, and its round ends reach past the middles of the outer letters.
    Object.assign(context, { lineCap: 'round', lineWidth: this.cell / 1.25, globalCompositeOperation: 'multiply' });
    // Padded to six digits, as a colour with little red loses its leading zeros: 0x00ff80 would
    // come out as ff80.
    context.strokeStyle = `#${colour.toString(16).padStart(6, '0')}`;
    context.beginPath();
    // The first lineTo of an empty path just sets its starting point, so two points make one line.
    for (const { horizontal, vertical } of [cells[0]!, cells.at(-1)!])
      context.lineTo((horizontal - 0.5) * this.cell, (vertical - 0.5) * this.cell);
    context.stroke();
    texture.refresh();
    for (const [i, cell] of cells.entries()) {
      const { x, y } = this.placeOf(cell);
      // The sparks run along the word, 50 ms a letter: the fifth letter has its burst after 200
      // ms.
      scene.time.delayedCall(50 * i, () => this.sparks.explode(5, x, y));
    }
  }

  private dimFoundWords() {
    const { tweens } = this.config.scene;
    tweens.killTweensOf(this.connected_cells);
    tweens.add({ targets: this.connected_cells, alpha: DIMMED, duration: 200, ease: 'Sine.Out' });
  }

  private showFoundWords() {
    // A dimming that is still under way would otherwise go on and pull the words down again after
    // this.
    this.config.scene.tweens.killTweensOf(this.connected_cells);
    this.connected_cells.setAlpha(FOUND_ALPHA);
  }

  // ---- help ----

  /** Slides over a word that is still to be found, until the next press. */
  showHelpCell() {
    const { scene, manager } = this.config;
    this.hideHelpCell();
    const { help_fields } = manager.matrix;
    // With no word left there is nothing to pick, and during a drag a hint would lie over the
    // player's own marking.
    if (!help_fields.length || this.pointer) return;
    const { field, last_field } = Phaser.Math.RND.pick(help_fields);
    const { x, y } = this.placeOf(field);
    const end = this.placeOf(last_field);
    const hint = { scene, x, y, tweenX: end.x, tweenY: end.y, duration: HINT_TIME };
    // Listeners run within this call, so whoever asked for the hint has heard of it by the time
    // showHelpCell returns.
    scene.events.emit(CrosswordBoxEvents.SHOW_HINT, hint);
    this.dimFoundWords();
    this.help_cell = this.addCapsule({ x, y }, HINT_COLOUR).setAlpha(0.9);
    // Repeats without end; the capsule goes when the next press or the next hint calls
    // hideHelpCell.
    const slide = { duration: HINT_TIME, ease: 'Quadratic.InOut', repeat: -1 };
    scene.tweens.add({ targets: this.help_cell, ...end, alpha: 0.5, ...slide });
  }

  private hideHelpCell() {
    this.help_cell?.destroy();
    this.help_cell = undefined;
  }

  // ---- sounds ----

  /** The longer the word, the higher, and further to its side. */
  private playSound(key: string, steps = 0, direction?: Direction, volume = 1) {
    // 1 to the right, -1 to the left, 0 for straight up or down. Four steps to the west give a
    // rate from 1.4 and a pan of -0.4.
    const side = Number(direction?.includes('E') ?? false) - Number(direction?.includes('W') ?? false);
    hubOf(this.config.scene).SFX.play(key, {
      rate: inTune(1 + steps / 10),
      pan: side * Math.min(1, steps / 10),
      volume,
    });
  }
}
