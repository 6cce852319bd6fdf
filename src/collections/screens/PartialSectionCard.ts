import type Phaser from 'phaser';
import type { PartialSection } from '../CollectionDefinitions';
import { SectionCardText } from './look';
import { SectionCardBase } from './SectionCardBase';

/** A set that has been announced and isn't here yet. */
export class PartialSectionCard extends SectionCardBase {
  readonly unlocksAt: number;

  constructor(scene: Phaser.Scene, section: PartialSection) {
    super(scene);
    this.unlocksAt = section.unlocksAt ?? 0;
    this.showLock();
  }

  async open() {
    this.tell(this.isLocked ? SectionCardText.LOCKED_MSG : SectionCardText.ON_ITS_WAY);
    await this.shakeLock();
  }
}
