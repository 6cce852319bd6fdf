import Phaser from 'phaser';
import { BaseScene } from '../core/BaseScene';
import { FpsMeter } from '../core/FpsMeter';
import { SceneKey } from '../core/SceneKey';
import type { GlobalSave, Reward } from '../core/save/defaultSave';
import { SoundEffects } from '../core/sound/SoundEffects';
import { floatingDustConfig, floatingMotesConfig, HIGHLIGHT_PARTICLE_TEXTURE } from '../engine/particlePresets';
import type { Game } from '../Game';
import { Button } from '../ui/buttons/Button';
import { findPicture, type Picture } from '../ui/findPicture';
import { HandPointer, type HandPointerConfig } from '../ui/HandPointer';
import type { ScalingContainer } from '../ui/layout/ScalingContainer';
import type { NineslicePanel } from '../ui/panels/NineslicePanel';
import { PanelSize } from '../ui/panels/PanelSize';
import { ClaimRewardPopup } from '../ui/popups/ClaimRewardPopup';
import { ExplanationPopup } from '../ui/popups/ExplanationPopup';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { isConfirmed } from '../ui/popups/popupEnds';
import type { MiniGameScoreBox } from './MiniGameScoreBox';
import type { MinigameName } from './MinigameName';
import type { RunTarget, ScoredGame } from './Tally';

export interface MiniGameReward {
  /** Of the resource. */
  id: number;
  value: number;
}

export interface MiniGameConfig {
  game: Game;
  /** What a won run pays. */
  rewards: MiniGameReward[];
}

const Key = { MEMORY: 'memory', MATCH3: 'match3', CROSSWORD: 'crossword' } as const;
type Key = (typeof Key)[keyof typeof Key];

const FACTS = {
  memory: {
    session: 'memorySession',
    left: 'leftMemory',
    picture: 'explanationMemory',
    help: 'walkthroughMemory',
  },
  match3: {
    session: 'match3Session',
    left: 'leftMatch3',
    picture: 'explanationMatch3',
    help: 'walkthroughMatch3',
  },
  crossword: {
    session: 'crosswordSession',
    left: 'leftCrossword',
    picture: 'explanationWord',
    help: 'walkthroughCrosswords',
  },
} as const;

const OVERLAY = 'MiniGameGui';
const HAND_DEPTH = 10;
const DUST = 0x909090;

/** What the small games share: how one opens, explains itself, pays, and leads back to where the player came from. */
export abstract class MiniGameScene extends BaseScene {
  static readonly Key = Key;

  abstract readonly sceneKey: Key;
  abstract readonly gameName: MinigameName;
  abstract readonly TAG: string;
  readonly rewards: MiniGameReward[];
  /** The target of this run. */
  memory_tiles: RunTarget = {};
  score!: MiniGameScoreBox;
  game_box?: { bg_box?: NineslicePanel };
  /** Lies over the game and carries its popups. */
  plain_scene_gui!: BaseScene;
  scalingContainer!: ScalingContainer;
  cancelButton?: Button;
  btn_help?: Button;
  /** The run was won, and the reward is on its way. */
  game_completed = false;
  cancelClicked = false;
  close_confirm?: PopUpConfirm;
  /** Started from a won level, whose screens sleep until the game is over. */
  from_positive_end_of_scene = false;
  sleepingScenes: Phaser.Scene[] = [];
  private isPaid = false;
  private rules?: ExplanationPopup;

  constructor({ game, rewards }: MiniGameConfig, key: string) {
    super({ game, key });
    this.rewards = rewards;
  }

  protected get global(): GlobalSave {
    return this.game.playerData.getGlobal();
  }

  protected get facts() {
    return FACTS[this.sceneKey];
  }

  /** The winning move is made; from now on every way out leads by the reward. */
  get isDecided(): boolean {
    return this.score?.isDecided ?? false;
  }

  // ---- opening ----

