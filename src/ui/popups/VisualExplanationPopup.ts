/*
 * Builds a popup from a config: an optional headline, marker texts, an optional picture and a
 * button to go on. The constructor settles the options that callers may not change and then calls
 * enter, while initialize adds the contents after the base class has done its part. Everything
 * goes onto the panel, with positions counted from its middle.
 */
import { Button } from '../buttons/Button';
import { findPicture, type Picture } from '../findPicture';
import { PanelSize } from '../panels/PanelSize';
import { type TextStyle, TextStyles } from '../texts/TextStyles';
import { PopupAbstract, type PopupAbstractConfig } from './PopupAbstract';

export interface TextMarker {
  x: number;
  y: number;
  text: string;
  style?: TextStyle;
}

export interface VisualExplanationPopupConfig extends PopupAbstractConfig {
  visualKey?: Picture;
  visualX?: number;
  visualY?: number;
  /** Texts round the picture. */
  markers?: TextMarker[];
  headline?: string;
  buttonText?: string;
  continueButtonY?: number;
  /** True: waits for its turn. */
  shouldAddToManager?: boolean;
}

/** Between the words and the panel's edge. */
const MARGIN = 50;

/** A large picture with words round it, which the player reads before going on. */
export class VisualExplanationPopup extends PopupAbstract {
  /**
   * Only narrows the type. A real field here could be set to undefined after super returns and
   * wipe out the config.
   */
  declare readonly config: VisualExplanationPopupConfig;

  constructor(config: VisualExplanationPopupConfig) {
    // The order of the spread decides who wins: a caller may replace the wide panel, but not the
    // last two options.
    super({ panelSize: PanelSize.WIDE, ...config, mustConfirm: true, hasCancelButton: false });
    this.enter(config.shouldAddToManager ?? false);
  }

  override initialize(): void {
    super.initialize();
    this._createHeadline();
    this._createTextMarkers();
    this._createVisuals();
    this._createContinueButton();
  }

  protected _createHeadline(): void {
    const { headline } = this.config;
    if (headline) this.addText({ x: 0, y: -185, text: headline, style: TextStyles.POPUP.HEADLINE });
  }

  protected _createVisuals(): void {
    const { visualKey, visualX = 0, visualY = 0 } = this.config;
    if (visualKey) this.panel.add(this.scene.add.image(visualX, visualY, ...findPicture(this.scene, visualKey)));
  }

  protected _createTextMarkers(): void {
    const texts = (this.config.markers ?? []).map(marker => this.addText(marker));
    const edge = this.innerSize.width / 2 - MARGIN;
    // Each text is centred on its x, so half its width must fit between x and the edge. With an
    // inner width of 1000 the edge is 450; a text 400 wide at x 300 gives (450 - 300) / 200 =
    // 0.75, and all markers shrink to that. The 1 prevents enlarging and is the result when there
    // are no markers. An x must lie inside the edge, or the scale is no longer positive.
    const scale = Math.min(1, ...texts.map(({ x, width }) => (edge - Math.abs(x)) / (width / 2)));
    for (const text of texts) text.setScale(scale); // all of one size
  }

  protected _createContinueButton(): void {
    // The default applies only when the text is undefined; an empty string stays empty.
    const { buttonText: label = this.hub.localization.system.continue } = this.config;
    const { continueButtonY: y = this.innerSize.height / 2 } = this.config;
    const look = { label, color: Button.Color.GREEN, shouldCreateStroke: true };
    this.panel.add(new Button({ scene: this.scene, x: 0, y, ...look, buttonCallback: () => this.onCancel() }));
  }

  private addText({ x, y, text, style = TextStyles.POPUP.MARKER }: TextMarker): Phaser.GameObjects.Text {
    // The scale of the markers counts on this centred origin.
    const label = this.scene.add.text(x, y, text, style).setOrigin(0.5);
    this.panel.add(label);
    return label;
  }
}
