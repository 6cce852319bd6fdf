import { brightnessAt, placeOfBrightness, setBrightness } from '../core/brightness';
import { SceneKey } from '../core/SceneKey';
import { settings } from '../core/settings';
import { toldId } from '../core/toldId';
import { blurImage } from '../engine/blurImage';
import type { Game } from '../Game';
import type { HiddenObjectScene } from '../levels/HiddenObjectScene';
import { AppleSignInButton } from '../services/accounts/AppleSignInButton';
import { FacebookButton } from '../services/accounts/FacebookButton';
import { GlowSlider } from '../ui/bars/GlowSlider';
import type { SliderConfig } from '../ui/bars/Slider';
import { Button, type ButtonConfig } from '../ui/buttons/Button';
import { isAlive } from '../ui/isAlive';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopupAbstract } from '../ui/popups/PopupAbstract';
import { FontFamily } from '../ui/texts/FontFamily';
import { VerdaText } from '../ui/texts/VerdaText';
import { ContactUsPopup } from './ContactUsPopup';
import { deleteData } from './deleteData';
import type { GuiScene } from './GuiScene';

const BLUR = 1.7;
const BROWN = 0x402925;
const CHANNELS = ['SFX', 'music', 'ambience'] as const;
/** Of the lower buttons, from the middle, for each number of them. Where a place is taken, the next one stands below. */
const COLUMNS: readonly (readonly number[])[] = [[], [0], [-155, 155], [-245, 0, 245], [-245, 0, -245, 245]];
const ADJUSTED = { SFX: 'soundAdjusted', music: 'musicAdjusted', ambience: 'ambienceAdjusted' } as const;

/** The player's choices of sound, light and more; in a level also its pause, and the way out of it. */
export class SettingsPanel extends PopupAbstract {
  declare scene: GuiScene;
  private lowerButtons = { y: 245, gap: 65, scale: 0.4 };
  private readonly adjusted = new Set<'soundAdjusted' | 'musicAdjusted' | 'ambienceAdjusted' | 'brightnessAdjusted'>();

  constructor(scene: GuiScene) {
    super({
      scene,
      panelSize: PopupAbstract.PanelSize.SETTINGS,
      hasCancelButton: true,
      glowStyle: PopupAbstract.GlowStyle.Cogs,
      panelDecor: PopupAbstract.PanelDecor.CORNER_VINES_AND_TOP_FLOWER,
      guiFadeOutExclusionList: scene.settings ?? [],
    });
    this.enter(false);
  }

  private get labels() {
    return this.hub.localization.settings.labels;
  }

  private get saved() {
    return this.hub.playerData.getLocal().settings;
  }

  /** The one being played, in whatever mode. */
  private get level(): HiddenObjectScene | undefined {
    return this.scene.playField && (this.scene.parentScene as HiddenObjectScene);
  }

  override initialize() {
    super.initialize();
    this.createTitle();
    this.createSliders();
    if (this.level) this.createLeaveButton();
    else if (this.hasApple || this.hasFacebook) void this.createSignInButtons();
    else this.lowerButtons = { y: 182, gap: 85, scale: 0.5 }; // there is room for larger ones
    this.createLowerButtons();
    this.createFooter();
  }

  /** The level's own picture, out of focus, so that nobody searches during the pause. */
  protected override _createBackground() {
    super._createBackground();
    const picture = this.scene.playField?.background;
    const image = this.backgroundImage;
    if (!picture || !image) return;
    const scale = 1.1 * Math.max(this.gameWidth / picture.width, this.gameHeight / picture.height);
    image
      .setTexture(picture.texture.key)
      .setOrigin(0.5)
      .setPosition(this.gameWidth / 2, this.gameHeight / 2)
      .setScale(scale);
    void blurImage(image, BLUR);
  }

  private createTitle() {
    const isPause = this.hub.scene.isActive(SceneKey.LEVEL_SCENE);
    const title = new VerdaText(this.scene, 0, -325, isPause ? this.labels.pause : this.labels.settings);
    this.panel.add(title.setFontSize(80).setTint(BROWN));
  }

