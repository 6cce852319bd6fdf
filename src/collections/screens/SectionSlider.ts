import type Phaser from 'phaser';
import { hubOf, tremblingOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from '../../engine/animate';
import type { GuiScene } from '../../hud/GuiScene';
import { PartialSectionCard } from './PartialSectionCard';
import { SectionCard } from './SectionCard';
import type { SectionCardBase } from './SectionCardBase';
import { SwipeSlider, type SwipeSliderConfig } from './SwipeSlider';

type Pointer = Phaser.Input.Pointer;

/** The cards of all sets. A press takes hold of one, and opens it unless the finger moves on. */
export class SectionSlider extends SwipeSlider {
  declare scene: GuiScene;
  active_child?: SectionCardBase;

  constructor(config: SwipeSliderConfig & { scene: GuiScene }) {
    super(config);
  }

  get cards() {
    return this.list as SectionCardBase[];
  }

  createCollectionSections() {
    for (const section of hubOf(this.scene).collection.data.getAllSections())
      this.add(new SectionCard(this.scene, section));
  }

  createPartialSections() {
    for (const section of hubOf(this.scene).collection.data.getPartialSections())
      this.add(new PartialSectionCard(this.scene, section));
  }

  sortAllCardsByUnlockLevel() {
    this.cards.sort((a, b) => a.unlocksAt - b.unlocksAt);
  }

  // ---- a press ----

  override startDrag(pointer: Pointer) {
    const card = this.getPointerChild(pointer);
    if (card) this.showChild(card);
    else super.startDrag(pointer);
  }

  getPointerChild({ x, y }: Pointer): SectionCardBase | undefined {
    return this.cards.find(card => card.contains(x, y));
  }

  showChild(card: SectionCardBase) {
    this.rest();
    this.active_child = card;
    card.showSelected();
  }

  hideChild() {
    this.active_child?.hideSelected();
    this.active_child = undefined;
  }

  override drag(pointer: Pointer) {
    this.checkIntersection(pointer);
    super.drag(pointer);
  }

  /** Lets the card go when the finger moves on. */
  checkIntersection(pointer: Pointer) {
    if (!this.active_child || pointer.getDistance() < tremblingOf(this.scene)) return;
    this.hideChild();
    super.startDrag(pointer);
  }

  override endDrag(pointer: Pointer) {
    if (this.active_child) void this.openChild();
    else super.endDrag(pointer);
  }

  /** It comes to the middle of the screen first. */
  async openChild() {
    const { scene, active_child: card } = this;
    this.letGo();
    this.hideChild();
    if (!card) return;
    const way = Math.round(scene.scale.height / 2 - card.getWorldPoint().y);
    const motion = { targets: this, y: this.y + way, duration: 2 * Math.abs(way), ease: 'Back.easeOut' };
    if (way) await hubOf(scene).holdWhile('input', this, () => animate(scene, motion));
    SoundEffects.buttonPress(scene);
    await card.open();
  }
}
