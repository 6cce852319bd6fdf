/*
 * Works out from the save whether a small game is free to play, keeps its scene ready, and starts
 * it. The constructor settles the unlock state first, then builds the next game's scene object,
 * the basket, its glow and the notification from it. A press on the basket and an accepted offer
 * both go through startMinigame(), which opens the game under cover of the transition. The
 * basket's way removes the other scenes, while the offer's way puts them to sleep and waits until
 * the game's scene is destroyed.
 */
import Phaser from 'phaser';
import { hubOf } from '../core/hubOf';
import { SceneKey } from '../core/SceneKey';
import type { GlobalSave } from '../core/save/defaultSave';
import { SoundEffects } from '../core/sound/SoundEffects';
import type { Game } from '../Game';
import { NotificationKind } from '../services/NotificationKind';
import { findPicture } from '../ui/findPicture';
import { GlowStyle } from '../ui/popups/GlowStyle';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { isConfirmed } from '../ui/popups/popupEnds';
import type { MiniGameScene } from './MiniGameScene';
import { MinigameBasketButton } from './MinigameBasketButton';
import { MinigameIntroPopup } from './MinigameIntroPopup';
import { MinigameName } from './MinigameName';
import { isFreeToPlay, nextUnlockLevel, recordUnlock } from './unlocks';
import { gameAfter } from './waitingGames';

export interface MinigameComponentConfig {
  scene: Phaser.Scene & { gui?: Phaser.Scene };
  x?: number;
  y?: number;
  shouldCreateButton?: boolean | null;
  /** It may offer a new game by itself, after a won level. */
  isInclusive?: boolean;
}

/**
 * Turns missing levels into stars for the message: 7 levels give 21.
 */
const STARS_PER_LEVEL = 3;

/** Knows which small game waits for the player and starts it: from its basket in the valley, or by an offer. */
export class MinigameComponent extends Phaser.GameObjects.Container {
  static readonly MinigameName = MinigameName;

  /**
   * Declared just for its narrower type; a real field here could overwrite the scene that Phaser's
   * constructor has set.
   */
  declare scene: Phaser.Scene & { gui?: Phaser.Scene };
  readonly TAG = '[MINI-COMP]';
  game?: Game;
  playerDataMinigames?: GlobalSave['minigames'];
  readonly shouldCreateButton: boolean;
  readonly isInclusive: boolean;
  /** A game has come since the last component looked. */
  canShowInclusivePopup = false;
  /**
   * Counted in levels, not stars.
   */
  levelsToUnlockNext = 0;
  freeToPlay = false;
  /** The next game, until it is started. */
  minigameInstance?: MiniGameScene;
  minigameName!: MinigameName;
  button?: MinigameBasketButton;
  glow_light?: Phaser.GameObjects.Image;
  glow_light_blink?: Phaser.Tweens.Tween;

  constructor({ scene, x, y, shouldCreateButton, isInclusive = false }: MinigameComponentConfig) {
    super(scene, x, y);
    scene.add.existing(this);
    // Null counts as yes, like a missing value; it takes an explicit false to leave the basket
    // out.
    this.shouldCreateButton = shouldCreateButton ?? true;
    this.isInclusive = isInclusive;
    const game = hubOf(scene);
    this.game = game;
    this.playerDataMinigames = game.playerData.getGlobal().minigames;
    // Needs this.game, or global_level would read 0. It comes before the steps below because they
    // rely on the updated record and on freeToPlay.
    this.updateUnlockState(game, this.playerDataMinigames);
    this.chooseMinigame(game);
    if (this.shouldCreateButton) this.createButton();
    if (this.button && this.freeToPlay) this.createGlow(game);
    this.updateNotification(game);
  }

  get global_level(): number {
    return this.game?.playerData.getGlobal().global_level ?? 0;
  }

  private get waiting() {
    return gameAfter(this.playerDataMinigames?.totalUnlocks ?? 0);
  }

  private updateUnlockState({ constant, playerData }: Game, record: GlobalSave['minigames']) {
    const { global_level: level } = this;
    // True when this call has noted a new unlock, which is why the save is written then. A later
    // component at the same level gets false.
    this.canShowInclusivePopup = recordUnlock(record, level, constant.minigame);
    this.levelsToUnlockNext = nextUnlockLevel(level, constant.minigame) - level;
    if (this.canShowInclusivePopup) playerData.save();
    this.freeToPlay = isFreeToPlay(record, level, constant.minigame);
  }

  private chooseMinigame(game: Game) {
    const { economy, resourceManager } = game;
    const rewards = [{ id: resourceManager.enum.COINS, value: economy.getValue('minigame_coin_reward') }];
    // The scene object is made here but stays outside the scene manager until openGame() adds it.
    this.minigameInstance = new this.waiting.Scene({ game, rewards });
    this.minigameName = this.minigameInstance.gameName;
  }

  // ---- the basket ----

  private createButton() {
    this.button = new MinigameBasketButton({
      scene: this.scene,
      animationScale: 0.96,
      scale: 1.3,
      fill_texture: this.freeToPlay ? this.waiting.fill : undefined,
      buttonCallback: () => this.onPressed(),
    });
    this.add(this.button);
  }

  private createGlow({ isNight }: Game) {
    const glow = this.scene.add.image(0, 0, ...findPicture(this.scene, 'glow_light'));
    glow
      .setScale(8)
      .setTint(isNight ? 0xffff77 : 0xffee00)
      .setAlpha(0.6);
    // At the bottom of the container's list, so it is drawn behind the basket.
    this.addAt(glow, 0);
    this.glow_light = glow;
    // Swings between 0.6 and 0.2 without end, one full round taking 6 s at night and 2 s
    // otherwise; destroy() stops it.
    this.glow_light_blink = this.scene.tweens.add({
      targets: glow,
      alpha: 0.2,
      ease: 'Quadratic.In',
      duration: isNight ? 3000 : 1000,
      yoyo: true,
      repeat: -1,
    });
  }

