import type Phaser from 'phaser';
import { hubOf, unitOf } from '../../core/hubOf';
import { SoundEffects } from '../../core/sound/SoundEffects';
import type { GuiScene } from '../../hud/GuiScene';
import { animate } from './animate';
import { PartialSectionCard } from './PartialSectionCard';
import { SectionCard } from './SectionCard';
import type { SectionCardBase } from './SectionCardBase';
import { SwipeSlider } from './SwipeSlider';

type Pointer = Phaser.Input.Pointer;

/** A finger that moves further means to scroll. */
const SLACK = 20;

/** The cards of all sets. A press takes hold of one, and opens it unless the finger moves on. */
export class SectionSlider extends SwipeSlider {
  declare scene: GuiScene;
  active_child?: SectionCardBase;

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

  override startDrag(pointer: Pointer) {
    const card = this.cards.find(one => one.contains(pointer.x, pointer.y));
    if (card) this.showChild(card);
    else super.startDrag(pointer);
  }

  private showChild(card: SectionCardBase) {
    this.scene.tweens.killTweensOf(this);
    this.active_child = card;
    card.showSelected();
  }

  private hideChild() {
    this.active_child?.hideSelected();
    this.active_child = undefined;
  }

  override drag(pointer: Pointer) {
    if (this.active_child && pointer.getDistance() > SLACK * unitOf(this.scene)) {
      this.hideChild();
      super.startDrag(pointer);
    }
    super.drag(pointer);
  }

  override endDrag(pointer: Pointer) {
    const { active_child: card } = this;
    this.hideChild();
    if (card) void this.openChild(card);
    else super.endDrag(pointer);
  }

  /** It comes to the middle of the screen first. */
  private async openChild(card: SectionCardBase) {
    const { scene } = this;
    const game = hubOf(scene).disableInput();
    const way = Math.round(scene.scale.height / 2 - card.getWorldPoint().y);
    if (way)
      await animate(scene, { targets: this, y: this.y + way, duration: 2 * Math.abs(way), ease: 'Back.easeOut' });
    game.enableInput();
    SoundEffects.buttonPress(scene);
    await card.open();
  }
}
