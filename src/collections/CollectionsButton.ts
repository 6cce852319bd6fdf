import { hubOf } from '../core/hubOf';
import { Button, type ButtonConfig } from '../ui/buttons/Button';

/** Leads to the picture cards. It is marked when a prize or a new set waits there. */
export class CollectionsButton extends Button {
  constructor(config: ButtonConfig) {
    super(config);
    this.showCollectionsExclamationMark();
  }

  get all_sections() {
    return hubOf(this.scene).collection.data.getAllSections();
  }

  /** Whether a prize waits. */
  checkCollectionDataForReward(): boolean {
    return this.all_sections.some(section => section.isCompleted() && !section.data.rewardCollected);
  }

  /** Whether something in an open set is new. */
  checkCollectionDataAcknowledged(): boolean {
    return this.all_sections.some(section => !section.isLocked() && !section.isAcknowledged());
  }

  showCollectionsExclamationMark() {
    if (!this.checkCollectionDataForReward() && !this.checkCollectionDataAcknowledged()) return;
    const edge = -this.button_body.displayHeight / 3.2;
    this.createExclamationMark(edge, edge);
    this.once('pointerup', () => this.removeExclamationMark());
  }
}
