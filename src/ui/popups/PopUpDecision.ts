import type Phaser from 'phaser';
import type { Picture } from '../findPicture';
import { SlidingContainer } from '../lists/SlidingContainer';
import { PanelSize } from '../panels/PanelSize';
import { TextStyles } from '../texts/TextStyles';
import { DecisionCard } from './DecisionCard';
import { PopupAbstract } from './PopupAbstract';
import { configOf } from './PopupGeneric';

export interface Decision {
  /** Comes with the popup's cancel event when it was chosen. */
  id: number;
  headline: string;
  info: string;
  texture: Picture;
}

/** How far apart the cards of a row are, in their own size. */
const CARD_DISTANCE = 551;

/** Makes the player choose one of a few things; there is no other way out. */
export class PopUpDecision extends PopupAbstract {
  container!: Phaser.GameObjects.Container;

  constructor(
    source: Phaser.Scene | { scene: Phaser.Scene },
    readonly decisions: readonly Decision[],
    readonly isSliding = true,
    isQueued = true,
  ) {
    const { scene } = configOf(source);
    const hasCancelButton = true; // so that no tap closes it and no footer invites to; nobody sees it
    const characterKey = PopupAbstract.Character.JASMINE;
    super({ scene, panelSize: PanelSize.LARGE, characterKey, hasCancelButton });
    this.enter(isQueued);
  }

  override initialize(): void {
    super.initialize();
    this.btn_cancel?.destroy();
    this.btn_cancel = undefined;
    this.createContainer();
    this.createCards();
  }

  createContainer(): void {
    const { scene, innerSize } = this;
    const unit = this.scale * this.panel.scale;
    this.container = this.isSliding
      ? new SlidingContainer({
          scene,
          orientation: SlidingContainer.Orientation.HORIZONTAL,
          xPadding: 50 / this.scaleFactorHeight,
          maskTextureKey: this.config.panelTexture,
          maskWidth: (innerSize.width - 40) * unit,
          maskHeight: (innerSize.height + 100) * unit, // the buttons stand out a little
          shouldSnapToCenterPosition: true,
          shouldSlideFromOutside: false,
        })
      : scene.add.container();
    this.panel.add(this.container);
  }

  createCards(): void {
    const scale = this.isSliding ? 0.5 : 0.67;
    for (const [i, decision] of this.decisions.entries()) {
      const place = i * CARD_DISTANCE;
      const card = this.createCard(decision, this.isSliding ? 0 : place - 275).setScale(scale);
      if (this.isSliding) card.x = place * scale;
      this.container.add(card);
    }
  }

  /** Closes the popup with the player's choice. */
  override onCancel(id?: number): void {
    this._showGui();
    this.startClosing(id);
  }

  private createCard({ id, headline, info, texture }: Decision, x: number): DecisionCard {
    return new DecisionCard({
      scene: this.scene,
      x,
      y: 0,
      hasImage: true,
      imageTexture: texture,
      imageOffsetX: 0,
      imageOffsetY: -22,
      headlineText: headline,
      headlineOffsetY: -250,
      infoText: info,
      infoOffsetY: 443,
      infoStyle: { ...TextStyles.POPUP.INFO_DARK, fontSize: '46px' }, // between the picture and the button
      buttonText: this.hub.localization.system.choose,
      buttonOffsetY: 345,
      buttonCallback: () => this.onCancel(id),
    });
  }
}
