import Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import { inTune } from '../core/sound/inTune';
import { isAlive } from '../engine/isAlive';
import { findPicture } from '../ui/findPicture';
import type { TextStyle } from '../ui/texts/TextStyles';
import { BakedContainer } from './BakedContainer';
import { MiniGameBoxGraphics } from './MiniGameBoxGraphics';
import type { MiniGameScene } from './MiniGameScene';
import { type Scored, type ScoredGame, type Spot, Tally } from './Tally';

export interface ScoreBoxConfig {
  /** The score's place; the text stands in its middle. */
  x: number;
  y: number;
  width: number;
  height: number;
  value?: number;
  style: TextStyle;
  color?: number;
  /** Whether the score stands on a plate. */
  background?: boolean | null;
}

export interface ScoreTunes {
  getaway_tune?: string;
  match_tune?: string;
}

/** They are read on dark boards, light letters and colourful pieces. */
const POINT_COLOURS = { color: '#fff3dc', stroke: '#57272c', strokeThickness: 10 };
const DRAWN_BOX = 'empty_scorebox_background';
/** Those of one move, in ms. */
const BETWEEN_POINTS = 90;
/** As a part of the number's width: it grows a little. */
const SEAT = 1.3;
/** A point's size, as a part of the place it comes from. */
const SHARE_OF_SPOT: Record<ScoredGame, number> = { MEMORY: 8, CROSSWORD: 1.7, MATCH3: 1.4 };

/** The score above a board. Points fly to it from where they were made, and the last one it needs ends the run. */
export class MiniGameScoreBox extends Phaser.GameObjects.Text {
  declare scene: MiniGameScene;
  box?: Phaser.GameObjects.Image;
  mini_game: ScoredGame = 'MEMORY';
  target_value = '';
  protected tally = new Tally({});
  private tunes = { getaway_tune: 'tile_getaway', match_tune: 'tile_match' };

  constructor(
    scene: MiniGameScene,
    readonly config: ScoreBoxConfig,
  ) {
    const { x, y, width, height, value = 0, style } = config;
    super(scene, x + width / 2, y + height / 2, String(value), { ...style, fontSize: `${height}px` });
    this.setOrigin(0.5).setVisible(false);
    scene.add.existing(this);
  }

  get score_value() {
    return this.tally.score_value;
  }

  get collected_pairs() {
    return this.tally.collected_pairs;
  }

  /** The last move needed is made, though its points may still fly. */
  get isDecided() {
    return this.tally.isDecided;
  }

  set gameFor(game: ScoredGame) {
    this.mini_game = game;
  }

  set targetValue(game: ScoredGame) {
    const { total_score, total_pairs, one_pair } = this.scene.memory_tiles;
    const target = game === 'MEMORY' ? (one_pair ?? 0) * (total_pairs ?? 0) : total_score;
    this.target_value = String(target ?? '');
  }

  set updateScore(points: number) {
    this.tally.land(points);
    this.setText(`${this.score_value} /${this.target_value}`);
    this.setScale(Math.min(1, this.textRoom / this.width));
  }

  /** How wide the text may be. */
  protected get textRoom(): number {
    return (this.box?.displayWidth ?? this.config.width) / 1.1;
  }

  createBox(texture?: string, scale = 1) {
    const { scene, x, y } = this;
    if (!texture) this.drawBox();
    const picture = findPicture(scene, texture ?? DRAWN_BOX);
    this.box = scene.add.image(x, y, ...picture).setVisible(false);
    this.sizeBox(this.box, Phaser.Math.Clamp(scale, 0.5, 2.5));
  }

  protected sizeBox(box: Phaser.GameObjects.Image, scale: number) {
    const { width, height } = this.config;
    box.setDisplaySize((width * scale) / 1.5, height * scale);
  }

  private drawBox() {
    const { scene } = this;
    const { width, height, color = 0x9b3cce } = this.config;
    const area = new Phaser.Geom.Rectangle(-width / 2, -height / 2, width, height);
    const draw = () => [new MiniGameBoxGraphics(scene).createBox(area, 1, color)];
    new BakedContainer({ scene, key: DRAWN_BOX, width, height, draw });
  }

