import { LevelAssetLoader } from '../content/LevelAssetLoader';
import { priceOfLevel, whereToPlay, whyNotFromGarden } from '../content/nextLevel';
import { SceneKey, type Way } from '../core/SceneKey';
import { TimeFormat } from '../core/TimeFormat';
import { setOut } from '../hud/setOut';
import { type DenyReason, GlobalEvents } from '../ui/GlobalEvents';
import { PanelSize } from '../ui/panels/PanelSize';
import { PopUpBadNews } from '../ui/popups/PopUpBadNews';
import { PopUpConfirm, type PopUpConfirmConfig } from '../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { isConfirmed } from '../ui/popups/popupEnds';
import { GardenEvents } from './GardenEvents';
import type { GardenGui } from './GardenGui';

const { NOT_ENOUGH_SUNS, PICK_THE_FLOWER } = GlobalEvents.DenyReason;

/** Out of the garden: home, or into the next level, which is paid for here. */
export class WayToPlay {
  /** After the shop was offered once, a break is. */
  private flowerShopPopupOpenedForSession = false;

  constructor(private readonly gui: GardenGui) {}

  private get game() {
    return this.gui.game;
  }

  private get texts() {
    return this.game.localization.garden.play;
  }

  listen() {
    this.gui.emitter
      .on(GlobalEvents.PLAY_GAME_REQUESTED, (showDialog?: boolean) => this.onPlayRequested(showDialog))
      .on(GlobalEvents.PLAY_GAME_AVAILABILITY_REQUESTED, () => this.checkPlayAvailability())
      .on(GlobalEvents.PLAY_GAME_DENIED, (reason, showDialog) => showDialog && this.refuse(reason));
  }

  private checkPlayAvailability(showDialog = false): boolean {
    const { emitter } = this.gui;
    const reason = whyNotFromGarden(this.game);
    if (reason) emitter.emit(GlobalEvents.PLAY_GAME_DENIED, reason, showDialog);
    else emitter.emit(GlobalEvents.PLAY_GAME_APPROVED);
    return !reason;
  }

  /** The next level, unless there is none yet or the server has to be asked first. */
  private onPlayRequested(showDialog?: boolean) {
    const { game, gui } = this;
    const { system } = game.localization;
    if (!this.checkPlayAvailability(showDialog)) return;
    const goal = whereToPlay(game);
    if (goal !== 'level' && goal !== 'download') return this.tell(system[goal]);
    if (this.mustWaitForAdvert) {
      new PopUpBadNews({ scene: gui, messageText: system.connectToInternetToContinue });
      return;
    }
    const loader = new LevelAssetLoader(gui);
    void setOut(gui, { loader, goal, receiver: gui.btn_play_level, leave: this.leaveFor.bind(this) });
  }

  private get mustWaitForAdvert(): boolean {
    const { playerData, api, network } = this.game;
    return playerData.getGlobal().mustWatchAd && Boolean(api?.isReady()) && !network.isOnline();
  }

  leaveFor(...way: Way): Promise<void> {
    const { game } = this;
    this.gui.emitter.emit(GardenEvents.Garden.LEAVING);
    game.playerData.save();
    return game.transition.in(() => {
      void game.ambience.stop();
      game.changeScene(...way);
    });
  }

  // ---- why not, and what helps ----

  private refuse(reason?: DenyReason) {
    if (reason === NOT_ENOUGH_SUNS) this.lackSuns();
    else this.sendToValley(reason === PICK_THE_FLOWER ? 'pickFirst' : 'waterFirst');
  }

  private tell(messageText: string, characterKey?: string) {
    new PopUpMessage({ scene: this.gui, messageText, characterKey });
  }

  /** What was accepted begins when the popup has gone, and the display has come back. */
  private async offer(config: Partial<PopUpConfirmConfig>, then: () => unknown) {
    if (await isConfirmed(new PopUpConfirm({ scene: this.gui, hasOneOption: true, ...config }))) then();
  }

  private sendToValley(task: 'pickFirst' | 'waterFirst') {
    const messageText = this.game.localization.mainMenu.play[task];
    void this.offer({ messageText, yesLabel: this.texts.toValley }, () => this.leaveFor(SceneKey.MAIN_MENU));
  }

  private lackSuns() {
    const { game, gui, texts } = this;
    const { baseFillRate } = game.constant.suns;
    const missing = priceOfLevel(game) - game.resourceManager.getResource('suns')!.value - game.getSunsToCollect();
    if (missing <= 0) this.tell(texts.collectSuns, gui.activeCharacter);
    else if (this.flowerShopPopupOpenedForSession) this.offerBreak((missing * baseFillRate) / 1000 + 60);
    else this.offerShop();
  }

  private offerShop() {
    const { visitShop: messageText, openShop: yesLabel } = this.texts;
    void this.offer({ textYOffset: -10, confirmButtonCustomWidth: 350, yesLabel, messageText }, () => {
      this.flowerShopPopupOpenedForSession = true;
      this.gui.emitter.emit(GlobalEvents.FLOWER_SHOP_REQUESTED);
    });
  }

  private offerBreak(seconds: number) {
    const { waitForSuns, takeBreak: yesLabel } = this.texts;
    const messageText = waitForSuns.replace('#', TimeFormat.convertTimeShort(seconds).minutes);
    void this.offer({ panelSize: PanelSize.MEDIUM, textYOffset: -10, yesLabel, messageText }, () =>
      this.gui.takeBreak(),
    );
  }
}
