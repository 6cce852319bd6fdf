import type Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { translate } from '../../core/translate';
import { animate } from '../../engine/animate';
import { unlessGone } from '../../engine/unlessGone';
import { BlueprintNineslice } from '../../ui/panels/BlueprintNineslice';
import { NinesliceBlueprint } from '../../ui/panels/NinesliceBlueprint';
import type { VerdaText } from '../../ui/texts/VerdaText';
import { CollectionLoader } from '../CollectionLoader';
import type { CollectionSection } from '../CollectionSection';
import { CollectionItemCard } from './CollectionItemCard';
import { CollectionWidget } from './CollectionWidget';
import { CARD, CollectionGuiEvent, CollectionLayoutEvent, CollectionTextStyle, SectionScreenLayout } from './look';
import { SectionScreenGui } from './SectionScreenGui';

const { PANEL, NAME, CARDS } = SectionScreenLayout;
const COLUMNS = 4;
const TAB_Y = -305;
const TAB_SCALE = 0.5;

/** An open set: its cards lie on a panel over everything else. Their pictures come and go with it. */
export class CollectionSectionScreen extends CollectionWidget {
  declare readonly bg: Phaser.GameObjects.Image;
  gui?: SectionScreenGui;
  bg_panel?: BlueprintNineslice;
  bg_panel_tab?: BlueprintNineslice;
  title_text?: VerdaText;
  cards: CollectionItemCard[] = [];
  private readonly loader: CollectionLoader;

  constructor(
    scene: Phaser.Scene,
    readonly section: CollectionSection,
  ) {
    const { width, height } = scene.scale;
    super({ scene, x: width / 2, y: height / 2, add_to_scene: true, bg: '__WHITE' });
    this.loader = new CollectionLoader(scene);
    this.bg.setTint(0).setAlpha(0.01);
    this.setScale(Math.min(width / PANEL.WIDTH, height / 1080));
  }

  /** The darkness behind the panel always covers the screen. */
  override setScale(x = this.scaleX, y = x): this {
    const { width, height } = this.scene.scale;
    this.bg.setDisplaySize(width / x, height / y);
    return super.setScale(x, y);
  }

  // ---- opening ----

  async show() {
    const { scene } = this;
    SoundEffects.openSection(scene);
    this.bg.setInteractive();
    hubOf(scene).timelineLogger.log('CoinShop'); // so error reports call it
    const loading = this.loadSectionItems();
    await Promise.all([this.tweenBG(), this.showPanel(), this.showGui()]);
    SoundEffects.swoosh(scene);
    await unlessGone(this, loading);
    await Promise.all([this.showCards(), this.showTitle()]);
    await this.showCardsNames();
    this.addEvents();
  }

  tweenBG(alpha = 0.6, duration = 500) {
    return animate(this.scene, { targets: this.bg, alpha, duration });
  }

  /** A picture that can't be had costs only its card. */
  async loadSectionItems() {
    await this.loader.loadItemImages(this.section.items).catch(() => {
      console.error('[COLLECTIONS]', 'cards without their pictures in', this.section.key);
    });
  }

  async showPanel() {
    const { scene } = this;
    const nineslice = NinesliceBlueprint.COLLECTION_BG_NINESLICE;
    this.bg_panel_tab = new BlueprintNineslice({ scene, y: TAB_Y + 100, width: 400, height: 300, nineslice });
    this.bg_panel = new BlueprintNineslice({ scene, y: PANEL.y, width: PANEL.WIDTH, height: PANEL.HEIGHT, nineslice });
    this.add([this.bg_panel_tab.setScale(TAB_SCALE).setAlpha(0), this.bg_panel.setScale(0.7).setAlpha(0)]);
    const arrival = { alpha: 1, duration: 500, ease: 'Back.easeOut' };
    await animate(scene, { targets: this.bg_panel, scale: 1, ...arrival });
    void animate(scene, { targets: this.bg_panel_tab, y: TAB_Y, ...arrival });
  }

  showGui() {
    this.gui = new SectionScreenGui(this.scene, this.section, () => void this.hide());
    return this.gui.show();
  }

  showCards() {
    this.cards = this.section.items.map(item => new CollectionItemCard(this.scene, item));
    this.createMatrix();
    return Promise.all(this.cards.map(card => card.show()));
  }

  showCardsNames() {
    return Promise.all(this.cards.map(card => card.showName()));
  }

  createMatrix() {
    const width = CARD.width + CARDS.MARGIN;
    const height = CARD.height + CARDS.MARGIN;
    const top = CARDS.y - (height * (Math.ceil(this.cards.length / COLUMNS) - 1)) / 2;
    for (const [i, card] of this.cards.entries())
      card.setPosition(((i % COLUMNS) - 1.5) * width, top + Math.floor(i / COLUMNS) * height);
    this.add(this.cards);
  }

  async showTitle() {
    const { scene, section, bg_panel_tab } = this;
    const title = this._createBitmapText(
      translate(scene, section.static.name).toUpperCase(),
      CollectionTextStyle.SCREEN_TITLE,
      NAME.x,
      NAME.y,
    ).setAlpha(0); // its tab is still on its way
    this.title_text = title;
    const width = Math.min(Math.max(title.width + 50, 250), PANEL.WIDTH);
    bg_panel_tab?.setSize(width / TAB_SCALE, bg_panel_tab.height);
    await animate(scene, { targets: title, scale: 1.2, alpha: 0.2, duration: 300, ease: 'Back.easeIn' });
    await animate(scene, { targets: title, scale: 1, alpha: 1, duration: 400, ease: 'Back.easeOut' });
  }

  /** The buttons make room for a card that is held close. */
  addEvents() {
    this.on(CollectionGuiEvent.SHOW, () => void this.gui?.show());
    this.on(CollectionGuiEvent.HIDE, () => void this.gui?.hide(false));
  }

  // ---- closing ----

  /** However it ends, the screen is gone then. */
  async hide() {
    try {
      await hubOf(this.scene).holdWhile('input', this, () => this.close());
    } catch (error) {
      console.error('[COLLECTIONS]', 'a set closed badly', error);
    }
    this.destroy();
  }

  private async close() {
    const { scene } = this;
    SoundEffects.swoosh(scene);
    await Promise.all([this.hideCards(), this.hideTitle()]);
    SoundEffects.closeSection(scene);
    this.emit(CollectionLayoutEvent.HIDE);
    await Promise.all([this.gui?.hide(), this.hidePanel(), this.tweenBG(0, 800)]);
  }

  hideCards() {
    return Promise.all(this.cards.map(card => card.hide()));
  }

  async hideTitle() {
    const { title_text: targets } = this;
    if (targets)
      await animate(this.scene, { targets, alpha: 0, scaleX: 0, scaleY: 0.5, duration: 300, ease: 'Back.easeIn' });
  }

  async hidePanel() {
    const leave = { duration: 200, ease: 'Quad.easeOut' };
    await animate(this.scene, { targets: this.bg_panel_tab, y: '+=100', ...leave });
    this.bg_panel_tab?.setVisible(false);
    await animate(this.scene, { targets: this.bg_panel, scale: 0.7, alpha: 0, ...leave });
  }

  /** The pictures go last: a texture must not be removed while a card shows it. */
  override destroy(fromScene?: boolean) {
    if (!this.scene) return;
    this.gui?.destroy();
    super.destroy(fromScene);
    this.loader.unloadItemImages(this.section.items);
    this.loader.destroy();
  }
}
