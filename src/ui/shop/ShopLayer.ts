import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import type { Game } from '../../Game';
import { findPicture, type Picture } from '../findPicture';
import { ShopImageButton } from './ShopImageButton';
import { ShopScalingContainer } from './ShopScalingContainer';
import { ShopSection, type ShopSectionConfig } from './ShopSection';

export interface ShopCloseConfig {
  /** In the design. */
  x: number;
  y: number;
  texture: Picture;
  callback: () => void;
  context?: unknown;
}

export interface ShopLayerConfig {
  scene: Phaser.Scene;
  name: string;
  /** Of the whole layer; the screen's when left out. */
  width?: number;
  height?: number;
  background?: Picture;
  close: ShopCloseConfig;
  sections?: Omit<ShopSectionConfig, 'scene' | 'shop'>[];
  /** The display over which the shop opens. */
  gui?: Phaser.Scene;
}

/**
 * A shop that covers the screen. It's complete when it's constructed: a shop of its own kind replaces the steps that
 * build it, and has to `declare` the fields that it sets in them.
 */
export class ShopLayer extends Phaser.GameObjects.Layer {
  readonly game: Game;
  readonly width: number;
  readonly height: number;
  readonly backgroundKey?: Picture;
  readonly closeConfig: ShopCloseConfig;
  readonly sectionsConfig: NonNullable<ShopLayerConfig['sections']>;
  readonly scalingContainer: ShopScalingContainer;
  gui?: Phaser.Scene;
  background?: Phaser.GameObjects.Image;
  sections: ShopSection[] = [];
  closeButton!: Phaser.GameObjects.Container;

  constructor(config: ShopLayerConfig) {
    const { scene } = config;
    super(scene);
    this.game = hubOf(scene);
    this.name = config.name;
    this.width = config.width ?? scene.scale.width;
    this.height = config.height ?? scene.scale.height;
    this.backgroundKey = config.background;
    this.closeConfig = config.close;
    this.sectionsConfig = config.sections ?? [];
    this.addBackground();
    this.scalingContainer = new ShopScalingContainer(scene);
    this.add(this.scalingContainer);
    this.addGui(config.gui);
    this.addSections();
    this.addCloseButton();
    scene.add.existing(this);
  }

  protected addBackground() {
    if (!this.backgroundKey) return;
    const picture = findPicture(this.scene, this.backgroundKey);
    this.background = this.scene.add.image(this.width / 2, this.height / 2, ...picture).setInteractive();
    this.add(this.background);
  }

  protected addGui(gui?: Phaser.Scene) {
    this.gui = gui;
  }

  protected addSections() {
    for (const config of this.sectionsConfig)
      this.addSection(new ShopSection({ scene: this.scene, shop: this, ...config }, true));
  }

  protected addSection(section: ShopSection) {
    this.sections.push(section);
    this.add(section);
  }

  protected addCloseButton() {
    const { callback: buttonCallback, context: referenceClass, ...look } = this.closeConfig;
    this.closeButton = new ShopImageButton(this.scene, { ...look, buttonCallback, referenceClass });
    this.scalingContainer.add(this.closeButton);
  }

  /** Takes all that lies in it along. */
  override destroy(fromScene?: boolean) {
    this.gui = undefined;
    super.destroy(fromScene);
  }
}