  // ---- sliders ----

  private createSliders() {
    const { soundLabel, musicLabel, ambienceLabel, brightnessLabel } = this.labels;
    for (const [i, text] of [soundLabel, musicLabel, ambienceLabel].entries()) {
      const channel = CHANNELS[i]!;
      this.addSlider(i, text, this.saved[channel], { snapPoints: 10, callback: v => this.setVolume(channel, v) });
    }
    const place = placeOfBrightness(this.saved.brightness);
    this.addSlider(3, brightnessLabel, place, { snapCenter: true, callback: v => this.setBrightness(v) });
  }

  private addSlider(i: number, text: string, initialValue: number, config: Partial<SliderConfig>) {
    const { scene } = this;
    const slider = new GlowSlider({
      scene,
      x: 400 * (i % 2) - 200,
      y: 165 * Math.floor(i / 2) - 200,
      text,
      textY: -15,
      bitmapFont: 'boogaloo_bitmap',
      bitmapSize: 55,
      sliderWidth: 200,
      lineTexture: 'settings_line_long',
      lineY: 55,
      handleTexture: 'settings_slider_handle',
      handleY: 55,
      initialValue,
      ...config,
    });
    if (slider.text instanceof VerdaText) slider.text.setTint(BROWN);
    this.panel.add(slider);
  }

  private setVolume(channel: (typeof CHANNELS)[number], volume: number) {
    const manager = this.hub[channel];
    manager.mute = volume === 0;
    manager.volume = manager.volumeToSet = manager.settings_volume = volume;
    this.adjusted.add(ADJUSTED[channel]);
  }

  private setBrightness(place: number) {
    this.saved.brightness = brightnessAt(place);
    setBrightness(this.hub.canvas, this.saved.brightness);
    this.adjusted.add('brightnessAdjusted');
  }

  // ---- buttons ----

  private addButton(x: number, y: number, config: Partial<ButtonConfig>) {
    const size = { buttonWidth: 430, scale: this.lowerButtons.scale, interactionSizeMultiplier: 1.5 }; // fingers are larger than they look
    const button = new Button({ scene: this.scene, x, y, ...size, ...config });
    this.panel.add(button);
    return button;
  }

  private createLeaveButton() {
    this.addButton(0, 150, {
      label: this.labels.leaveSceneLabel,
      color: Button.Color.BLUE,
      light: Button.Light.UNDER.MEDIUM,
      scale: 0.7,
      buttonCallback: () => this.askToLeave(),
    });
  }

  private askToLeave() {
    const { scene, hub } = this; // the panel may be gone before the answer
    const messageText = hub.localization.settings.leaveToMainMenu;
    const question = new PopUpConfirm({ scene, messageText, shouldAddToManager: false });
    question.once(PopupAbstract.Events.CONFIRM, () => this.leave(scene, hub));
  }

  private leave({ parentScene }: GuiScene, hub: Game) {
    (parentScene as HiddenObjectScene).measure.discard('timesLeftScene');
    hub.calculateEconomy();
    void hub.transition.in(() => hub.changeScene(SceneKey.MAIN_MENU));
  }

  private get hasApple() {
    return this.hub.apple.exists() && !this.hub.playerData.getGlobal().loggedInWithApple;
  }

  private get hasFacebook() {
    return !this.hub.deviceType.isAndroid() && this.hub.facebook.exists();
  }

  private async createSignInButtons() {
    const { scene, hub, hasApple, hasFacebook } = this;
    const aside = hub.deviceType.isIOS() ? 200 : 0;
    if (hasApple) this.createAppleButton(hasFacebook ? aside : 0, 150);
    if (!hasFacebook) return;
    const isLoggedIn = await hub.facebook.isLoggedIn().catch(() => false);
    if (isAlive(this.scene)) this.panel.add(new FacebookButton(-aside, 150, scene, isLoggedIn));
  }

