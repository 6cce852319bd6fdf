import { openDailyLevel } from '../../content/dailyLevel';
import { LoadingScene } from '../../content/LoadingScene';
import { openStoryLevel } from '../../content/storyLevel';
import type { BaseSceneConfig } from '../../core/BaseScene';
import { SceneKey } from '../../core/SceneKey';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { PopUpMessage } from '../../ui/popups/PopUpMessage';
import { untilGone } from '../../ui/popups/popupEnds';
import type { SyncState } from '../api/SyncStatus';
import { chooseProgress } from '../prompts/chooseProgress';
import { PopUpDesynchronized } from '../prompts/PopUpDesynchronized';
import { PopUpUpgradeGame } from '../prompts/PopUpUpgradeGame';
import { requestTrackingPermission } from '../prompts/requestTrackingPermission';
import { DownloadFlow } from './DownloadFlow';
import type { DownloadScreen } from './DownloadScreen';
import { LocalContent } from './LocalContent';

const TAG = '[Download Scene] -';
/** Where a message says how it closes: the bar has its own words below. */
const ABOVE_BAR = 285;

/** Every start passes through here, and whoever needs something that first has to be fetched. */
export class DownloadScene extends LoadingScene implements DownloadScreen {
  constructor(
    config: Omit<BaseSceneConfig, 'key'>,
    readonly fromBoot = true,
    readonly toLevel = false,
    readonly toDaily = false,
    /** Somebody has signed in, and goes on with another device's garden. */
    readonly fromFacebook = false,
    readonly toGarden = false,
    /** Of the day; without it, the next one. */
    private readonly dailyLevelToPlay?: number,
  ) {
    super({ ...config, key: SceneKey.DOWNLOAD_SCENE, shouldAnimateThreeDots: false, isPatient: fromBoot });
  }

  private get texts() {
    return this.game.localization.system;
  }

  async create() {
    const { timelineLogger, tracker, transition } = this.game;
    timelineLogger.log('DownloadScene');
    tracker.download.startSession();
    this.showProgress(this.texts.loaderBar.connecting);
    if (this.fromBoot) {
      void this.animateIncoming({ element: this.loader });
      this.askForPermissions();
    } else await transition.out();
    const flow = new DownloadFlow(this.game, this, new LocalContent(this), this.fromBoot);
    if (await flow.run()) await this.changeState();
  }

  /** A question that a player leaves unanswered must not hold up the start. */
  private askForPermissions() {
    const { deviceType, notificationManager } = this.game;
    if (deviceType.isDesktop()) return;
    const logFailure = (what: string) => (reason: unknown) => console.log(TAG, `${what} failed`, reason);
    notificationManager.requestNotificationPermission().catch(logFailure('requestNotificationPermission'));
    requestTrackingPermission(deviceType.isIOS()).catch(logFailure('iosAppTrackingTransparency'));
  }

  // ---- the next scene ----

  async changeState() {
    const { game, next } = this;
    game.tracker.download.endSession();
    console.log(TAG, 'Continuing to', next);
    if (next === SceneKey.STATIC_LOADER) {
      game.changeScene(next); // it looks the same
      return;
    }
    await game.transition.in();
    if (this.toLevel || this.toDaily) await this.openLevel();
    else game.changeScene(next);
  }

  private get next(): SceneKey {
    if (this.fromBoot || this.fromFacebook) return SceneKey.STATIC_LOADER;
    if (this.toLevel) return SceneKey.LEVEL_SCENE;
    if (this.toDaily) return SceneKey.DAILY_CHALLENGE;
    return this.toGarden ? SceneKey.GARDEN_SCENE : SceneKey.MAIN_MENU;
  }

  private async openLevel() {
    if (this.toDaily) await openDailyLevel(this, this.dailyLevelToPlay);
    else await openStoryLevel(this);
    this.game.scene.remove(SceneKey.DOWNLOAD_SCENE);
  }

  // ---- what the player sees ----

  showProgress(text: string, value?: number) {
    this.loader?.setText(text);
    if (value !== undefined) this.loader?.setValue(value);
  }

  async tell(messageText: string, isSad = false) {
    const characterExpression = isSad ? PopUpMessage.CharacterExpression.SAD : undefined;
    await untilGone(new PopUpMessage({ scene: this, messageText, characterExpression, footerY: ABOVE_BAR }));
  }

  async announceBreak(messageText: string) {
    const bottomMessage = this.texts.popupFooter.pleaseComebackLater;
    this.showProgress(''); // nothing goes on meanwhile
    await untilGone(new PopUpMessage({ scene: this, messageText, bottomMessage, footerY: ABOVE_BAR }));
  }

  choose(server: SyncState, local: SyncState) {
    return chooseProgress(this, server, local);
  }

  askAboutSigningIn() {
    const question = new PopUpDesynchronized(this);
    return new Promise<'sync' | 'desync'>(resolve => {
      for (const answer of ['sync', 'desync'] as const) question.once(answer, () => resolve(answer));
    });
  }

  async showLockout() {
    const id = this.displayedId;
    const half = Math.round(id.length / 2); // in one line it would make all the text small
    const popup = new PopUpConfirm({
      scene: this,
      panelSize: PopUpConfirm.PanelSize.LARGE,
      glowStyle: PopUpConfirm.GlowStyle.Cogs,
      hasOneOption: true,
      yesLabel: this.texts.copy,
      shouldCloseOnConfirm: false,
      messageText: `${this.texts.tooManyUnsuccessfulAttempts}\n${id.slice(0, half)}\n${id.slice(half)}`,
    });
    popup.once(PopUpConfirm.Events.CONFIRM, () =>
      this.game.copyDeviceIdToClipboard().then(
        () => popup.btn_confirm?.setText(this.game.localization.settings.labels.copied),
        reason => console.log(TAG, reason),
      ),
    );
    await untilGone(popup);
  }

  demandUpgrade() {
    new PopUpUpgradeGame(this);
  }
}
