import Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from '../../engine/animate';
import { unlessGone } from '../../engine/unlessGone';
import type { GuiScene } from '../../hud/GuiScene';
import { findPicture } from '../../ui/findPicture';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { CollectionLoader } from '../CollectionLoader';
import { CollectionSlider } from './CollectionSlider';
import { CollectionsGui } from './CollectionsGui';
import { InfoBarGenerator } from './InfoBarGenerator';
import { SectionGuiEvent } from './look';

const TAG = '[COLLECTIONS]';

/** All sets of picture cards, over a display that hides meanwhile. Is destroyed when the player has closed it. */
export class CollectionsLayout extends Phaser.GameObjects.Image {
  declare scene: GuiScene;
  gui?: CollectionsGui;
  section_slider?: CollectionSlider;
  private readonly collectionLoader: CollectionLoader;

  /** Without a picture, the quiet valley lies behind the sets. */
  constructor(scene: GuiScene, texture?: string, frame?: string) {
    const { width, height } = scene.scale;
    const picture = texture
      ? ([texture, frame] as const)
      : findPicture(scene, [SpritesheetKey.MAIN_MENU, 'splashBackground']);
    super(scene, width / 2, height / 2, ...picture);
    scene.add.existing(this);
    this.setScale(Math.max(width / this.width, height / this.height))
      .setTint(0x999999)
      .setAlpha(0.01);
    this.setInteractive(); // no tap goes further down
    this.collectionLoader = new CollectionLoader(scene);
    void scene.hideAllElements();
    void this.show();
  }

  async show() {
    const { game } = this.scene;
    game.hold('layer', this);
    try {
      await game.holdWhile('input', this, () => this.open());
    } catch (error) {
      console.error(TAG, 'the collections failed to open', error);
      this.destroy();
    }
  }

  private async open() {
    const { scene } = this;
    SoundEffects.swoosh(scene);
    const appearing = animate(scene, { targets: this, alpha: 1, duration: 500 });
    await unlessGone(this, this.loadIcons());
    SoundEffects.openCollection(scene);
    await Promise.all([appearing, this.showSections(), this.showHeader()]);
    this.drawScreenBelow(false);
    this.section_slider?.on(SectionGuiEvent.SHOW, () => void this.gui?.show());
    this.section_slider?.on(SectionGuiEvent.HIDE, () => void this.gui?.hide(false));
  }

  /** While nobody sees it, it would only cost frames. */
  private drawScreenBelow(isVisible: boolean) {
    this.scene.parentScene.sys.setVisible(isVisible);
  }

  /** A set without its picture shows an empty frame. */
  private async loadIcons() {
    await this.collectionLoader.loadSectionIcons(this.scene.game.collection.data.getAllSections()).catch(() => {
      console.error(TAG, 'some sets came without their pictures');
    });
  }

  private showSections() {
    new InfoBarGenerator(this.scene).generateInfoBar();
    this.section_slider = new CollectionSlider(this.scene);
    return this.section_slider.show();
  }

  private showHeader() {
    this.gui = new CollectionsGui(this.scene, this, () => void this.hide());
    return this.gui.show();
  }

  async hide() {
    const { scene, gui, section_slider } = this;
    this.drawScreenBelow(true);
    SoundEffects.closeCollection(scene);
    const disappearing = animate(scene, { targets: this, alpha: 0, duration: 800 });
    await scene.game.holdWhile('input', this, () => Promise.all([gui?.hide(), section_slider?.hide(), disappearing]));
    SoundEffects.swoosh(scene);
    this.destroy();
  }

  /** However it ends, the display comes back. The pictures go last: nothing may show them any more. */
  override destroy(fromScene?: boolean) {
    const { scene } = this;
    if (!scene) return;
    this.drawScreenBelow(true);
    void scene.showAllElements();
    this.section_slider?.destroy();
    this.gui?.destroy();
    super.destroy(fromScene);
    this.collectionLoader.unloadSegments(scene.game.collection.data.getAllSegments(), false);
    this.collectionLoader.destroy();
  }
}
