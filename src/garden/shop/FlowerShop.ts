import type Phaser from 'phaser';
import type { SpecialFlowerData } from '../../content/ContentTypes';
import { animate } from '../../engine/animate';
import { blurImage } from '../../engine/blurImage';
import { liftCounter } from '../../hud/liftCounter';
import { Button } from '../../ui/buttons/Button';
import { ShopLayer } from '../../ui/shop/ShopLayer';
import { hasFigure } from '../flowers/hasFigure';
import { type GardenEmitter, GardenEvents } from '../GardenEvents';
import type { GardenGui } from '../GardenGui';
import { FlowerShopSection } from './FlowerShopSection';
import { FlowerShopTab } from './FlowerShopTab';

interface FlowerShopConfig {
  scene: GardenGui;
  gui: GardenGui;
  emitter: GardenEmitter;
  close: { texture: string; callback: () => void; context?: unknown };
}

const Events = { TAB_SELECTED: 'tab_selected' } as const;

const FADE = 800;
const CLOSE = { x: 1820, y: 77 };
const TAB_DISTANCE = 365;
const TABS_RISE = 200;

/** Where flowers for the garden are chosen. Whoever picks one pays for it when it's planted. */
export class FlowerShop extends ShopLayer {
  static readonly Events = Events;

  declare scene: GardenGui;
  declare gui?: GardenGui;
  declare sections: FlowerShopSection[];
  readonly emitter: GardenEmitter;
  sectionsTabsContainer?: Phaser.GameObjects.Container;
  private tabs: FlowerShopTab[] = [];
  private lowerCounters: (() => void)[] = [];
  private closing?: Promise<void>;

  constructor({ scene, gui, emitter, close }: FlowerShopConfig) {
    const background = gui.parentScene.backgroundTexture;
    super({ scene, gui, name: 'FlowerShop', background, close: { ...close, ...CLOSE } });
    this.game.timelineLogger.log('FlowerShop');
    this.emitter = emitter;
    this.game.hold('popup', this);
    void this.open();
  }

  get shopSection(): FlowerShopSection | undefined {
    return this.sections.find(({ isActive }) => isActive);
  }

  // ---- building ----

  protected override addBackground() {
    super.addBackground();
    const { background, width, height } = this;
    background?.setScale(Math.max(width / background.width, height / background.height));
  }

  protected override addGui(gui: GardenGui) {
    super.addGui(gui);
    this.keepCounters(true);
  }

  private get counters() {
    const { coins, suns, stars } = this.scene;
    return [coins, suns, stars].filter(counter => counter !== undefined);
  }

  /** The display doesn't hide them for itself. */
  private keepCounters(isCalledFromShop: boolean) {
    for (const counter of this.counters) Object.assign(counter, { isCalledFromShop });
  }

  protected override addSections() {
    const { scene } = this;
    const { category1, category2 } = this.game.localization.garden.shop;
    const flowers = (this.game.flowerPackManager.getSpecialFlowers() ?? []).filter(({ keys }) =>
      hasFigure(scene, keys.creature),
    );
    for (const [i, name] of [category1, category2].entries()) {
      const shopItems = flowers.filter(({ category }) => category === i + 1);
      this.addSection(new FlowerShopSection({ scene, shop: this, name, id: i + 1, shopItems, isActive: i === 0 }));
    }
  }

  protected override addCloseButton() {
    const { callback: buttonCallback, context: referenceClass, ...look } = this.closeConfig;
    this.closeButton = new Button({ ...look, scene: this.scene, buttonCallback, referenceClass });
    this.scalingContainer.add(this.closeButton);
  }

  // ---- opening ----

  private async open(): Promise<void> {
    const { game, emitter } = this;
    await game.holdWhile('input', this, () => this.tweenIn());
    this.showGarden(false); // it's covered
    emitter.on(Events.TAB_SELECTED, this.onTabSelected, this);
  }

