import type { BaseScene } from '../../core/BaseScene';
import { isAlive } from '../../engine/isAlive';
import { PopUpLoading } from '../../ui/popups/PopUpLoading';

const CANCELLED = ['User cancelled dialog', 'User cancelled.', 'Login cancelled'];
/** Of the game's own time, which stands still while the player is away in the other app. */
const LONGEST_WAIT = 180_000;

/** Signs the player in with Facebook, or out again, and says how it went. */
export class PopUpFacebook extends PopUpLoading {
  declare scene: BaseScene;
  readonly TAG = '[PopUp Facebook] -';
  readonly login: boolean;
  /** Whether somebody is signed in; nothing until that is settled. */
  loggedIn?: boolean;

  constructor(scene: BaseScene, mode: 'login' | 'logout' = 'login', isQueued = true) {
    super(scene, isQueued);
    this.login = mode === 'login';
  }

  protected override get glowStyle() {
    return PopUpLoading.GlowStyle.Facebook;
  }

  protected override get words(): [string, string] {
    const { loggingIn, loggingOut, pleaseWait } = this.texts;
    return [this.login ? loggingIn : loggingOut, pleaseWait];
  }

  private get texts() {
    return this.hub.localization.system.popUpFacebook;
  }

  override initialize() {
    super.initialize();
    void this.connect();
  }

  private async connect() {
    try {
      await this.inTime(this.login ? this.signIn() : this.signOut());
      this.loggedIn = this.login;
      this.finish(() => this.showSuccess());
    } catch (error) {
      console.warn(this.TAG, error);
      this.loggedIn = !this.login;
      this.finish(() => this.showFailure(this.explain(error), this.texts.tapAnywhereToClose));
    }
  }

  private signIn(): Promise<unknown> {
    const { facebook, constant } = this.hub;
    return facebook.login(constant.facebook.permissions);
  }

  /** First the device gets a user of its own on the server: else the next start would ask to sign in again. */
  private async signOut() {
    const { api, facebook, playerData } = this.hub;
    const global = playerData.getGlobal();
    try {
      await api!.desynchronize(global.current_chapter, global.current_level, 0, global);
    } catch {
      throw new Error(this.texts.unableToLogOut);
    }
    api!.facebook_id = null;
    await facebook.logout();
  }

  /** The other app may never answer. Whoever is signed in after all is asked at the next start. */
  private inTime(answer: Promise<unknown>) {
    return new Promise((resolve, reject) => {
      const timer = this.scene.time.delayedCall(LONGEST_WAIT, () => reject(new Error('No answer came.')));
      answer.finally(() => timer.remove()).then(resolve, reject);
    });
  }

  private explain(error: unknown): string {
    const { message, code } = Object(error) as { message?: string; code?: string };
    if (code === 'USER_CANCELLED' || CANCELLED.includes(message ?? '')) return this.texts.cancelledPopup;
    if (message === this.texts.unableToLogOut) return message;
    return this.hub.localization.system.noInternetConnectionShort;
  }

  private showSuccess() {
    const { successLogin, successLogout, tapAnywhereToClose } = this.texts;
    this.removeLoader();
    this.addIcon('success');
    this.changeText(this.login ? successLogin : successLogout, tapAnywhereToClose);
  }

  private finish(showResult: () => void) {
    if (!isAlive(this.scene)) return;
    showResult();
    this.info_text1.y += 15; // two lines stay clear of the flowers
    this.closeable = true;
  }
}