  private updateNotification({ notificationManager }: Game) {
    // Removed first, so none is left over when no game is free to play.
    notificationManager.removeLocal(NotificationKind.MINIGAME);
    if (this.freeToPlay) void notificationManager.setEnumNotification(NotificationKind.MINIGAME);
  }

  private onPressed() {
    const { game } = this;
    // A press after destroy() ends here too, as the game is cleared there.
    if (!game?.isFree) return;
    game.notificationManager.removeLocal(NotificationKind.MINIGAME);
    if (!this.freeToPlay) {
      this.showStarsRequired(game);
      return;
    }
    void game.ambience.stop();
    void this.startMinigame();
  }

  private showStarsRequired({ localization }: Game) {
    const { part1, part2 } = localization.mainMenu.starsRequiredMinigame;
    new PopUpMessage({
      scene: this.scene.gui ?? this.scene,
      characterKey: PopUpMessage.Character.VIOLET,
      characterExpression: PopUpMessage.CharacterExpression.SAD,
      glowStyle: GlowStyle.Trophies,
      messageText: `${part1} ${STARS_PER_LEVEL * this.levelsToUnlockNext} ${part2.plural} `,
    });
  }

  // ---- starting ----

  /** Gives the game's running scene, or nothing when it can't be started now. The other scenes go, or sleep meanwhile. */
  private async startMinigame(remove = true): Promise<Phaser.Scene | undefined> {
    // Held in locals, because removing the other scenes can destroy this component, and destroy()
    // clears this.game.
    const { game, minigameInstance: minigame } = this;
    if (!game || !minigame) return undefined;
    game.notificationManager.removeLocal(NotificationKind.MINIGAME);
    let started: Phaser.Scene | undefined;
    // The transition may end without running the change; started then stays undefined, which
    // playUntilTheEnd() takes as not opened.
    await game.transition.in(() => {
      started = openGame(game, minigame, remove);
      // Given up once the game is open, so a second call returns early instead of adding the same
      // scene again.
      if (started) this.minigameInstance = undefined;
    });
    return started;
  }

  /** Ends when the new game is over, or at once when the player would rather go on. */
  async checkToShowInclusivePopup(): Promise<void> {
    const { game, scene, playerDataMinigames: record } = this;
    // Rejects rather than resolves when there is nothing to offer, so a caller has to check
    // canShowInclusivePopup first or handle the rejection.
    if (!game || !record || !this.isInclusive || !this.canShowInclusivePopup) return Promise.reject();
    SoundEffects.minigameUnlocked(scene);
    const popup = new MinigameIntroPopup({
      scene,
      panelDecor: this.waiting.decor,
      characterKey: MinigameIntroPopup.Character.VIOLET,
      messageText: this.offerText(game, record.introPopupShown),
    });
    // Set after the text is made, since offerText() picks the first-time wording while this is
    // still false.
    record.introPopupShown = true;
    if (await isConfirmed(popup)) await this.playUntilTheEnd();
  }

  private offerText({ localization }: Game, isKnown: boolean): string {
    const { names, offer } = localization.minigames;
    // The instance is still there, as the offer is worded before startMinigame() can give it up.
    const name = names[this.minigameInstance!.sceneKey];
    return isKnown ? `${offer.part1} ${name} ${offer.part2}` : `${name} ${offer.first}`;
  }

  private async playUntilTheEnd() {
    const started = await this.startMinigame(false);
    // Waits for the scene's destruction; falling asleep or shutting down alone would not end it.
    if (started) await new Promise<void>(resolve => started.events.once(Phaser.Scenes.Events.DESTROY, () => resolve()));
    else console.warn(this.TAG, 'NO MINIGAME SCENE! ');
  }

  override destroy(fromScene?: boolean) {
    this.glow_light_blink?.stop();
    super.destroy(fromScene);
    this.game = undefined;
    this.playerDataMinigames = undefined;
    this.button = undefined;
    this.glow_light = undefined;
    this.glow_light_blink = undefined;
  }
}

/** Under cover of the transition. When the game can't be opened, the player is back where they were. */
function openGame(game: Game, minigame: MiniGameScene, remove: boolean): Phaser.Scene | undefined {
  // getScenes(false) gives all scenes, getScenes(true) just the active ones, so a removal takes
  // inactive scenes along. Those already asleep are left out either way, and so are not woken by
  // the recovery below.
  const others = game.scene
    .getScenes(!remove)
    .filter(({ sys }) => sys.settings.key !== SceneKey.TRANSITION_MANAGER && !sys.isSleeping());
  for (const { sys } of others) {
    if (remove) game.scene.remove(sys.settings.key);
    else sys.sleep();
  }
  // Both are set before add(), which is told to start the scene and may run its code before it
  // returns.
  minigame.from_positive_end_of_scene = !remove;
  minigame.sleepingScenes = remove ? [] : others;
  const { key } = minigame.sys.settings;
  try {
    return game.scene.add(key, minigame, true) ?? undefined;
  } catch (error) {
    console.error('The small game could not be opened', error);
    // A scene that breaks while starting is already registered under its key, so it has to be
    // taken out.
    game.scene.remove(key);
    // After a removal there is nothing left to wake, so the main menu is opened; otherwise the
    // sleepers wake and the cover is lifted here.
    if (remove) game.changeScene(SceneKey.MAIN_MENU);
    else {
      for (const { sys } of others) if (sys.isSleeping()) sys.wake();
      void game.transition.out();
    }
    return undefined;
  }
}
