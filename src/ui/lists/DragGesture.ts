import Phaser from 'phaser';

type Pointer = Phaser.Input.Pointer;
export type Motion = Omit<Phaser.Types.Tweens.TweenBuilderConfig, 'targets'>;

interface Steps {
  /** False when the finger means something else. */
  start(pointer: Pointer): unknown;
  drag(pointer: Pointer, x: number, y: number): void;
  end(pointer: Pointer): void;
}

/** One finger drags a list, and a second one changes nothing. Let go, it glides on or springs back, until it's touched again. */
export class DragGesture {
  private finger?: Pointer;
  private motion?: Phaser.Tweens.Tween;

  constructor(private readonly list: Phaser.GameObjects.Container) {
    list.once(Phaser.GameObjects.Events.DESTROY, this.stop, this);
  }

  listen(zone: Phaser.GameObjects.GameObject, owner: object, { start, drag, end }: Steps): void {
    zone.on('dragstart', (pointer: Pointer) => {
      if (this.finger?.isDown && this.finger !== pointer) return;
      this.finger = start.call(owner, pointer) === false ? undefined : pointer;
      if (this.finger) this.stop();
    });
    zone.on('drag', (pointer: Pointer, x: number, y: number) => {
      if (pointer === this.finger) drag.call(owner, pointer, x, y);
    });
    zone.on('dragend', (pointer: Pointer) => {
      if (pointer !== this.finger) return;
      this.finger = undefined;
      end.call(owner, pointer);
    });
  }

  /**
   * From beyond its ends the list springs back; within them it goes on by `way`, as far as they allow. The answer is
   * where it will rest.
   */
  letGo(along: 'x' | 'y', [from, to]: readonly [number, number], spring: Motion, way = 0, glide = spring): number {
    const place = this.list[along];
    const isBeyond = place < from || place > to;
    const target = Phaser.Math.Clamp(isBeyond ? place : place + way, from, to);
    if (target !== place) this.travel({ [along]: target }, isBeyond ? spring : glide);
    return target;
  }

  travel(place: { x?: number; y?: number }, motion: Motion): void {
    this.stop();
    this.motion = this.list.scene.tweens.add({ targets: this.list, ...place, ...motion });
  }

  stop(): void {
    this.motion?.stop();
  }
}
