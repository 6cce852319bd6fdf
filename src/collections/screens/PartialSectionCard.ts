import type Phaser from 'phaser';
import { translate } from '../../core/translate';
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
    if (section.name) this.showName(section.name);
  }

  async open() {
    const { LOCKED_MSG, ON_ITS_WAY } = SectionCardText;
    this.tell(translate(this.scene, this.isLocked ? LOCKED_MSG : ON_ITS_WAY));
    await this.shakeLock();
  }
}
