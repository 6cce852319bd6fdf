import { Button } from '../ui/buttons/Button';
import { findPicture, type Picture } from '../ui/findPicture';
import { narrowScreenScale } from '../ui/layout/narrowScreenScale';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { FontFamily } from '../ui/texts/FontFamily';
import { ResourceCounter, type ResourceCounterConfig } from './ResourceCounter';

export interface NumberCounterConfig extends ResourceCounterConfig {
  backgroundTexture: Picture;
  /** A plus at its end leads to where one gets more. */
  hasBuy?: boolean;
  buyButtonTexture?: Picture;
  buyCallback?: () => unknown;
  buyContext?: unknown;
}

/** Of the pad's right end. */
const EDGE = 14;

/** A counter that tells the amount as a number on a pad. Its place is the middle of the pad's left edge. */
export abstract class NumberCounter extends ResourceCounter {
  readonly background: Phaser.GameObjects.Image;
  readonly value: Phaser.GameObjects.Text;
  readonly buyButton?: Button;

  constructor(config: NumberCounterConfig) {
    super(config);
    const { scene, value } = config;
    this.background = scene.add.image(0, 0, ...findPicture(scene, config.backgroundTexture)).setOrigin(0, 0.5);
    this.value = scene.add
      .text(0, 0, `${value}`, { fontFamily: FontFamily.DEFAULT, color: '#fee6ca' })
      .setFontSize(value > 100_000 ? 50 : value > 10_000 ? 55 : 60)
      .setOrigin(0.5)
      .setShadow(0, 5, '#1a223c', 10);
    this.icon = scene.add.image(0, 0, ...findPicture(scene, config.icon_texture));
    this.add([this.background, this.value, this.icon]);
    this.placeIcon(15);
    if (config.hasBuy) this.buyButton = this.createBuyButton(config);
    this.setScale(narrowScreenScale(scene.scale));
    this.explainOnTap(this.background, this.icon);
  }

  private createBuyButton({ scene, buyButtonTexture, buyCallback, buyContext }: NumberCounterConfig) {
    const button = new Button({
      scene,
      x: 270,
      texture: buyButtonTexture ?? [SpritesheetKey.MAIN_MENU_GUI, 'plus'],
      light: Button.Light.OVER.MEDIUM,
      referenceClass: buyContext,
      buttonCallback: buyCallback,
    });
    this.add(button);
    return button;
  }

  /** The number stands in the middle of the room that the icon leaves. */
  protected placeIcon(x: number) {
    this.icon.x = x;
    this.value.x = (x + this.icon.width / 2 + this.background.width - EDGE) / 2;
  }

  protected write(value: number) {
    if (this.value.text === `${value}`) return;
    this.value.setText(`${value}`);
    if (value > 10_000) this.value.setFontSize(value > 100_000 ? 45 : 50);
    this.emit(ResourceCounter.Events.VALUE_CHANGED, value);
  }
}
