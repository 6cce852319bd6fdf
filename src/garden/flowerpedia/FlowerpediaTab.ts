import Phaser from 'phaser';
import { isChinese } from '../../engine/chineseLines';
import { findPicture } from '../../ui/findPicture';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { FontFamily } from '../../ui/texts/FontFamily';
import { VerdaText } from '../../ui/texts/VerdaText';

interface FlowerpediaTabConfig {
  scene: Phaser.Scene;
  x: number;
  y: number;
  color: number;
  label: string;
  isSelected: boolean;
}

const CREAM = 0xfee6ca;
const MARGIN = 24;

/** A coloured bookmark that leads to one kind of flowers. */
export class FlowerpediaTab extends Phaser.GameObjects.Container {
  readonly color: number;
  readonly label: string;
  isSelected?: boolean;
  readonly background: Phaser.GameObjects.Image;
  readonly labelObject: VerdaText;

  constructor({ scene, x, y, color, label, isSelected }: FlowerpediaTabConfig) {
    super(scene, x, y);
    this.color = color;
    this.label = label;
    this.background = scene.add.image(0, 0, ...findPicture(scene, [SpritesheetKey.FLOWERPEDIA, 'white_tab']));
    this.labelObject = this.write(label);
    this.add([this.background.setInteractive(), this.labelObject]);
    if (isSelected) this.select();
    else this.deselect();
  }

  /** Along the tab: letters lie on their side, Chinese signs stand one below the other. */
  private write(label: string) {
    const isUpright = isChinese(label);
    const style = { fontFamily: FontFamily.DEFAULT, fontSize: '25px', align: 'center' };
    const text = new VerdaText(this.scene, 0, 0, isUpright ? [...label] : label, style);
    const length = isUpright ? text.height : text.width;
    return text.setScale(Math.min(1, (this.background.height - MARGIN) / length)).setAngle(isUpright ? 0 : 90);
  }

  select() {
    if (this.isSelected) return;
    this.isSelected = true;
    this.background.setTint(this.color);
    this.labelObject.setTint(CREAM);
  }

  deselect() {
    if (this.isSelected === false) return;
    this.isSelected = false;
    this.background.setTint(darken(this.color, 1.5));
    this.labelObject.setTint(darken(CREAM, 1.25));
  }
}

function darken(colour: number, factor: number): number {
  const channel = (shift: number) => Math.floor(((colour >> shift) & 0xff) / factor) << shift;
  return channel(16) | channel(8) | channel(0);
}
