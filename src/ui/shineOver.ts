import Phaser from 'phaser';

type Element = Phaser.GameObjects.Image | Phaser.GameObjects.NineSlice;

const { DESTROY } = Phaser.GameObjects.Events;
/** From the band's middle to its edge, of the picture's shorter side. */
const REACH = 0.22;
/** How far the band's foot stands to the right of its top, of its height. */
const LEAN = 0.4;
const ROWS_PER_REACH = 10;

let drawnSlices = 0;

/** A narrow band of light crosses a picture or a slice panel, from its lower left to its upper right corner. */
export async function shineOver(element?: Element, strength = 1, step = 150): Promise<void> {
  if (!element?.scene) {
    console.warn('Element scene was not defined in shineOver');
    return;
  }
  const { textures } = element.scene;
  const drawn = element instanceof Phaser.GameObjects.NineSlice ? drawSlices(element) : undefined;
  const copy = copyOf(element, drawn).setAlpha(strength);
  const removeCopy = () => copy.destroy();
  element.once(DESTROY, removeCopy);
  await sweep(copy, 5 * step);
  element.off(DESTROY, removeCopy);
  if (drawn) textures.remove(drawn);
}

/** Only pictures can have another alpha at each corner. */
function drawSlices(slices: Phaser.GameObjects.NineSlice): string {
  const { scene, width, height, x, y, scaleX, scaleY } = slices;
  const key = `temp_${++drawnSlices}`;
  const texture = scene.textures.addDynamicTexture(key, Math.ceil(width), Math.ceil(height))!;
  slices.setScale(1);
  texture.draw(slices, width / 2 - x, height / 2 - y).render();
  slices.setScale(scaleX, scaleY);
  return key;
}

function copyOf(element: Element, drawn?: string) {
  const { scene, x, y, texture, frame, parentContainer } = element;
  const copy = new Glint(scene, x, y, drawn ?? texture.key, drawn ? undefined : frame.name);
  scene.add.existing(copy);
  copy
    .setScale(element.scaleX, element.scaleY)
    .setAngle(element.angle)
    .setOrigin(element.originX, element.originY)
    .setTintMode(Phaser.TintModes.FILL)
    .setBlendMode(Phaser.BlendModes.ADD);
  parentContainer?.addAt(copy, parentContainer.getIndex(element) + 1); // below the label, which stays readable
  return copy;
}

/** Ends when the copy is gone, however that came. */
function sweep(copy: Glint, duration: number): Promise<void> {
  const tween = copy.scene.tweens.add({ targets: copy, way: 1, duration, onComplete: () => copy.destroy() });
  return new Promise(resolve => {
    copy.once(DESTROY, () => {
      tween.stop();
      resolve();
    });
  });
}

/** A picture of which only a narrow band is lit, with soft edges. */
class Glint extends Phaser.GameObjects.Image {
  /** Of the band: 0 before the lower left corner, 1 past the upper right one. */
  way = 0;

  /** In thin rows, each with a part that grows bright and one that fades. */
  override renderWebGLStep(...[renderer, , ...rest]: Parameters<Phaser.GameObjects.Image['renderWebGLStep']>) {
    const { width, height, alphaTopLeft: strength } = this;
    const reach = REACH * Math.min(width, height);
    const start = this.way * (width + LEAN * height + 2 * reach) - LEAN * height - reach;
    const light = (x: number, y: number) => strength * Math.max(0, 1 - Math.abs(x - start - LEAN * y) / reach);
    const rows = Math.ceil((ROWS_PER_REACH * height) / reach);
    for (let row = 0; row < rows; row++) {
      const top = (row * height) / rows;
      const bottom = top + height / rows;
      const middle = start + (LEAN * (top + bottom)) / 2;
      for (const edge of [middle - reach, middle]) {
        const left = Phaser.Math.Clamp(edge, 0, width);
        const right = Phaser.Math.Clamp(edge + reach, 0, width);
        if (left === right) continue;
        this.setCrop(left, top, right - left, bottom - top);
        this.setAlpha(light(left, top), light(right, top), light(left, bottom), light(right, bottom));
        super.renderWebGLStep(renderer, this, ...rest);
      }
    }
    this.setAlpha(strength);
  }
}
