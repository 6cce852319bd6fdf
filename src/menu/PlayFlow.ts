import { flowerComesFirst, lacksSuns, whereToPlay } from '../content/nextLevel';
import { SceneKey } from '../core/SceneKey';
import { setOut } from '../hud/setOut';
import { type DenyReason, GlobalEvents } from '../ui/GlobalEvents';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { isConfirmed } from '../ui/popups/popupEnds';
import type { MainMenuScene } from './MainMenuScene';
import { drinksAgain } from './menuRules';

const { PICK_THE_FLOWER, WATER_FLOWER, WATER_OVER_100 } = GlobalEvents.DenyReason;

/** What happens when the player wants to play: something else may come first, and a level has its price. */
export class PlayFlow {
  constructor(private readonly menu: MainMenuScene) {
    menu.emitter
      .on(GlobalEvents.PLAY_GAME_REQUESTED, () => this.onPlayPressed())
      .on(GlobalEvents.PLAY_GAME_AVAILABILITY_REQUESTED, () => this.checkPlayAvailability())
      .on(GlobalEvents.PLAY_GAME_DENIED, this.onPlayDenied, this);
  }

  private get game() {
    return this.menu.game;
  }

  private get texts() {
    return this.game.localization.mainMenu.play;
  }

  onPlayPressed() {
    const { menu, game } = this;
    const { gui, levelAssetLoader: loader } = menu;
    if (!menu.getPermissionToEnter() || !this.checkPlayAvailability(true)) return;
    const goal = whereToPlay(game);
    if (goal !== 'level' && goal !== 'download') {
      new PopUpMessage({ scene: gui, messageText: game.localization.system[goal] });
      return;
    }
    if (!this.checkEnoughSuns()) return;
    const receiver = gui.playButton?.sunsIcon ?? gui.playButton;
    void setOut(gui, { loader, goal, receiver, showsPrice: false, leave: (...way) => menu.goToScene(...way) });
  }

  // ---- what comes first ----

  checkPlayAvailability(showDialog = false): boolean {
    const { menu, game } = this;
    const { water, canWater } = menu.flowerCycle;
    const reason = flowerComesFirst(game) ?? (drinksAgain(water, canWater) ? WATER_OVER_100 : undefined);
    if (reason) menu.emitter.emit(GlobalEvents.PLAY_GAME_DENIED, reason, showDialog);
    return !reason;
  }

  onPlayDenied(reason?: DenyReason, showDialog = false) {
    const { menu, texts } = this;
    if (!showDialog) return;
    if (reason === PICK_THE_FLOWER) new PopUpMessage({ scene: menu.gui, messageText: texts.pickFirst });
    if (reason === WATER_FLOWER) void this.offerToWater();
    if (reason === WATER_OVER_100) menu.flowerCycle.refreshPlayButton();
  }

  private async offerToWater() {
    const { menu, texts } = this;
    const offer = new PopUpConfirm({
      scene: menu.gui,
      hasOneOption: true,
      yesLabel: texts.waterFlower,
      messageText: texts.waterFirst,
      guiFadeOutExclusionList: menu.gui.water,
    });
    if (!(await isConfirmed(offer))) return;
    menu.setActiveButton(false); // whoever answers fast is still held back by the press of PLAY
    menu.flowerCycle.press();
  }

  // ---- the price ----

  checkEnoughSuns(): boolean {
    const { menu, game } = this;
    const reason = lacksSuns(game);
    if (reason) {
      void this.sendToGarden();
      menu.emitter.emit(GlobalEvents.PLAY_GAME_DENIED, reason);
    } else menu.emitter.emit(GlobalEvents.PLAY_GAME_APPROVED);
    return !reason;
  }

  private async sendToGarden() {
    const { menu, texts } = this;
    const advice = new PopUpConfirm({
      scene: menu.gui,
      hasOneOption: true,
      yesLabel: texts.goToGarden,
      messageText: texts.lowOnSuns,
      characterKey: PopUpConfirm.Character.FLORIAN,
    });
    if (await isConfirmed(advice)) menu.emitter.emit(GlobalEvents.SCENE_CHANGE_REQUESTED, SceneKey.GARDEN_SCENE);
  }
}
