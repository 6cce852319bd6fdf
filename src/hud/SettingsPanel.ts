import { brightnessAt, placeOfBrightness, setBrightness } from '../core/brightness';
import { SceneKey } from '../core/SceneKey';
import { settings } from '../core/settings';
import { toldId } from '../core/toldId';
import { blurImage } from '../engine/blurImage';
import { unlessGone } from '../engine/unlessGone';
import type { Game } from '../Game';
import type { HiddenObjectScene } from '../levels/HiddenObjectScene';
import { AppleSignInButton } from '../services/accounts/AppleSignInButton';
import { FacebookButton } from '../services/accounts/FacebookButton';
import { GlowSlider } from '../ui/bars/GlowSlider';
import type { SliderConfig } from '../ui/bars/Slider';
import { Button, type ButtonConfig } from '../ui/buttons/Button';
import { PopUpBadNews } from '../ui/popups/PopUpBadNews';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopupAbstract } from '../ui/popups/PopupAbstract';
import { isConfirmed } from '../ui/popups/popupEnds';
import { FontFamily } from '../ui/texts/FontFamily';
import { VerdaText } from '../ui/texts/VerdaText';
import { ContactUsPopup } from './ContactUsPopup';
import { deleteData } from './deleteData';
import type { GuiScene } from './GuiScene';

const BLUR = 1.7;
const BROWN = 0x402925;
const CHANNELS = ['SFX', 'music', 'ambience'] as const;
/** They lie between the sliders and the words at the bottom. */
const BUTTONS = { top: 42, width: 350, tallest: 122, gap: 14, scale: 0.85 };
/** With more of them, the upper ones have no row of their own. */
const MOST_BELOW = 4;
const ADJUSTED = { SFX: 'soundAdjusted', music: 'musicAdjusted', ambience: 'ambienceAdjusted' } as const;

type Place = Required<Pick<ButtonConfig, 'x' | 'y' | 'scale' | 'buttonWidth' | 'buttonHeight'>>;

const inPairs = <Part>(parts: Part[]) => parts.flatMap((_, i) => (i % 2 ? [] : [parts.slice(i, i + 2)]));

