import type Phaser from 'phaser';
import type { ItemLabel } from './ItemLabel';

/** Where on the screen a thing was found, and how large it was there. */
export interface FoundItem {
  x: number;
  y: number;
  width: number;
  height: number;
}

const DURATION = 500;
const MELTING = 150;
const HIGHEST = 0.13;
const POP = 0.45;

/** The found thing hops out of the picture and into its place in the list: whole, whatever had covered it. */
export function flyToLabel(scene: Phaser.Scene, from: FoundItem, label: ItemLabel) {
  const to = label.getWorldPoint();
  const [large, small] = [Math.max(from.width / label.width, from.height / label.height), label.scaleToAnimateTo];
  const picture = scene.add.image(from.x, from.y, label.texture, label.frame.name).setScale(large);
  const height = HIGHEST * Math.hypot(to.x - from.x, to.y - from.y);
  const turn = to.x > from.x ? 360 : -360;
  scene.tweens.addCounter({
    duration: DURATION,
    onUpdate: ({ progress }) => {
      const way = progress * progress * (3 - 2 * progress);
      const hop = Math.sin(Math.PI * progress);
      picture
        .setPosition(from.x + (to.x - from.x) * way, from.y + (to.y - from.y) * way - height * hop)
        .setScale((large + (small - large) * way) * (1 + POP * hop))
        .setAngle(turn * way);
    },
    onComplete: () => melt(picture),
  });
}

/** It has arrived, and gives way to the next one. */
function melt(picture: Phaser.GameObjects.Image) {
  picture.scene.tweens.add({
    targets: picture,
    scale: 0.5 * picture.scale,
    alpha: 0,
    duration: MELTING,
    ease: 'Quad.easeIn',
    onComplete: () => picture.destroy(),
  });
}
