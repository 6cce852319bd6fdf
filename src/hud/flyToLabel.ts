import type Phaser from 'phaser';

/** A thing that was found, as the screen shows it. */
export interface FoundItem {
  texture: string;
  x: number;
  y: number;
  scale: number;
}

interface Label {
  x: number;
  y: number;
  scale: number;
}

const DURATION = 500;
const HIGHEST = 0.13;
const POP = 0.45;

/** The found thing hops out of the picture and into its place in the list. */
export function flyToLabel(scene: Phaser.Scene, { texture, ...from }: FoundItem, label: Label) {
  const picture = scene.add.image(from.x, from.y, texture).setScale(from.scale);
  const height = HIGHEST * Math.hypot(label.x - from.x, label.y - from.y);
  const turn = label.x > from.x ? 360 : -360;
  scene.tweens.addCounter({
    duration: DURATION,
    onUpdate: ({ progress }) => {
      const way = progress * progress * (3 - 2 * progress);
      const hop = Math.sin(Math.PI * progress);
      picture
        .setPosition(from.x + (label.x - from.x) * way, from.y + (label.y - from.y) * way - height * hop)
        .setScale((from.scale + (label.scale - from.scale) * way) * (1 + POP * hop))
        .setAngle(turn * way);
    },
    onComplete: () => picture.destroy(),
  });
}
