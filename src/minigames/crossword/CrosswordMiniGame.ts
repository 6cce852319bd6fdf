/*
 * Runs one round of the crossword: it hides the words, lays out the board, the word list and the
 * score, and sets what has to be reached. The word manager comes first, since the other parts read
 * its words. Verdicts on submitted words go to the list, which pays the points to the score once a
 * label has folded away. A timer for hints runs alongside: a press on the board stops it and a
 * release starts it anew.
 */
import Phaser from 'phaser';
import { MusicPlaylist } from '../../content/MusicPlaylist';
import { translate } from '../../core/translate';
import type { HandPointer, HandPointerConfig } from '../../ui/HandPointer';
import { ScalingContainer } from '../../ui/layout/ScalingContainer';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { TextStyles } from '../../ui/texts/TextStyles';
import { type MiniGameConfig, MiniGameScene } from '../MiniGameScene';
import { MinigameName } from '../MinigameName';
import { CrosswordBoxEvents, CrosswordGameBox } from './CrosswordGameBox';
import { CrosswordScoreBox } from './CrosswordScoreBox';
import { CrosswordWordListBox } from './CrosswordWordListBox';
import { chooseWords, countWin } from './chooseWords';
import { WordManager } from './WordManager';

const INK = '#57272c';
const POINTS_PER_LETTER = 10;
const HAND_ONLY = 500;

/** Words to find in a field of letters. */
export class CrosswordMiniGame extends MiniGameScene {
  readonly sceneKey = MiniGameScene.Key.CROSSWORD;
  readonly gameName = MinigameName.CROSSWORD;
  readonly TAG = '[Crossword - MG]';
  declare game_box: CrosswordGameBox;
  declare score: CrosswordScoreBox;
  word_manager!: WordManager;
  display_box!: CrosswordWordListBox;
  private hintsLeft = 0;
  private hintDelay = 0;
  private nextHint?: Phaser.Time.TimerEvent;

  constructor(config: MiniGameConfig) {
    super(config, 'crosswordMiniGame');
  }

  get game_data() {
    return this.global.minigames.crossword;
  }

  /** The last word is found, though its points may still fly. */
  override get isDecided() {
    // Counts words and not points, because a word pays its points only after its label has folded
    // away.
    const { words, match } = this.word_manager;
    return match.words.length >= words.length;
  }

  create() {
    this.prepare('Crossword');
    void MusicPlaylist.minigame(this);
    this.createBgRect([SpritesheetKey.MAIN_MENU, 'splashBackground']);
    this.createParticles();
    this.scalingContainer = new ScalingContainer(this);
    this.createCancelButton(90, 90);
    if (!this.createManager()) {
      // Put off until the scene's clock next runs, so that create has finished before the scene is
      // left.
      this.time.delayedCall(0, () => this.giveUp());
      return;
    }
    this.createGameBox();
    // Has to come before the score, which takes its x from the list on wide screens. The list in
    // turn gets the score through a function, as there is none yet.
    this.createDisplayBox();
    this.createScoreBox();
    this.setTargetScore();
    this.showScore('score_box_small', 1, 'CROSSWORD');
    this.createHelpButton('help', 90, 225);
    // Input, walkthrough and hints wait until the scene has opened.
    void this.openScene().then(() => this.begin());
  }

  private begin() {
    // Must come before the walkthrough, which turns input off for a moment; the other way round
    // that pause would be lost.
    this.game_box.enableInput();
    this.checkAndShowWalkthrough();
    this.startAutoHelp();
  }

  /** False when neither the words of this run nor any others could be hidden. */
  private createManager(): boolean {
    const chosen = chooseWords(this.game_data, list => translate(this, list));
    // The second round passes no words, which leaves the choice to the manager. Each round has a
    // new manager, as a grid that failed half way still holds letters.
    for (const words of [chosen, undefined]) {
      try {
        this.word_manager = new WordManager(words);
        this.word_manager.generateMatrix();
        return true;
      } catch (error) {
        console.error(this.TAG, 'The words could not be hidden', words, error);
      }
    }
    return false;
  }

  /** Leads back before the player has seen anything. */
  private giveUp() {
    this.game.tracker.minigames.endSession(this.facts.session);
    this.goBack();
  }

  // ---- layout ----