  /** The parts of the screen that stand before there is a board. */
  protected prepare(name: string) {
    const { game } = this;
    game.timelineLogger.log(name);
    game.tracker.minigames.startSession(this.facts.session);
    game.events.on(Phaser.Core.Events.HIDDEN, this.endDecidedRun, this);
    this.events.once(Phaser.Scenes.Events.DESTROY, () => {
      game.end_game = undefined;
      game.events.off(Phaser.Core.Events.HIDDEN, this.endDecidedRun, this);
    });
    this.plain_scene_gui = new BaseScene({ game, key: OVERLAY });
    game.scene.remove(OVERLAY);
    game.scene.add(OVERLAY, this.plain_scene_gui, true);
    new FpsMeter(this, 'miniGameAverageFps');
  }

  async openScene(): Promise<void> {
    const { game } = this;
    game.end_game = () => this.showPopUp();
    await game.transition.out();
  }

  protected createBgRect(image: Picture) {
    const { width, height } = this.createDarkBG();
    const picture = findPicture(this, image);
    this.add
      .image(width / 2, height / 2, ...picture)
      .setDisplaySize(width, height)
      .setAlpha(0.4);
  }

  createDarkBG() {
    const { width, height } = this.scale.baseSize;
    this.add
      .image(width / 2, height / 2, '__WHITE')
      .setDisplaySize(width, height)
      .setTint(0);
    return { width, height };
  }

  createParticles() {
    for (const config of [floatingMotesConfig(this), floatingDustConfig(this)]) {
      const emitter = this.add.particles(0, -200, HIGHLIGHT_PARTICLE_TEXTURE, { ...config, tint: DUST });
      emitter.once(Phaser.GameObjects.Particles.Events.COMPLETE, () => emitter.destroy());
    }
  }

  /** Shows the score; on the upper edge of the board's panel, if there is one. */
  showScore(texture: string | undefined, scale: number, gameFor: ScoredGame) {
    const { score } = this;
    if (!score) throw new Error('The score box was not defined');
    score.gameFor = gameFor;
    score.createBox(texture, scale);
    score.show({ getaway_tune: 'tile_getaway', match_tune: 'tile_match' });
    const panel = this.game_box?.bg_box;
    if (panel && gameFor !== 'CROSSWORD')
      score.moveTo(panel.y - panel.scale * (panel.initialHeight / 2 - panel.voidOffset));
  }

  createCancelButton(x = 1830, y = 90) {
    this.cancelButton = this.addButton('btn_cancel', x, y, () => {
      this.cancelClicked = true;
      this.closeMiniGame();
    });
  }

  createHelpButton(texture: string, x = 90, y = 90) {
    this.btn_help = this.addButton(texture, x, y, () => this.showHelpPopUp());
    this.btn_help.setScale(0.95);
  }

  private addButton(texture: string, x: number, y: number, buttonCallback: () => void) {
    const button = new Button({ scene: this, texture, x, y, buttonCallback });
    this.scalingContainer.add(button);
    return button;
  }

  // ---- help ----

  /** Until the game was won once, each run begins with its rules, and with a hand that shows a move. */
  checkAndShowWalkthrough() {
    if (!this.isAlive) return;
    const flags = this.global.walkthroughPopups.minigames[this.sceneKey];
    if (flags.popupShown) return;
    if (this.global.minigames[this.sceneKey].wins > 0) flags.popupShown = true;
    else this.explain(this.rules ?? this.showHelpPopUp());
  }

  /** The player may have asked for the rules already, and may even have read them. */
  private explain(rules: ExplanationPopup) {
    if (rules.scene) rules.once(ExplanationPopup.Events.CANCEL, () => this.showWalkthrough());
    else this.showWalkthrough();
  }

  showHelpPopUp(): ExplanationPopup {
    const { minigames, system } = this.game.localization;
    this.rules = new ExplanationPopup({
      scene: this.plain_scene_gui,
      panelSize: PanelSize.MEDIUM,
      characterKey: ExplanationPopup.Character.VIOLET,
      explanationTexture: this.facts.picture,
      explanationImageY: 90,
      messageText: minigames[this.facts.help].split('\n'),
      messageTextY: -145,
      actionButtonLabel: system.continue,
      actionButtonY: 275,
    });
    return this.rules;
  }

