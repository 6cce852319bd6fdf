import { hubOf } from '../core/hubOf';
import { Button, type ButtonConfig } from '../ui/buttons/Button';

/** Leads to the picture cards. It is marked when a prize or a new set waits there. */
export class CollectionsButton extends Button {
  constructor(config: ButtonConfig) {
    super(config);
    const sections = hubOf(this.scene).collection.data.getAllSections();
    const hasNews = sections.some(one => {
      const hasPrize = one.isCompleted() && !one.data.rewardCollected;
      return hasPrize || (!one.isLocked() && !one.isAcknowledged());
    });
    if (!hasNews) return;
    const edge = -this.button_body.displayHeight / 3.2;
    this.createExclamationMark(edge, edge);
    this.once('pointerup', () => this.removeExclamationMark());
  }
}