  /** Narrow screens have the score above the letters, others above the words. */
  private get shape() {
    const { width, height } = this.scale.baseSize;
    const aspectRatio = width / height;
    const isNarrow = aspectRatio < 1.5;
    const size = height * (isNarrow ? 0.8 : 0.95);
    // Puts the board against the right edge up to an aspect ratio of 1.8, and further in beyond
    // it. At 1280 by 800 the size is 760 and x is 900, so the board ends at 1280; at 1920 by 800 x
    // is 1540 * 0.75 = 1155, and it ends at 1535.
    const x = (width - size / 2) * Math.min(1, 1.8 / aspectRatio);
    const y = height * (isNarrow ? 0.6 : 0.525);
    return { isNarrow, size, x, y, left: x - size / 2, top: y - size / 2, height };
  }

  private createGameBox() {
    const { x, y, size } = this.shape;
    this.game_box = new CrosswordGameBox({
      scene: this,
      x,
      y,
      size,
      manager: this.word_manager,
      cell_texture: 'card_medium_square',
      letter_color: INK,
      // A waiting hint is dropped at the press, and the release starts a full delay again, so
      // hints come after a pause in play.
      onPressed: () => this.nextHint?.remove(),
      onReleased: () => this.armHint(),
    });
  }

  private createDisplayBox() {
    const { isNarrow, left, top, height } = this.shape;
    const y = isNarrow ? top : Math.floor(0.225 * height);
    this.display_box = new CrosswordWordListBox(this, 0.6 * left, y, this.word_manager.words, () => this.score);
    this.word_manager.referenceClass = this.display_box;
  }

  private createScoreBox() {
    const { isNarrow, x, top, height: H } = this.shape;
    const [width, height] = [0.37 * H, 0.174 * H];
    const middle = isNarrow ? { x, y: top - 0.075 * H } : { x: this.display_box.x, y: 0.12 * H };
    // From the middle of the plate to its upper left corner.
    const place = { x: middle.x - width / 2, y: middle.y - height / 2, width, height };
    this.score = new CrosswordScoreBox(this, { ...place, style: { ...TextStyles.SCORE_BOX, color: INK } });
  }

  private setTargetScore() {
    const { words } = this.word_manager;
    // Has to agree with what the tally pays for a word: five letters give 10 + 20 + 20 = 50. Words
    // of three and five letters make a total of 80.
    this.memory_tiles = { total_score: POINTS_PER_LETTER * words.join('').length, total_pairs: words.length };
  }

  // ---- help ----

  /** A hand marks the first word, in the air. */
  override showWalkthrough(): HandPointer | undefined {
    const { game_box } = this;
    let hand: HandPointer | undefined;
    // Has to listen before showHelpCell is called, which sends the event at once; `hand` is then
    // set by the time it is returned. It stays undefined if no hint was shown.
    this.events.once(CrosswordBoxEvents.SHOW_HINT, (config: HandPointerConfig) => {
      hand = super.showWalkthrough(config);
    });
    game_box.showHelpCell();
    // A press would take the hint away, so presses are ignored for the first half second.
    game_box.disableInput();
    this.time.delayedCall(HAND_ONLY, () => game_box.enableInput());
    return hand;
  }

  /** Who has won before gets a few hints, later and later. */
  private startAutoHelp() {
    const { wins } = this.game_data;
    // Without a win the count is 99 and the delay 10 s, and the first timer waits for the first
    // release. One win gives a count of 4 and 10 s; six wins give 5 and 15 s.
    this.hintsLeft = wins ? Phaser.Math.Clamp(wins - 1, 4, 6) : 99;
    this.hintDelay = Phaser.Math.Clamp(10_000 * wins, 10_000, 15_000);
    if (wins) this.armHint();
  }

  private armHint() {
    // At most one timer waits at a time, however often this is called.
    this.nextHint?.remove();
    if (this.hintsLeft < 1 || this.isDecided) return;
    this.nextHint = this.time.delayedCall(this.hintDelay, () => {
      if (--this.hintsLeft < 1) return;
      // The timer does not start itself again; the next release does, with a delay one second
      // longer, such as 11 s after 10 s.
      this.hintDelay += 1000;
      this.game_box.showHelpCell();
    });
  }

  // ---- the end ----

  protected override stopBoard() {
    this.game_box.disableInput();
  }

  protected updatePlayerData() {
    // Counted before saving, so that the save includes this win.
    countWin(this.game_data);
    this.game.playerData.save();
  }
}
