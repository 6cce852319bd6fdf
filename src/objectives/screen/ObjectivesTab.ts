import Phaser from 'phaser';
import { findPicture } from '../../ui/findPicture';
import { VerdaText } from '../../ui/texts/VerdaText';
import { BROWN, CREAM, frame, textStyle } from './look';

const FONT_SIZE = 26.6;
const BADGE = { radius: 14, border: 2.8, color: 0xf00000 };

/** One of the tabs on top of the panel. Its badge counts the rewards that wait behind it. */
export class ObjectivesTab extends Phaser.GameObjects.Container {
  readonly bg: Phaser.GameObjects.Image;
  private readonly label: VerdaText;
  private badge?: Phaser.GameObjects.Container;

  constructor(scene: Phaser.Scene, x: number, y: number, title: string, onPress: () => void) {
    super(scene, x, y);
    this.bg = scene.add.image(0, 0, ...findPicture(scene, frame('inactive_tab')));
    this.bg.setInteractive().on(Phaser.Input.Events.POINTER_DOWN, onPress);
    this.label = new VerdaText(scene, 0, 0, title, textStyle(CREAM, FONT_SIZE));
    this.add([this.bg, this.label]);
  }

  change(isActive: boolean) {
    this.bg.setTexture(...findPicture(this.scene, frame(isActive ? 'active_tab' : 'inactive_tab')));
    this.label.setColor(isActive ? BROWN : CREAM);
  }

  createNotification(count: number) {
    this.badge?.destroy();
    this.badge = undefined;
    if (!count) return;
    const { scene, bg } = this;
    const { radius, border, color } = BADGE;
    const disc = scene.add.circle(0, 0, radius, color).setStrokeStyle(border, 0xf5dcbe);
    const number = new VerdaText(scene, 0, 0, `${count}`, textStyle(CREAM, FONT_SIZE));
    number.setScale((2 * radius) / Math.max(number.width, number.height));
    this.badge = scene.add.container(0.32 * bg.width, -0.45 * bg.height, [disc, number]);
    this.add(this.badge);
  }
}
