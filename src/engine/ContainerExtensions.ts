import Phaser from 'phaser';

type Container = Phaser.GameObjects.Container;
type Child = Phaser.GameObjects.Image;
type ClassType = new (scene: Phaser.Scene, x: number, y: number, texture: string, frame?: string | number) => Child;

declare global {
  namespace Phaser.GameObjects {
    interface Container {
      /** What `create` makes; an image when nothing else is said. */
      classType?: ClassType;
      getWidth(): number;
      getHeight(): number;
      updateContainerSize(): void;
      setInteractiveRectangle(shape?: object, callback?: Phaser.Types.Input.HitAreaCallback, dropZone?: boolean): this;
    }
  }
}

/** What every container of the engine can do beyond the engine's own. Popups and layers may have a `create` of their own. */
export const ContainerExtensions = {
  create(this: Container, x: number, y: number, texture: string, frame: string | number = 0): Child {
    this.classType ??= Phaser.GameObjects.Image;
    const child = new this.classType(this.scene, x, y, texture, frame);
    this.add(child);
    return child;
  },

  getWidth(this: Container): number {
    return extent(this, child => [child.x, measure(child, 'getWidth', 'width', 'scaleX'), child.originX]);
  },

  getHeight(this: Container): number {
    return extent(this, child => [child.y, measure(child, 'getHeight', 'height', 'scaleY'), child.originY]);
  },

  /** The size always reaches from the children to the container's own origin. */
  updateContainerSize(this: Container): void {
    let { width: left, height: top } = this.scene.scale;
    let [right, bottom] = [0, 0];
    for (const { x, y, displayWidth, displayHeight, originX, originY } of this.list as Child[]) {
      left = Math.min(left, x - displayWidth * originX);
      top = Math.min(top, y - displayHeight * originY);
      right = Math.max(right, x + displayWidth * (1 - originX));
      bottom = Math.max(bottom, y + displayHeight * (1 - originY));
    }
    this.setSize(Math.abs(right - left), Math.abs(bottom - top));
  },

  setInteractiveRectangle(
    this: Container,
    shape?: object,
    callback?: Phaser.Types.Input.HitAreaCallback,
    dropZone?: boolean,
  ): Container {
    if (shape) return this.setInteractive(shape, callback, dropZone);
    const { width, height } = this.scene.game.config;
    const narrower = 1 + (Number(width) / Number(height) - 1) / 1.25;
    const bounds = this.getBounds();
    const wide = bounds.width / narrower / this.scaleX;
    const high = bounds.height / this.scaleY;
    const area = new Phaser.Geom.Rectangle(this.displayOriginX - wide / 2, this.displayOriginY - high / 2, wide, high);
    return this.setInteractive(area, Phaser.Geom.Rectangle.Contains);
  },
};

/** A container inside is as large as its own children. */
function measure(child: Child, sum: 'getWidth' | 'getHeight', side: 'width' | 'height', scale: 'scaleX' | 'scaleY') {
  return child instanceof Phaser.GameObjects.Container ? child[sum]() : child[side] * child[scale];
}

function extent(container: Container, span: (child: Child) => [position: number, size: number, origin: number]) {
  let [from, to] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY];
  for (const child of container.list as Child[]) {
    const [position, size, origin] = span(child);
    from = Math.min(from, position - size * origin);
    to = Math.max(to, position + size * (1 - origin));
  }
  return Math.abs(to - from);
}