  show(tunes: ScoreTunes = {}) {
    const { scene, config, mini_game } = this;
    Object.assign(this.tunes, tunes);
    this.tally = new Tally(scene.memory_tiles);
    this.targetValue = mini_game;
    this.updateScore = Number(this.text) || 0;
    this.box?.setVisible(config.background ?? true);
    this.setVisible(true);
    for (const part of [this.box, this]) if (part) scene.children.bringToTop(part);
  }

  /** Onto another height, with its plate. */
  moveTo(y: number) {
    this.setY(y);
    this.box?.setY(y);
  }

  /** The one entry for the boards. */
  dispatchPoints(match: boolean, data?: Scored) {
    if (!isAlive(this.scene)) return;
    const { tally, mini_game } = this;
    const shots = tally.count(mini_game, match, data);
    const middle = (shots.length - 1) / 2;
    for (const [i, { points, from }] of shots.entries())
      this.shootPoint(points, from, i * BETWEEN_POINTS, mini_game === 'CROSSWORD' ? i - middle : undefined);
  }

  checkPairsStatus() {
    if (this.tally.isReached) this.endRun();
  }

  /** Leads to the reward, once. */
  endRun() {
    const { scene } = this;
    if (scene.game_completed) return;
    scene.game_completed = true;
    scene.showPopUp();
  }

  /**
   * Lets a number grow out of its place and dive into the score. Several of one place have a `seat` each, counted from
   * its middle.
   */
  shootPoint(points: number, spot: Spot = {}, delay = 0, seat?: number) {
    if (!isAlive(this.scene)) return;
    const { scene, config, mini_game } = this;
    const x = spot.x || config.x - config.width;
    const y = spot.y || this.y;
    const width = spot.width || config.width;
    const height = spot.height || config.height;
    const fontSize = `${Math.round(height / SHARE_OF_SPOT[mini_game])}px`;
    const label = scene.add
      .text(x, y, `+${points}`, { ...this.pointStyle, fontSize })
      .setOrigin(0.5)
      .setDepth(1)
      .setVisible(!delay);
    const way = seat === undefined && {
      x: x + Phaser.Math.Between(-width, width),
      y: y + height / Math.round(1 + 2 * Math.random()),
    };
    if (seat) label.x += SEAT * seat * label.width;
    scene.tweens.add({
      targets: label,
      delay,
      onStart: () => label.setVisible(true),
      scale: 1.2,
      ...way,
      duration: 1000,
      ease: 'Sine.Out',
      onComplete: () => this.collect(label, points),
    });
  }

  private collect(label: Phaser.GameObjects.Text, points: number) {
    const { scene, x, y, config, tunes } = this;
    const pan = label.x > config.x ? 0.2 : -0.2;
    this.playMonoTune(tunes.getaway_tune, 1.1, pan);
    const onComplete = () => {
      this.playMonoTune(tunes.match_tune, inTune(1.8), pan);
      this.updateScore = points;
      this.bounce();
      label.destroy();
      this.checkPairsStatus();
    };
    scene.tweens.add({ targets: label, x, y, scale: 1.5, duration: 200, ease: 'Sine.In', onComplete });
  }

  private bounce() {
    const { scene, scale } = this;
    scene.tweens.killTweensOf(this);
    scene.tweens.add({ targets: this, scale: { from: 1.25 * scale, to: scale }, duration: 250, ease: 'Back.Out' });
  }

  /** Of the flying points. */
  protected get pointStyle(): TextStyle {
    const shadow = { offsetX: 0, offsetY: 5, color: '#1a223c', stroke: true, fill: false };
    return { ...this.config.style, ...POINT_COLOURS, shadow };
  }

  playMonoTune(key: string, rate = 1, pan = 0, delay = 0, volume = 0.4) {
    hubOf(this.scene).SFX.play(key, { rate, pan, delay, volume });
  }

  cleanUp() {
    if (this.box?.texture.key !== DRAWN_BOX) return;
    this.box.destroy();
    this.scene.textures.remove(DRAWN_BOX);
  }
}