  private createAppleButton(x: number, y: number) {
    const button = new AppleSignInButton(this.scene, x, y);
    this.panel.add(button.setScale(0.75));
    button.once(AppleSignInButton.Events.LOGGED_IN, () => button.destroy());
  }

  /** Only those that lead somewhere. */
  private createLowerButtons() {
    const { y, gap } = this.lowerButtons;
    const buttons = [
      !this.hub.deviceType.isIOS() && this.createVibrationSwitch,
      settings.feedbackUrl && this.createContactUsButton,
      settings.privacyPolicyUrl && this.createPrivacyButton,
      this.createClearDataButton,
    ].filter(create => typeof create === 'function');
    const columns = COLUMNS[buttons.length]!;
    if (buttons.length < 3) this.lowerButtons.scale *= 1.25;
    for (const [i, x] of columns.entries()) buttons[i]!.call(this, x, columns.indexOf(x) === i ? y : y + gap);
  }

  private createVibrationSwitch(x: number, y: number) {
    const { hub, labels, saved } = this;
    const button = this.addButton(x, y, {
      label: `${labels.vibrations} ${saved.vibrations ? labels.on : labels.off}`,
      color: saved.vibrations ? Button.Color.GREEN : Button.Color.GRAY,
      buttonCallback: () => {
        hub.tracker.menu.increment('vibrationsAdjusted');
        saved.vibrations = !saved.vibrations;
        hub.playerData.save();
        button.destroy();
        this.createVibrationSwitch(x, y);
      },
    });
  }

  private createContactUsButton(x: number, y: number) {
    const { scene, hub } = this;
    this.addButton(x, y, {
      label: hub.localization.system.supportCenterLabels.contactUs,
      color: Button.Color.BLUE,
      buttonCallback: () => new ContactUsPopup({ scene, characterKey: PopupAbstract.Character.JASMINE }),
    });
  }

  private createPrivacyButton(x: number, y: number) {
    const { scene, hub, labels } = this;
    this.addButton(x, y, {
      label: labels.privacyPolicy,
      color: Button.Color.BLUE,
      buttonCallback: () => void hub.openBrowser(settings.privacyPolicyUrl, scene),
    });
  }

  private createClearDataButton(x: number, y: number) {
    const { scene, labels } = this;
    this.addButton(x, y, {
      label: labels.clearDataLabel,
      color: Button.Color.RED,
      buttonCallback: () => void deleteData(scene),
    });
  }

  /** What support asks players for. */
  private createFooter() {
    const { scene, hub, labels } = this;
    const bottom = this.innerSize.height / 2;
    const text = scene.add.text(0, bottom - 40, `${labels.version}: ${hub.versionNumber}\nID: ${toldId(hub)}`, {
      fontFamily: FontFamily.DEFAULT,
      fontSize: '25px',
      color: '#402925',
      align: 'center',
    });
    this.panel.add(text.setOrigin(0.5, 1));
    if (!hub.deviceType.isIOS()) this.createCopyButton(0, bottom - 3);
  }

  private createCopyButton(x: number, y: number) {
    const { hub, labels } = this;
    const button = this.addButton(x, y, {
      label: labels.copyId,
      labelIsCached: false,
      buttonWidth: 250,
      scale: 0.6,
      shouldCreateStroke: true,
      buttonCallback: async () => {
        await hub.copyDeviceIdToClipboard().then(
          () => button.setText(labels.copied),
          error => console.warn('The id could not be copied:', error),
        );
      },
    });
  }

  // ---- the end ----

  override destroy(fromScene?: boolean) {
    if (!this.scene) return;
    const { hub, saved } = this;
    for (const channel of CHANNELS) saved[channel] = hub[channel].settings_volume;
    for (const choice of this.adjusted) hub.tracker.menu.increment(choice);
    hub.playerData.save();
    super.destroy(fromScene);
  }
}