  showWalkthrough(handConfig?: HandPointerConfig): HandPointer | undefined {
    if (!handConfig) return undefined;
    const ignore_delay_interaction = handConfig.ignore_delay_interaction || 500;
    return new HandPointer({ ...handConfig, ignore_delay_interaction }).setDepth(HAND_DEPTH);
  }

  // ---- winning ----

  /** The run is won: pays it, once. */
  showPopUp() {
    const { resourceManager } = this.game;
    const rewards = this.rewards.flatMap(({ id, value }) => {
      const resource = resourceManager.getResource(id);
      if (!resource) return [];
      const { iconKey, name } = resource;
      return [{ key: iconKey, resourceId: id, texture: iconKey, type: name, value }];
    });
    this.dispatchReward(rewards);
  }

  /** The game goes out of sight, perhaps for good: a won run is paid before its points have landed. */
  private endDecidedRun() {
    if (this.score && this.isDecided) this.score.endRun();
  }

  dispatchReward(rewards: Reward[] = []) {
    const { game, global } = this;
    if (!rewards.length) {
      console.warn(this.TAG, 'NO PRICE TO DISPATCH');
      return;
    }
    if (this.isPaid) return;
    this.isPaid = this.game_completed = true;
    this.close_confirm?.destroy();
    global.minigames.hasPlayedMinigameForLevelCap = true;
    void game.music.stop();
    SoundEffects.reward(this);
    const popup = new ClaimRewardPopup({
      scene: this.plain_scene_gui,
      characterKey: ClaimRewardPopup.Character.VIOLET,
      headline: game.localization.system.congratulationsHeadline,
      rewards,
      showing: global.unlocked_elements.minigames ? { from: 'minigames' } : undefined,
    });
    this.updatePlayerData();
    popup.once(ClaimRewardPopup.Events.DESTROY, () => this.closeMiniGame());
  }

  /** Counts the win, makes the next run harder, and saves. */
  protected abstract updatePlayerData(): void;

  // ---- leaving ----

  /** A change of screen under way is left to itself. */
  closeMiniGame() {
    if (this.game.transition.transitioning || !this.isAlive) return;
    if (this.isDecided && !this.game_completed) this.score.endRun();
    else if (this.score.score_value > 0 && !this.game_completed) void this.askToLeave();
    else void this.leave();
  }

  private async askToLeave() {
    const { leavePrompt, namesInPrompt } = this.game.localization.minigames;
    const popup = new PopUpConfirm({
      scene: this.plain_scene_gui,
      messageText: [leavePrompt.part1, namesInPrompt[this.sceneKey], leavePrompt.part2].join(' '),
      characterKey: PopUpConfirm.Character.VIOLET,
      characterExpression: PopUpConfirm.CharacterExpression.SAD,
    });
    this.close_confirm = popup;
    if (!(await isConfirmed(popup))) return;
    if (this.isDecided) this.score.endRun();
    else void this.leave();
  }

  private async leave() {
    const { game, facts } = this;
    game.tracker.minigames.endSession(facts.session);
    if (this.cancelClicked) game.tracker.minigames.increment(facts.left, true);
    this.stopBoard();
    this.tweens.killAll();
    await game.transition.in(() => this.goBack());
  }

  /** Nothing moves on the board from now on. */
  protected stopBoard() {}

  protected goBack() {
    const { game, sleepingScenes } = this;
    this.score?.cleanUp();
    if (this.from_positive_end_of_scene) {
      for (const { sys } of sleepingScenes) if (sys.isSleeping()) sys.wake();
      void game.transition.out();
    } else game.changeScene(SceneKey.MAIN_MENU);
    game.scene.remove(OVERLAY);
    game.scene.remove(this.key);
  }
}
