import Phaser from 'phaser';
import economyConfiguration from '../../art/boot/json/economy/economyConfiguration.json';
import en from '../../art/boot/json/localization/en.json';
import { Localization } from '../core/Localization';
import { tablesFor } from '../core/languages';
import { SceneKey } from '../core/SceneKey';
import { settings } from '../core/settings';
import { unlessGone } from '../engine/unlessGone';
import { AppleSignInButton } from '../services/accounts/AppleSignInButton';
import { FacebookButton } from '../services/accounts/FacebookButton';
import { Button } from '../ui/buttons/Button';
import { VerdaText } from '../ui/texts/VerdaText';
import { fetchAhead } from './fetchAhead';
import { WAITING_WORDS } from './LoadingBar';
import { LoadingScene } from './LoadingScene';
import { MusicPlaylist } from './MusicPlaylist';
import { runLoader } from './runLoader';

const TAG = '%c[Boot Loader] - ';
const YELLOW = 'color: #ffff00;';
const SIGN_IN_Y = 940;
const MIDDLE = 960;
const START_Y = { aboveSignIn: 820, alone: 862 } as const;

/** What no screen can do without comes with the code, which relies on each text and price. */
const ESSENTIALS = { en, economyConfiguration };

/** The first screen of every run: sky, title, and the button that starts the game. */
export class BootScene extends LoadingScene {
  readonly STANDARD_ASPECT_RATIO = 1.78;
  aspectRatio = this.STANDARD_ASPECT_RATIO;
  loggedInWithApple = false;
  loggedInWithFacebook = false;
  play?: Button;
  appleButton?: AppleSignInButton;
  facebook_button?: FacebookButton;
  private notice?: VerdaText;

  override init() {
    this.aspectRatio = this.scale.width / this.scale.height;
    this.game.isColdStarted = true;
    this.game.hold('layer', this); // before there are words to ask with
  }

  preload() {
    console.log(`${TAG}Loading assets from splashAssets.json`, YELLOW);
    this.load.pack('splashAssets', './assets/splashAssets.json');
    this.queueForTimeOfDay('splashAssets');
  }

  create() {
    const { game } = this;
    game.timelineLogger.log('Boot');
    game.deviceScreen.showGame();
    this.fitScreen();
    super.init(false, false);
    game.tracker.bootTime.startSession();
    game.createAdmob();
    if (!game.api) game.addModules(); // the game may come back here
    this.devOptions();
    void this.lookAhead(this.loadBootAssets());
  }

  /** A phone may know its real size only now. */
  private fitScreen() {
    const { deviceType, deviceScreen, config } = this.game;
    if (deviceType.isDesktop()) return;
    const { width, height } = deviceScreen.getResolution(deviceType.isIOS());
    if (width !== config.width || height !== config.height) deviceScreen.resizeGame(width, height);
  }

  devOptions() {
    const id = String(this.deviceId);
    console.warn('Your Id:', id);
    if (settings.developerDevices.includes(id)) {
      console.error('%cDev mode activated', 'color: red; font-size: 45px;');
      this.game.inDevMode = true;
    }
    if (settings.debugDevices.includes(id)) this.game.debugHiddenItems = this.game.plantFlowersInstantly = true;
    if (!settings.darkStartDevices.includes(id))
      this.cameras.main.setBackgroundColor(0xffffff).fadeIn(500, 255, 255, 255);
  }

  /** Nothing that comes later may hold up the first screen. Nor may the song, where all is silent until the first touch. */
  private async lookAhead(firstScreen: Promise<void>) {
    const { music } = this.game;
    if (music.locked) await firstScreen;
    void MusicPlaylist.mainTheme(this);
    await firstScreen;
    await fetchAhead(this).catch(() => {}); // the loaders ask again
  }

  async loadBootAssets() {
    for (const [key, data] of Object.entries(ESSENTIALS)) this.cache.json.add(key, data);
    this.load.pack('bootAssets', './assets/bootAssets.json');
    // A player's own language must be there before the first text.
    for (const code of tablesFor(this.game.playerData.getGlobal()))
      this.load.json(code, `./assets/dynamic/json/localization/${code}.json`);
    const failed = await unlessGone(this, runLoader(this.load));
    this.setNotice();
    if (failed.length) console.error(`${TAG}not loaded:`, YELLOW, failed);
    await this.onBootAssetsLoaded();
  }

