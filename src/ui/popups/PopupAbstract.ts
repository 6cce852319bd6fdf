import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { Burst } from '../../engine/Burst';
import { CharacterExpression, CharacterKeys, CreatureCharacter } from '../../engine/figures/CreatureCharacter';
import { Button } from '../buttons/Button';
import { NinesliceBlueprint } from '../panels/NinesliceBlueprint';
import { NineslicePanel } from '../panels/NineslicePanel';
import { PanelDecor } from '../panels/PanelDecor';
import { PanelSize } from '../panels/PanelSize';
import { TextStyles } from '../texts/TextStyles';
import { GlowStyle } from './GlowStyle';
import { configOf, type PopupConfig, PopupGeneric } from './PopupGeneric';

export interface PopupAbstractConfig extends PopupConfig {
  panelDecor?: PanelDecor;
  /** Who stands beside the panel. */
  characterKey?: string;
  characterExpression?: CharacterExpression;
  hasCharacter?: boolean;
  characterIsRight?: boolean;
  /** Explosions behind the panel for as long as the popup is open. */
  hasFireworks?: boolean;
}

/** The heads-up display, as far as popups know it. */
type Display = Phaser.Scene & {
  isGui: true;
  hideAllElements(animate: boolean, exclusions: object | object[]): unknown;
  showAllElements(animate?: boolean): unknown;
};

const bursts = ['sparkExplosion', 'flowerExplosion', 'confettiExplosion'] as const;

/** The popup of this game's screens: a panel with flowers, and somebody friendly beside it. */
export class PopupAbstract extends PopupGeneric {
  static readonly GlowStyle = GlowStyle;
  static readonly CharacterExpression = CharacterExpression;
  static readonly Character = CharacterKeys;
  static readonly PanelSize = PanelSize;
  static readonly PanelDecor = PanelDecor;
  static readonly NinesliceBlueprint = NinesliceBlueprint;

  declare readonly config: PopupAbstractConfig;
  character?: CreatureCharacter;
  /** This popup made the heads-up display go away. */
  hasHiddenTheGui = false;
  /** It let the display come back before its own end. */
  hasShownTheGui = false;
  private nextFirework?: Phaser.Time.TimerEvent;

  constructor(source: Phaser.Scene | PopupAbstractConfig) {
    const config: PopupAbstractConfig = configOf(source);
    super({
      nineslice: NinesliceBlueprint.PANEL_NINESLICE,
      backgroundTexture: 'transp',
      footerTextStyle: TextStyles.POPUP.FOOTER_BRIGHT,
      bottomMessage: hubOf(config.scene).localization.system.popupFooter.pressAnywhereToContinue,
      ...config,
    });
  }

  /** No petals fall on bad news. */
  protected override get glowStyle(): PopupConfig['glowStyle'] {
    const { glowStyle, characterExpression } = this.config;
    if (glowStyle?.length) return glowStyle;
    return characterExpression === CharacterExpression.SAD ? undefined : GlowStyle.Flower;
  }

  override initialize(): void {
    super.initialize();
    if (this.config.hasFireworks) this.igniteNextFirework();
    this.hideGui();
    this.createCharacter();
  }

  /** Waits for its turn, or opens as soon as its constructor, and a subclass's, has run to the end. */
  protected enter(isQueued: boolean): void {
    this.holdScreen();
    if (isQueued) this.hub.popUpManager.addToQueue(this);
    else void this.openNow();
  }

  private async openNow(): Promise<void> {
    await undefined;
    if (!this.canOpen) return;
    try {
      this.initialize();
    } catch (error) {
      this.destroy(); // half a popup would cover the screen for good
      throw error;
    }
  }

  protected override _createNineslicePanel(): void {
    const { scene } = this;
    const { panelDecor = PanelDecor.TOP_FLOWER, nineslice, panelSize = PanelSize.SMALL } = this.config;
    const { panelWidth: width = panelSize.width, panelHeight: height = panelSize.height } = this.config;
    const panel = new NineslicePanel({ scene, x: 960, y: 540, width, height, nineslice, panelDecor });
    this.showPanel(panel, panel.panelImage, width, height);
  }

