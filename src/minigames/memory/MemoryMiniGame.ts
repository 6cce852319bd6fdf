import Phaser from 'phaser';
import { MusicPlaylist } from '../../content/MusicPlaylist';
import { ScalingContainer } from '../../ui/layout/ScalingContainer';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { TextStyles } from '../../ui/texts/TextStyles';
import { type MiniGameConfig, MiniGameScene } from '../MiniGameScene';
import { MinigameName } from '../MinigameName';
import { MemoryGameBox } from './MemoryGameBox';
import { MemoryScoreBox } from './MemoryScoreBox';

const PICTURES = 9;
const LAST_SET = 4;

/** Cards to turn over, two of each picture. */
export class MemoryMiniGame extends MiniGameScene {
  readonly sceneKey = MiniGameScene.Key.MEMORY;
  readonly gameName = MinigameName.MEMORY;
  readonly TAG = '[Memory - MG]';
  declare game_box: MemoryGameBox;
  declare score: MemoryScoreBox;

  constructor(config: MiniGameConfig) {
    super(config, 'memoryMiniGame');
  }

  get game_data() {
    return this.global.minigames.memory;
  }

  override get isDecided() {
    return this.game_box.isSolved;
  }

  create() {
    this.prepare('Memory');
    void MusicPlaylist.minigame(this);
    this.changeMemorySet(false);
    this.createBgRect([SpritesheetKey.MAIN_MENU, 'splashBackground']);
    this.createParticles();
    this.createGameBox();
    this.scalingContainer = new ScalingContainer(this);
    this.createCancelButton();
    this.createHelpButton('help');
    this.setUpGameBox();
    this.createScoreBox();
    this.showScore('score_box_centered', 2, 'MEMORY');
    this.events.once(Phaser.Scenes.Events.DESTROY, () => {
      this.game.score = undefined;
    });
    void this.openScene().then(() => this.checkAndShowWalkthrough());
  }

  private createGameBox() {
    const { width, height } = this.scale.baseSize;
    const place = { x: width / 2, y: height / 1.8 - height / 36, width: (width * 3) / 4, height: (height * 5) / 6 };
    this.game_box = new MemoryGameBox({ scene: this, ...place });
  }

  private setUpGameBox() {
    const { game_box, game_data } = this;
    this.memory_tiles = game_box.setUp({
      vertical: game_data.vertical || 2,
      horizontal: this._setHorizontalFromAspect(),
      tiles_match: game_data.tiles_match || 2,
      card_keys: PICTURES,
    });
    game_box.createBox(1.08);
    game_box.createCards({
      cards_set: `memory${(game_data.wins % 3) + 1}`,
      file_part: 'memory_tile',
      card_spritesheet: 'memory_card',
      front: 'memory_card_front',
      back: 'memory_card_back',
      logo: 'memory_card_logo',
      sound_key: 'tile_click',
    });
    game_box.dispatchPoints = (match, data) => this.score.dispatchPoints(match, data);
  }

  /** Narrow screens have room for a column less. */
  private _setHorizontalFromAspect(): number {
    const { game_data, scale } = this;
    game_data.horizontal ||= 5;
    const isNarrow = scale.width / scale.height < 1.7;
    return isNarrow && game_data.horizontal === 5 ? 4 : game_data.horizontal;
  }

  private createScoreBox() {
    const { width, height } = this.scale.baseSize;
    const boxWidth = 1.7 * (width - width / 1.15);
    this.score = new MemoryScoreBox(this, {
      x: width / 2 - boxWidth / 2,
      y: 0,
      width: boxWidth,
      height: 0.8 * (height - height / 1.12),
      style: { ...TextStyles.SCORE_BOX, color: '#57272c' },
    });
    this.game.score = this.score;
  }

  private changeMemorySet(advance = true) {
    const { game_data } = this;
    if (!game_data.set || game_data.set > LAST_SET) game_data.set = 1;
    else if (advance) game_data.set++;
  }

  override showWalkthrough() {
    console.warn(this.TAG, 'No Walkthrough for Memory...');
    return undefined;
  }

  protected updatePlayerData() {
    const { game_data } = this;
    game_data.wins++;
    this.changeMemorySet();
    if (game_data.wins === 2) Object.assign(game_data, { horizontal: 4, vertical: 3 });
    if (game_data.wins === 4) Object.assign(game_data, { horizontal: 6, vertical: 3 });
    this.game.playerData.save();
  }
}
