import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { findPicture } from '../../ui/findPicture';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { type BookEntry, listed } from './bookEntries';
import { FlowerpediaPage } from './FlowerpediaPage';
import { FlowerpediaTab } from './FlowerpediaTab';

/** The two pages of one flower. */
type Pair = [left: FlowerpediaPage, right: FlowerpediaPage];

interface FlowerpediaBookPagesConfig {
  scene: Phaser.Scene;
  pagesData: readonly BookEntry[];
}

const Events = { PAGE_FLIPPED: 'page-flipped' } as const;
const { LEFT, RIGHT } = FlowerpediaPage.PageOrientation;
const { POINTER_DOWN, POINTER_MOVE } = Phaser.Input.Events;

const TAB_INSET = 45;

/** The open book: a drag turns its pages, and tabs lead to one kind of flowers. */
export class FlowerpediaBookPages extends Phaser.GameObjects.Container {
  static readonly Events = Events;

  readonly pagesData: readonly BookEntry[];
  readonly background: Phaser.GameObjects.Image;
  readonly allTab: FlowerpediaTab;
  readonly pickedTab: FlowerpediaTab;
  readonly shopTab: FlowerpediaTab;
  readonly categoryTwoTab: FlowerpediaTab;
  /** Behind the open tab. */
  private entries: BookEntry[] = [];
  /** The left one that lies open, of two for each entry. */
  currentPage = 0;
  private pages?: Pair;
  private moveBookTween?: Phaser.Tweens.Tween;

  constructor({ scene, pagesData }: FlowerpediaBookPagesConfig) {
    super(scene);
    scene.add.existing(this);
    this.pagesData = pagesData;
    this.background = scene.add.image(0, 0, ...findPicture(scene, [SpritesheetKey.FLOWERPEDIA, 'book_1']));
    this.add(this.background);
    const { flowerpedia: tabs, shop } = hubOf(scene).localization.garden;
    this.allTab = this.addTab(-189, 0xfeb72f, tabs.all, listed.all);
    this.pickedTab = this.addTab(-69, 0xfe2e42, tabs.picked, listed.picked);
    this.shopTab = this.addTab(52, 0xff2ebb, tabs.shop, listed.shop);
    this.categoryTwoTab = this.addTab(171, 0xebb0ff, shop.category2, listed.categoryTwo);
    this.openTab(this.allTab, listed.all);
    this.background.setInteractive().on(POINTER_MOVE, this.onDrag, this);
  }

  // ---- tabs ----

  private addTab(y: number, color: number, label: string, isListed: (entry: BookEntry) => boolean) {
    const x = this.background.width / 2 - TAB_INSET;
    const tab = new FlowerpediaTab({ scene: this.scene, x, y, color, label, isSelected: false });
    tab.background.on(POINTER_DOWN, () => this.openTab(tab, isListed));
    this.add(tab);
    return tab;
  }

  private openTab(opened: FlowerpediaTab, isListed: (entry: BookEntry) => boolean) {
    for (const tab of [this.allTab, this.pickedTab, this.shopTab, this.categoryTwoTab]) tab.deselect();
    opened.select();
    for (const page of this.pages ?? []) page.destroy();
    this.entries = this.pagesData.filter(isListed);
    this.currentPage = 0;
    this.pages = this.createPages(0);
  }

  /** They lie on the book, below all pages that are there already. */
  private createPages(page: number): Pair | undefined {
    const entry = this.entries[page / 2];
    if (!entry) return undefined;
    const { scene } = this;
    const left = new FlowerpediaPage({ scene, ...entry, orientation: LEFT, pageNumber: page + 1 });
    const right = new FlowerpediaPage({ scene, ...entry, orientation: RIGHT, pageNumber: page + 2 });
    this.addAt([left, right], 1);
    return [left, right];
  }

  // ---- turning pages ----

  private onDrag(pointer: Phaser.Input.Pointer) {
    if (!pointer.isDown) return;
    const isBackwards = pointer.prevPosition.x < pointer.x;
    this.wobble(isBackwards ? 1 : -1);
    void this.turnPages(isBackwards ? -2 : 2);
  }

  private wobble(angle: number) {
    if (this.moveBookTween?.isPlaying()) return;
    const motion = { duration: 100, ease: 'Sine.easeOut', yoyo: true };
    this.moveBookTween = this.scene.tweens.add({ targets: this.setAngle(0), angle, ...motion });
  }

  private async turnPages(step: 2 | -2): Promise<void> {
    const { scene, pages: before } = this;
    const after = this.createPages(this.currentPage + step);
    if (!before || !after) return;
    SoundEffects.turnPage(scene);
    const [rising, falling, lying] = step > 0 ? [before[1], after[0], before[0]] : [before[0], after[1], before[1]];
    await hubOf(scene).holdWhile('input', this, () => this.turnPage(rising, falling.setClosed(), lying));
    for (const page of before) page.destroy();
    this.pages = after;
    this.currentPage += step;
    this.emit(Events.PAGE_FLIPPED);
  }

  /** One side folds up onto the spine; what was below it lies open. Then the new page falls down on the other side. */
  private async turnPage(rising: FlowerpediaPage, falling: FlowerpediaPage, lying: FlowerpediaPage) {
    await rising.close();
    this.moveAbove(falling, lying);
    await falling.open();
  }
}