/** The player's choices of sound, light and more; in a level also its pause, and the way out of it. */
export class SettingsPanel extends PopupAbstract {
  declare scene: GuiScene;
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
    const footer = this.createFooter();
    this.createButtons(footer.y - footer.height);
    if (!this.hub.deviceType.isIOS()) this.createCopyButton();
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
      y: 155 * Math.floor(i / 2) - 212,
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
    this.saved[channel] = volume; // at once: the game may be ended from here
    this.adjusted.add(ADJUSTED[channel]);
  }

  private setBrightness(place: number) {
    this.saved.brightness = brightnessAt(place);
    setBrightness(this.hub.canvas, this.saved.brightness);
    this.adjusted.add('brightnessAdjusted');
  }

  // ---- buttons ----

  /** Two in a row, as large as the room allows. Only those are there that lead somewhere. */
  private createButtons(bottom: number) {
    const { top, width, tallest, gap, scale: largest } = BUTTONS;
    const { upperButtons: upper, lowerButtons: lower } = this;
    const rows = lower.length > MOST_BELOW ? inPairs([...upper, ...lower]) : [...inPairs(upper), ...inPairs(lower)];
    const pitch = Math.min(tallest + gap, (bottom - top) / rows.length);
    const scale = Math.min(largest, (pitch - gap) / 100);
    const size = { scale, buttonWidth: Math.round(width / scale), buttonHeight: Math.round((pitch - gap) / scale) };
    for (const [i, row] of rows.entries()) {
      const y = (top + bottom) / 2 + (i - (rows.length - 1) / 2) * pitch;
      for (const [k, create] of row.entries())
        create.call(this, { ...size, x: (k - (row.length - 1) / 2) * (width + gap), y });
    }
  }

  private get upperButtons() {
    if (this.level) return [this.createLeaveButton];
    const buttons = [this.hasFacebook && this.createFacebookButton, this.hasApple && this.createAppleButton];
    return buttons.filter(create => create !== false);
  }

  private get lowerButtons() {
    return [
      !this.hub.deviceType.isIOS() && this.createVibrationSwitch,
      settings.feedbackUrl && this.createContactUsButton,
      settings.privacyPolicyUrl && this.createPrivacyButton,
      this.hub.admob?.consent?.canChange() && this.createAdChoicesButton,
      this.createClearDataButton,
    ].filter(create => typeof create === 'function');
  }

  private addButton(config: Omit<ButtonConfig, 'scene'>) {
    const button = new Button({ scene: this.scene, labelIsCached: false, ...config });
    this.panel.add(button);
    return button;
  }

  private createLeaveButton(place: Place) {
    this.addButton({
      ...place,
      label: this.labels.leaveSceneLabel,
      color: Button.Color.BLUE,
      light: Button.Light.UNDER.MEDIUM,
      buttonCallback: () => this.askToLeave(),
    });
  }

  private async askToLeave() {
    const { scene, hub } = this; // the panel may be gone before the answer
    const messageText = hub.localization.settings.leaveToMainMenu;
    const question = new PopUpConfirm({ scene, messageText, shouldAddToManager: false });
    if (await isConfirmed(question)) this.leave(scene, hub);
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

  private async createFacebookButton({ x, y, scale }: Place) {
    const { scene, hub } = this;
    const isLoggedIn = await unlessGone(this, hub.facebook.isLoggedIn()).catch(() => false);
    this.panel.add(new FacebookButton({ scene, x, y, isLoggedIn }).setScale(scale));
  }

  private createAppleButton({ x, y, scale }: Place) {
    const button = new AppleSignInButton(this.scene, x, y);
    this.panel.add(button.setScale(scale));
    button.once(AppleSignInButton.Events.LOGGED_IN, () => button.destroy());
  }

  private createVibrationSwitch(place: Place) {
    const { hub, labels, saved } = this;
    const button = this.addButton({
      ...place,
      label: `${labels.vibrations} ${saved.vibrations ? labels.on : labels.off}`,
      color: saved.vibrations ? Button.Color.GREEN : Button.Color.GRAY,
      buttonCallback: () => {
        hub.tracker.menu.increment('vibrationsAdjusted');
        saved.vibrations = !saved.vibrations;
        hub.playerData.save();
        button.destroy();
        this.createVibrationSwitch(place);
      },
    });
  }

  private createContactUsButton(place: Place) {
    const { scene, hub } = this;
    this.addButton({
      ...place,
      label: hub.localization.system.supportCenterLabels.contactUs,
      color: Button.Color.BLUE,
      buttonCallback: () => new ContactUsPopup({ scene, characterKey: PopupAbstract.Character.JASMINE }),
    });
  }

  private createPrivacyButton(place: Place) {
    const { scene, hub, labels } = this;
    this.addButton({
      ...place,
      label: labels.privacyPolicy,
      color: Button.Color.BLUE,
      buttonCallback: () => void hub.openBrowser(settings.privacyPolicyUrl, scene),
    });
  }

  /** Where the law lets players take back what they have allowed. */
  private createAdChoicesButton(place: Place) {
    const { scene, hub, labels } = this;
    this.addButton({
      ...place,
      label: labels.adChoices,
      color: Button.Color.BLUE,
      buttonCallback: async () => {
        try {
          await hub.holdWhile('input', this, () => hub.admob!.consent!.change());
        } catch (error) {
          console.warn('The form about adverts did not open:', error);
          const { somethingWentWrong: messageText } = hub.localization.system;
          new PopUpBadNews({ scene, messageText, shouldAddToManager: false });
        }
      },
    });
  }

  private createClearDataButton(place: Place) {
    const { scene, labels } = this;
    this.addButton({
      ...place,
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
    return text;
  }

  private createCopyButton() {
    const { hub, labels, innerSize } = this;
    const button = this.addButton({
      ...{ x: 0, y: innerSize.height / 2 - 3, interactionSizeMultiplier: 1.5 },
      label: labels.copyId,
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
    const { hub } = this;
    for (const choice of this.adjusted) hub.tracker.menu.increment(choice);
    hub.playerData.save();
    super.destroy(fromScene);
  }
}
