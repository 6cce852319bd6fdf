import type Phaser from 'phaser';
import { unitOf } from '../../core/hubOf';
import { translate } from '../../core/translate';
import { VerdaText } from '../../ui/texts/VerdaText';
import type { CollectionSection } from '../CollectionSection';
import { CollectionGuiBase, HEADER_Y } from './CollectionGuiBase';
import { CollectionTextStyle, SectionCardText } from './look';

/** Above an open set: whether it is full, or what is still to be won with it. */
export class SectionScreenGui extends CollectionGuiBase {
  private readonly title: VerdaText;

  constructor(scene: Phaser.Scene, section: CollectionSection, onCancel?: () => void) {
    super(scene, onCancel);
    const text = section.isCompleted() ? SectionCardText.TITLE_COLLECTED_ALL : SectionCardText.TITLE;
    const unit = unitOf(scene);
    const place = [scene.scale.width / 2, HEADER_Y * unit] as const;
    this.title = new VerdaText(scene, ...place, translate(scene, text), CollectionTextStyle.ITEM_NAME);
    this.add(this.title.setScale(unit));
  }

  protected override get controls() {
    return [...super.controls, this.title];
  }
}
