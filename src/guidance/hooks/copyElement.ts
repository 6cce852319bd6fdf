import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';

const { TransformMatrix } = Phaser.GameObjects.Components;

/** Anything of a screen that has a place and a size. */
export type HookElement = Phaser.GameObjects.Image | Phaser.GameObjects.NineSlice | Phaser.GameObjects.Container;

/**
 * A picture of an element as it shows now, lying right on it. It may swell and shine while the element keeps still and
 * goes on taking taps. It goes with the element.
 */
export function copyElement(element: HookElement): Phaser.GameObjects.Image {
  const { scene, parentContainer: parent } = element;
  const { dynamicTextureManager } = hubOf(scene);
  const box = element.getBounds();
  const place = parent?.getWorldTransformMatrix() ?? new TransformMatrix();
  const texture = dynamicTextureManager.requestTexture(box.width, box.height);
  const transform = new TransformMatrix(1, 0, 0, 1, -box.x, -box.y);
  transform.multiply(place); // it doesn't give the matrix back, whatever its types say
  texture.capture(element, { transform }).render();

  const { x, y } = place.applyInverse(box.centerX, box.centerY);
  const copy = scene.add
    .image(x, y, texture)
    .setScale(1 / place.scaleX, 1 / place.scaleY)
    .setRotation(-place.rotationNormalized);
  parent?.addAt(copy, parent.getIndex(element) + 1);
  const parts = element instanceof Phaser.GameObjects.Container ? element.list : [];
  const motions = scene.tweens.getTweensOf([element, ...parts]).filter(tween => tween.isPlaying());
  for (const motion of motions) motion.pause();
  const goAlong = () => copy.destroy();
  element.once(Phaser.GameObjects.Events.DESTROY, goAlong);
  copy.once(Phaser.GameObjects.Events.DESTROY, () => {
    element.off(Phaser.GameObjects.Events.DESTROY, goAlong);
    dynamicTextureManager.releaseTexture(texture);
    for (const motion of motions) motion.resume();
  });
  return copy;
}