  /** Where the buttons will stand: the bar's pictures are still to come. */
  protected override setNotice(text = '') {
    if (text && !this.notice) {
      this.notice = new VerdaText(this, MIDDLE, SIGN_IN_Y, text, WAITING_WORDS);
      this.scalingContainer.add(this.notice);
    }
    this.notice?.setText(text);
  }

  async onBootAssetsLoaded() {
    const { game } = this;
    game.localization = new Localization(this);
    this.createText(true);
    this.loggedInWithApple = game.playerData.getGlobal().loggedInWithApple;
    this.loggedInWithFacebook = await unlessGone(this, game.facebook.isLoggedIn()).catch(() => false);
    this.createAppleButton();
    this.createFacebookButton();
    this.createPlayButton();
    this.loadEconomy();
    console.warn('Your Id:', this.deviceId);
    if (game.inDevMode) requestAnimationFrame(() => this.changeScene());
    else if (!game.deviceType.isDesktop()) this.followPhone();
  }

  /** Whoever turns or unfolds the phone only now sees this screen once more, in its new shape. */
  private followPhone() {
    const { game, scale } = this;
    const look = () => game.deviceScreen.hasChanged() && game.changeScene(SceneKey.BOOT);
    scale.on(Phaser.Scale.Events.RESIZE, look);
    this.events.once(Phaser.Scenes.Events.DESTROY, () => scale.off(Phaser.Scale.Events.RESIZE, look));
    look();
  }

  loadEconomy() {
    this.game.economy.removeAllCategories();
    this.game.economy.loadConfig(this.cache.json.get('economyConfiguration'));
  }

  private bringIn(element: Phaser.GameObjects.GameObject) {
    this.scalingContainer.add(element);
    void this.animateIncoming({ element });
  }

  createPlayButton() {
    this.play = new Button({
      scene: this,
      x: MIDDLE,
      y: this.offersApple || this.offersFacebook ? START_Y.aboveSignIn : START_Y.alone,
      label: this.game.localization.system.start,
      buttonWidth: 400,
      color: Button.Color.GREEN,
      buttonCallback: () => this.changeScene(),
    });
    this.bringIn(this.play);
  }

  private get offersApple() {
    return !this.loggedInWithApple && this.game.apple.exists();
  }

  private get offersFacebook() {
    return !this.loggedInWithFacebook && this.game.facebook.exists();
  }

  /** From the middle: two ways to sign in stand side by side, on narrow screens further apart. */
  private get aside() {
    if (!this.offersApple || !this.offersFacebook) return 0;
    return 205 + Math.max(0, 150 * (this.STANDARD_ASPECT_RATIO - this.aspectRatio));
  }

  createAppleButton() {
    if (!this.offersApple) return;
    this.appleButton = new AppleSignInButton(this, MIDDLE - this.aside, SIGN_IN_Y);
    this.appleButton.once(AppleSignInButton.Events.LOGGED_IN, this.onAppleLogin, this);
    this.bringIn(this.appleButton);
  }

  createFacebookButton() {
    if (!this.offersFacebook) return;
    this.facebook_button = new FacebookButton({ scene: this, x: MIDDLE + this.aside, y: SIGN_IN_Y, inBoot: true });
    this.facebook_button.once('logged_in', this.onFacebookLogin, this);
    this.bringIn(this.facebook_button);
  }

  onAppleLogin() {
    this.appleButton?.destroy();
    this.appleButton = undefined;
    this.centre(this.facebook_button);
  }

  onFacebookLogin() {
    this.facebook_button?.destroy();
    this.facebook_button = undefined;
    this.centre(this.appleButton);
  }

  private centre(button?: Button) {
    if (!button?.scene) return;
    this.scalingContainer.remove(button);
    this.scalingContainer.add(Object.assign(button, { scaledX: undefined, scaledY: undefined, x: MIDDLE }));
  }

  changeScene() {
    this.game.changeScene(SceneKey.DOWNLOAD_SCENE);
  }
}
