import { HiddenSceneEvents } from '../core/HiddenSceneEvents';
import { SceneKey } from '../core/SceneKey';
import { blurImage } from '../engine/blurImage';
import type { HiddenObjectScene } from '../levels/HiddenObjectScene';
import { Button } from '../ui/buttons/Button';
import { PopUpConfirm } from '../ui/popups/PopUpConfirm';
import { PopupAbstract } from '../ui/popups/PopupAbstract';
import { TextStyles } from '../ui/texts/TextStyles';
import { VerdaText } from '../ui/texts/VerdaText';
import type { GuiScene } from './GuiScene';

const BLUR = 1.7;

/** The pause of a level: go on, or leave. */
export class SettingsPanel extends PopupAbstract {
  declare scene: GuiScene;

  constructor(scene: GuiScene) {
    super({
      scene,
      hasCancelButton: true,
      glowStyle: PopupAbstract.GlowStyle.Cogs,
      panelDecor: PopupAbstract.PanelDecor.CORNER_VINES_AND_TOP_FLOWER,
    });
    this.hub.canLeaveGame = false;
    this.enter(false);
  }

  override initialize() {
    super.initialize();
    const { settings, system } = this.hub.localization;
    this.panel.add(new VerdaText(this.scene, 0, -125, settings.labels.pause, TextStyles.POPUP.HEADLINE));
    this.addButton(-10, system.continue, Button.Color.GREEN, () => this.onCancel());
    this.addButton(115, settings.labels.leaveSceneLabel, Button.Color.BLUE, () => this.askToLeave());
  }

  override destroy(fromScene?: boolean) {
    if (!this.scene) return;
    const { emitter } = this.scene;
    this.hub.canLeaveGame = true;
    super.destroy(fromScene);
    emitter.emit(HiddenSceneEvents.SCENE_TIMER_RESUME);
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

  private addButton(y: number, label: string, color: (typeof Button.Color)['GREEN'], buttonCallback: () => void) {
    const { scene } = this;
    this.panel.add(
      new Button({
        scene,
        x: 0,
        y,
        label,
        color,
        buttonWidth: 430,
        scale: 0.85,
        shouldCreateStroke: true,
        buttonCallback,
      }),
    );
  }

  private askToLeave() {
    const { settings } = this.hub.localization;
    const question = new PopUpConfirm({
      scene: this.scene,
      messageText: settings.leaveToMainMenu,
      shouldAddToManager: false,
    });
    question.once(PopupAbstract.Events.CONFIRM, () => this.leave());
  }

  private leave() {
    const { hub, scene } = this;
    (scene.parentScene as HiddenObjectScene).measure.discard('timesLeftScene');
    hub.calculateEconomy();
    void hub.transition.in(() => hub.changeScene(SceneKey.MAIN_MENU));
  }
}
