import { openDailyLevel } from '../../content/dailyLevel';
import { LoadingScene } from '../../content/LoadingScene';
import { openStoryLevel } from '../../content/storyLevel';
import type { BaseSceneConfig } from '../../core/BaseScene';
import { SceneKey } from '../../core/SceneKey';
import type { GlobalSave } from '../../core/save/defaultSave';
import { PopUpBadNews } from '../../ui/popups/PopUpBadNews';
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

interface DownloadSceneConfig extends Omit<BaseSceneConfig, 'key'> {
  /** Nothing when the game starts. */
  next?: SceneKey;
  slot?: number;
}

/** Every start passes through here, and whoever needs something that first has to be fetched. */
export class DownloadScene extends LoadingScene implements DownloadScreen {
  readonly fromBoot: boolean;
  /** Where the player wants to go. */
  readonly next: SceneKey;
  /** Of the day; without it, the next one. */
  private readonly slot?: number;
  /** With which the player came. */
  private progress?: GlobalSave;

  constructor({ next, slot, ...config }: DownloadSceneConfig) {
    const fromBoot = !next;
    super({ ...config, key: SceneKey.DOWNLOAD_SCENE, shouldAnimateThreeDots: false, isPatient: fromBoot });
    this.fromBoot = fromBoot;
    this.next = next ?? SceneKey.STATIC_LOADER;
    this.slot = slot;
  }

  get canDoWithout() {
    return this.fromBoot || this.next === SceneKey.LEVEL_SCENE;
  }

  private get texts() {
    return this.game.localization.system;
  }

  async create() {
    const { timelineLogger, tracker, transition, playerData } = this.game;
    this.progress = playerData.getGlobal();
    timelineLogger.log('DownloadScene');
    tracker.download.startSession();
    this.showProgress(this.texts.loaderBar.connecting);
    if (this.fromBoot) {
      void this.animateIncoming({ element: this.loader });
      void this.askForPermissions();
    } else await transition.out();
    const flow = new DownloadFlow(this.game, this, new LocalContent(this), this.fromBoot);
    if (await flow.run()) await this.changeState();
  }

  /**
   * One question after the other: iPhones drop the one about tracking while another is open, or has just been closed.
   * Whoever leaves one unanswered isn't asked the next, but nothing else waits for it.
   */
  private async askForPermissions() {
    const { deviceType, notificationManager } = this.game;
    if (deviceType.isDesktop()) return;
    const logFailure = (what: string) => (reason: unknown) => console.log(TAG, `${what} failed`, reason);
    await this.askAboutTracking().catch(logFailure('iosAppTrackingTransparency'));
    await notificationManager.requestNotificationPermission().catch(logFailure('requestNotificationPermission'));
  }

  /** Only for adverts, and after their form: that one would ask again whoever has just refused to be tracked. */
  private async askAboutTracking() {
    const { deviceType, admob } = this.game;
    if (!admob?.exists()) return;
    await admob.start().catch(() => {});
    await requestTrackingPermission(deviceType.isIOS());
  }

  // ---- the next scene ----

  async changeState() {
    const { game } = this;
    const next = this.leadsHome ? SceneKey.MAIN_MENU : this.next;
    game.tracker.download.endSession();
    console.log(TAG, 'Continuing to', next);
    if (next === SceneKey.STATIC_LOADER) {
      game.changeScene(next); // it looks the same
      return;
    }
    await game.transition.in();
    if (next === SceneKey.LEVEL_SCENE || next === SceneKey.DAILY_CHALLENGE) await this.openLevel();
    else game.changeScene(next);
  }

  /** With another device's progress the player looks around first; and the level may not have come. */
  private get leadsHome() {
    const { playerData, dailyChallengeManager, chapterManager } = this.game;
    const isOfToday = this.next === SceneKey.DAILY_CHALLENGE;
    if (!isOfToday && this.next !== SceneKey.LEVEL_SCENE) return false;
    if (playerData.getGlobal() !== this.progress) return true;
    return isOfToday ? dailyChallengeManager.isMissing(this.slot) : chapterManager.isWaiting;
  }

  private async openLevel() {
    if (this.next === SceneKey.DAILY_CHALLENGE) await openDailyLevel(this, this.slot);
    else await openStoryLevel(this);
    this.game.scene.remove(SceneKey.DOWNLOAD_SCENE);
  }

  // ---- what the player sees ----

  showProgress(text: string, value?: number) {
    this.loader?.setText(text);
    if (value !== undefined) this.loader?.setValue(value);
  }

  async apologise(messageText: string) {
    await untilGone(new PopUpBadNews({ scene: this, messageText, footerY: ABOVE_BAR }));
  }

  async tell(messageText: string) {
    await untilGone(new PopUpMessage({ scene: this, messageText, footerY: ABOVE_BAR }));
  }

  async announceBreak(messageText: string) {
    const bottomMessage = this.texts.popupFooter.pleaseComebackLater;
    this.showProgress(''); // nothing goes on meanwhile
    await untilGone(new PopUpBadNews({ scene: this, messageText, bottomMessage, footerY: ABOVE_BAR }));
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
      characterExpression: PopUpConfirm.CharacterExpression.SAD,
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
