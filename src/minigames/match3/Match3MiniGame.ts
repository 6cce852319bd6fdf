import Phaser from 'phaser';
import { MusicPlaylist } from '../../content/MusicPlaylist';
import type { Reward } from '../../core/save/defaultSave';
import { wait } from '../../engine/wait';
import type { HandPointer } from '../../ui/HandPointer';
import { ScalingContainer } from '../../ui/layout/ScalingContainer';
import { untilGone } from '../../ui/popups/popupEnds';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { TextStyles } from '../../ui/texts/TextStyles';
import { type MiniGameConfig, MiniGameScene } from '../MiniGameScene';
import { MinigameName } from '../MinigameName';
import type { HintDisplay } from './Match3GameBox';
import { Match3PanelBox } from './Match3PanelBox';
import { Match3ScoreBox } from './Match3ScoreBox';
import { columnsFor, countWin, firstHintDelay, nextHintDelay } from './match3Rules';

const { POINTER_DOWN, POINTER_UP } = Phaser.Input.Events;
const HAND_ONLY = 500;

/** Flower pots to line up, three and more of a colour. */
export class Match3MiniGame extends MiniGameScene {
  readonly sceneKey = MiniGameScene.Key.MATCH3;
  readonly gameName = MinigameName.MATCH_3;
  readonly TAG = '[Match3 - MG]';
  declare game_box: Match3PanelBox;
  declare score: Match3ScoreBox;

  constructor(config: MiniGameConfig) {
    super(config, 'match3MiniGame');
  }

  get game_data() {
    return this.global.minigames.match3;
  }

  create() {
    this.prepare('Match3');
    void MusicPlaylist.minigame(this);
    this.createBgRect([SpritesheetKey.MAIN_MENU, 'splashBackground']);
    this.createParticles();
    this.scalingContainer = new ScalingContainer(this);
    this.createGameBox();
    this.createScoreBox();
    this.memory_tiles = this.game_box.setUp(this.game_data.target_score || 15);
    this.createHelpButton('help');
    this.showScore('score_box_centered', 2, 'MATCH3');
    this.createCancelButton();
    void this.openScene().then(() => this.begin());
  }

  private begin() {
    const { game_box, game_data, global } = this;
    const flags = global.walkthroughPopups.minigames.match3;
    if (game_data.wins) flags.popupShown = true;
    if (flags.popupShown) this.addGameBoxEvents();
    else this.events.once(game_box.EVENTS.INPUT_ENABLED, () => this.checkAndShowWalkthrough());
    game_box.generateItems();
  }

  private createGameBox() {
    const { width: W, height: H } = this.scale.baseSize;
    const { game_data } = this;
    const width = W - W / 7;
    this.game_box = new Match3PanelBox({
      scene: this,
      x: W / 2,
      y: H / 2 + H / 36,
      width,
      height: H - H / 10,
      items: {
        horizontal: this._setHorizontalFromAspect(),
        vertical: game_data.vertical || 3,
        different: game_data.different || 5,
        margin: width / 8,
        padding: 1,
      },
      hint_timeout_delay: firstHintDelay(game_data.wins),
      items_spritesheet: 'match3_items',
      item_frame: game_data.wins % 2 ? 'match3_item_' : 'match3_pot_',
      animation_duration: 500,
      pointsCallBack: (match, rows) => this.score.dispatchPoints(match, rows),
    });
  }

  private _setHorizontalFromAspect(): number {
    const { width, height } = this.scale.baseSize;
    this.game_data.horizontal ||= 8;
    return columnsFor(this.game_data.horizontal, width / height);
  }

  private createScoreBox() {
    const { width: W, height: H } = this.scale.baseSize;
    const width = 1.7 * (W - W / 1.15);
    const place = { x: W / 2 - width / 2, y: 100, width, height: 0.8 * (H - H / 1.12) };
    this.score = new Match3ScoreBox(this, { ...place, style: { ...TextStyles.SCORE_BOX, color: '#57272c' } });
  }

  // ---- help ----

  /** From now on an idle player is shown a move. */
  private addGameBoxEvents() {
    const { game_box, input } = this;
    this.events.on(game_box.EVENTS.SHOW_HINT, this.showHint, this);
    input.on(POINTER_UP, game_box.startHintTimeout, game_box);
    input.on(POINTER_DOWN, game_box.killHinttimeout, game_box);
  }

  /** A hand makes the first move, in the air. */
  override showWalkthrough(): HandPointer | undefined {
    const { game, game_box } = this;
    const move = game_box.showHint(false);
    if (!move) return undefined;
    game_box.interaction = false;
    const { x, y, tweenX, tweenY } = move;
    const hand = super.showWalkthrough({ scene: this, x, y, tweenX, tweenY, duration: 2000 });
    if (hand) void untilGone(hand).then(() => this.addGameBoxEvents());
    void game
      .holdWhile('input', this, () => wait(this, HAND_ONLY))
      .then(() => {
        game_box.interaction = true;
      });
    return hand;
  }

  private showHint({ items, hint_item, tweenX: x, tweenY: y }: HintDisplay) {
    const { config } = this.game_box;
    config.hint_timeout_delay = nextHintDelay(config.hint_timeout_delay);
    for (const item of items) item.beckon(item === hint_item ? { x, y } : undefined);
    const calm = () => {
      this.input.off(POINTER_DOWN, calm).off(POINTER_UP, calm);
      for (const item of items) if (item.scene) item.calm();
    };
    this.input.on(POINTER_DOWN, calm).on(POINTER_UP, calm);
  }

  // ---- the end ----

  override dispatchReward(rewards?: Reward[]) {
    super.dispatchReward(rewards);
    if (this.game_completed) this.game_box.cleanTheBox();
  }

  protected override stopBoard() {
    this.game_box.stopBox();
  }

  protected updatePlayerData() {
    countWin(this.game_data);
    this.game.playerData.save();
  }
}
