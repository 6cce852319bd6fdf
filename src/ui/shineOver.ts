import Phaser from 'phaser';

type Element = Phaser.GameObjects.Image | Phaser.GameObjects.NineSlice;

const { DESTROY } = Phaser.GameObjects.Events;
const BRIGHT = 0xffffff;
const DIM = 0x333333;

let drawnSlices = 0;

/** A glint that sweeps over a picture or a slice panel, from its lower left to its upper right corner. */
export async function shineOver(element?: Element, strength = 1, step = 150): Promise<void> {
  if (!element?.scene) {
    console.warn('Element scene was not defined in shineOver');
    return;
  }
  const { textures } = element.scene;
  const drawn = element instanceof Phaser.GameObjects.NineSlice ? drawSlices(element) : undefined;
  const copy = copyOf(element, drawn);
  const removeCopy = () => copy.destroy();
  element.once(DESTROY, removeCopy);
  await sweep(copy, strength, step);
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
  const copy = scene.add.image(x, y, drawn ?? texture.key, drawn ? undefined : frame.name);
  copy
    .setScale(element.scaleX, element.scaleY)
    .setAngle(element.angle)
    .setOrigin(element.originX, element.originY)
    .setTint(BRIGHT, DIM, DIM, BRIGHT)
    .setTintMode(Phaser.TintModes.FILL)
    .setBlendMode(Phaser.BlendModes.ADD)
    .setAlpha(0);
  parentContainer?.addAt(copy, parentContainer.getIndex(element) + 1); // below the label, which stays readable
  return copy;
}

/** Ends when the copy is gone, however that came. */
function sweep(copy: Phaser.GameObjects.Image, strength: number, duration: number): Promise<void> {
  const steps = [
    { alphaBottomLeft: strength },
    { alphaTopLeft: strength, alphaBottomRight: strength },
    { alphaBottomLeft: 0, alphaTopRight: strength },
    { alphaTopLeft: 0, alphaBottomRight: 0 },
    { alphaTopRight: 0 },
  ];
  const chain = copy.scene.tweens.chain({
    targets: copy,
    tweens: steps.map(corners => ({ ...corners, duration })),
    onComplete: () => copy.destroy(),
  });
  return new Promise(resolve => {
    copy.once(DESTROY, () => {
      chain.stop();
      resolve();
    });
  });
}