  private async tweenIn(): Promise<void> {
    const { game, scene, background, scalingContainer } = this;
    game.playerData.getGardenWalkthroughs().flowerShopTooltipShown = true;
    for (const part of [background, scalingContainer, ...this.sections]) part?.setAlpha(0);
    if (background) await blurImage(background, 1, 0.1);
    void this.tweenInBackground();
    this.createTabs();
    await scene.hideAllElements();
    if (background) this.sendToBack(background);
    void this.tweenInScalingContainer();
    this.shopSection?.setAlpha(1);
    this.showTabs();
    await this.shopSection?.tweenInItems();
  }

  private tweenInBackground() {
    if (this.background) this.bringToTop(this.background);
    return this.fade(this.background, 1);
  }

  private tweenOutBackground() {
    return this.fade(this.background, 0);
  }

  private tweenInScalingContainer() {
    const { scalingContainer } = this;
    this.lowerCounters = this.counters.map(counter => {
      const { x } = counter;
      const lower = liftCounter(counter, scalingContainer);
      counter.setX(x).setAlpha(1); // it was spread over the screen before
      return lower;
    });
    return this.fade(scalingContainer, 1);
  }

  private tweenOutScalingContainer() {
    return this.fade(this.scalingContainer, 0);
  }

  private fade(part: Phaser.GameObjects.Image | Phaser.GameObjects.Container | undefined, alpha: number) {
    return animate(this.scene, { targets: part ?? [], alpha, duration: FADE, ease: 'Cubic.easeInOut' });
  }

  // ---- tabs ----

  private createTabs() {
    const { scene, width, height, game, sections } = this;
    const unit = game.responsiveValue;
    this.tabs = sections.map((shopSection, i) => {
      const x = TAB_DISTANCE * unit * (i - sections.length / 2);
      return new FlowerShopTab({ scene, x, y: 0, shopSection, shop: this, scale: unit });
    });
    this.sectionsTabsContainer = scene.add.container(width / 2, height, this.tabs).setAlpha(0);
  }

  private showTabs() {
    const bar = this.sectionsTabsContainer!;
    const { y } = bar;
    bar.y += TABS_RISE;
    this.scene.tweens.add({ targets: bar, alpha: 1, y, delay: 600, duration: 300, ease: 'Quad.easeOut' });
  }

  requestTab(name: string) {
    this.emitter.emit(Events.TAB_SELECTED, name);
  }

  private onTabSelected(name: string) {
    for (const tab of this.tabs) if (tab.name === name) tab.select();
    for (const tab of this.tabs) if (tab.name !== name) tab.deselect();
  }

  // ---- choosing and leaving ----

  /** The garden hears of the flower as soon as the shop is gone. */
  async choose({ keys }: SpecialFlowerData): Promise<void> {
    if (this.closing) return;
    await this.close();
    this.emitter.emit(GardenEvents.Shop.FLOWER_PICKED, keys.creature);
  }

  /** Ends when the shop is gone. */
  close(): Promise<void> {
    this.closing ??= this.leave();
    return this.closing;
  }

  private async leave(): Promise<void> {
    const { game, scene } = this;
    this.showGarden(true);
    void this.tweenOutBackground();
    void this.tweenOutScalingContainer();
    scene.tweens.add({ targets: this.sectionsTabsContainer, alpha: 0 });
    await game.holdWhile('input', this, async () => this.shopSection?.tweenOutItems());
    this.lower();
    void scene.showAllElements();
    this.destroy();
  }

  private showGarden(isVisible: boolean) {
    this.scene.parentScene.sys.setVisible(isVisible);
  }

  private lower() {
    for (const counter of this.counters) counter.setAlpha(0);
    for (const lower of this.lowerCounters.reverse()) lower();
  }

  override destroy(fromScene?: boolean) {
    if (!this.scene) return;
    this.showGarden(true);
    this.keepCounters(false);
    this.emitter.off(Events.TAB_SELECTED);
    this.sectionsTabsContainer?.destroy();
    super.destroy(fromScene);
  }
}
