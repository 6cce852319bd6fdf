import Phaser from 'phaser';
import { animate } from '../../engine/animate';
import type { MemoryCard } from './MemoryCard';

type Part = Phaser.GameObjects.Image | Phaser.GameObjects.Text;

const TURN = 100;

/** How a memory card turns, cheers and flies off. */
export class MemoryCardTweens {
  constructor(private readonly card: MemoryCard) {}

  /** To its other side. */
  async turn([card, ...others]: Part[]): Promise<void> {
    const angle = Phaser.Math.Between(-10, 10);
    for (const part of others) void this.tweenArray(part, angle);
    await this.tweenTile(card!, angle);
  }

  /** Narrow and high at half time, when the card shows its other side. */
  private async tweenTile(card: Part, turn: number) {
    const { angle, displayWidth, displayHeight } = card;
    const isUpright = angle === 0;
    const edge = isUpright
      ? { displayWidth: 0, displayHeight: 1.15 * displayHeight }
      : { displayWidth: 1.15 * displayWidth, displayHeight: 0 };
    const pace = { duration: TURN, ease: 'Sine.InOut' };
    await this.play(card, { angle: angle + turn, ...edge, ...pace });
    this.card.showTile();
    await this.play(card, { angle, displayWidth, displayHeight, ...pace });
  }

  private async tweenArray(part: Part, angle: number) {
    const { displayWidth } = part;
    await this.play(part, { angle, displayWidth: 0, duration: TURN });
    await this.play(part, { angle: 0, displayWidth, duration: TURN });
  }

  tweenMatch(): Promise<void> {
    const { item } = this.card;
    const angle = Phaser.Math.RND.pick([-5, 5]);
    void this.tweenMatchTile(angle);
    return this.tweenMatchItem(item, angle);
  }

  private async tweenMatchItem(item: Part, angle: number) {
    const { scale } = item;
    await this.play(item, { angle, scale: 1.2 * scale, duration: 150, ease: 'Sine.In' });
    await this.play(item, { angle: 0, scale, duration: Phaser.Math.Between(800, 1300), ease: 'Bounce.Out' });
  }

  private async tweenMatchTile(turn: number) {
    const { angle, scaleX, scaleY } = this.card;
    const larger = { scaleX: 1.05 * scaleX, scaleY: 1.05 * scaleY };
    await this.play(this.card, { angle: angle + turn, ...larger, duration: 150, ease: 'Sine.InOut' });
    await this.play(this.card, { angle, scaleX, scaleY, duration: 100 });
  }

  /** Card and picture fly to the score, small enough to slip behind it. */
  async tweenOut(): Promise<void> {
    const { scene, displayHeight, item } = this.card;
    const { width, height } = scene.scale.baseSize;
    const edge = height - height / 1.12;
    const flight = {
      x: width / 1.12 / 2 - (width - width / 1.12),
      y: 25 + edge / 2,
      angle: Phaser.Math.Between(-45, 45),
    };
    const parts = [this.card, item];
    await Promise.all(parts.map(part => this.tweenOutObject(part, flight, edge / displayHeight)));
  }

  private tweenOutObject(part: Part, flight: object, share: number) {
    const { displayWidth, displayHeight } = part;
    const size = { displayWidth: share * displayWidth, displayHeight: share * displayHeight };
    return this.play(part, { ...flight, ...size, duration: 650, ease: 'Sine.In' });
  }

  private play(targets: Part, motion: Omit<Phaser.Types.Tweens.TweenBuilderConfig, 'targets'>) {
    return animate(this.card.scene, { targets, ...motion });
  }
}