  /** The drawn panel without its clear margin. */
  protected get innerSize(): { width: number; height: number } {
    const { width, height } = this.panel;
    const margin = this.config.panelTexture ? 0 : 2 * (this.config.nineslice?.voidOffset ?? 0);
    return { width: width - margin, height: height - margin };
  }

  protected override _createCancelButton(): void {
    if (!this.config.hasCancelButton || this.config.mustConfirm) return;
    this.btn_cancel = new Button(this.cancelButtonConfig);
    this.panel.add(this.btn_cancel);
  }

  createCharacter(): void {
    const { scene } = this;
    const { characterKey: texture, characterExpression, characterIsRight, hasCharacter = true } = this.config;
    if (!texture || !hasCharacter) return;
    const scaleY = 0.8 * this.hub.responsiveValue;
    const place = { x: this.characterX, y: this.gameHeight, scaleX: characterIsRight ? -scaleY : scaleY, scaleY };
    this.character = new CreatureCharacter({ scene, texture, binary: texture, characterExpression, ...place });
    scene.add.existing(this.character);
    this._tweenInFromOutsideScreen().catch(() => {}); // gone before it had arrived
  }

  /** On the canvas. Where the screen is narrow, it makes room for the panel. */
  private get characterX(): number {
    const narrowness = Math.min(0, this.gameWidth / this.gameHeight - 1.7777);
    const fromEdge = 300 * (1 + narrowness / 2);
    return (this.config.characterIsRight ? 1920 - fromEdge : fromEdge) / this.scaleFactorWidth;
  }

  protected _tweenInFromOutsideScreen(): Promise<void> {
    const { character, scene } = this;
    if (!character?.scene) return Promise.reject(new Error('there is nobody to walk in'));
    const { x } = character;
    character.x = (this.config.characterIsRight ? 2920 : -1000) * this.hub.responsiveValue;
    return new Promise((resolve, reject) => {
      const onComplete = () => resolve();
      scene.tweens.add({ targets: character, x, duration: 750, ease: 'Expo.easeOut', onComplete });
      character.once(Phaser.GameObjects.Events.DESTROY, reject);
    });
  }

  fadeOutCharacter(): void {
    if (!this.scene || !this.character) return;
    this.scene.tweens.add({ targets: this.character, alpha: 0, duration: 300, ease: 'Expo.easeOut' });
  }

  protected override startClosing(answer: unknown): void {
    if (this.isClosing) return;
    try {
      super.startClosing(answer);
    } finally {
      this.fadeOutCharacter();
      SoundEffects.playGetawaySurroundClick(this.scene);
    }
  }

  /** Lets the heads-up display come back before the popup is gone. */
  override _showGui(): void {
    if (!this.hasHiddenTheGui || this.hasShownTheGui) return;
    this.hasShownTheGui = true;
    this.display?.showAllElements(true);
  }

  protected override async _animateDestruction(): Promise<void> {
    this.nextFirework?.remove();
    const around = [this.character, ...this.list.filter(part => part instanceof Burst)].filter(part => part?.scene);
    if (around.length) this.scene.tweens.add({ targets: around, alpha: 0, duration: 200 });
    await super._animateDestruction();
  }

  override destroy(fromScene?: boolean): void {
    this.character?.destroy();
    this.character = undefined;
    this.nextFirework?.remove();
    super.destroy(fromScene);
  }

  private get display(): Display | undefined {
    const scene = this.scene as Partial<Display> | undefined;
    return scene?.isGui ? (scene as Display) : undefined;
  }

  private hideGui(): void {
    const { shouldFadeOutGui = true, guiFadeOutExclusionList = [] } = this.config;
    if (!this.display || !shouldFadeOutGui || this.hasHiddenTheGui) return;
    this.hasHiddenTheGui = true;
    this.display.hideAllElements(true, guiFadeOutExclusionList);
  }

  private igniteNextFirework(): void {
    this.nextFirework = this.scene.time.delayedCall(Math.random() * 500, () => {
      this.ignite();
      this.igniteNextFirework();
    });
  }

  private ignite(): void {
    const name = Phaser.Math.RND.pick([...bursts]);
    this.add(this.scene.add[name](1920 * Math.random(), 1080 * Math.random()), this.getIndex(this.panel));
  }
}
