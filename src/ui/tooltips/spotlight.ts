import Phaser from 'phaser';

const RADIUS = 128;
const SIZE = 2 * RADIUS + 2; // no power of two: the edge must repeat outwards, not the picture
const FAR = 4000;

/** Darkness over the whole view with a soft bright spot, which moves and scales like an image. */
export function spotlight(scene: Phaser.Scene, x: number, y: number, radius: number): Phaser.GameObjects.Mesh2D {
  const key = drawSpot(scene);
  const start = 0.5 - FAR / SIZE;
  const end = 0.5 + FAR / SIZE;
  const corners = [-FAR, -FAR, start, end, FAR, -FAR, end, end, -FAR, FAR, start, start, FAR, FAR, end, start];
  const darkness = scene.add.mesh2d(x, y, key, corners, [0, 1, 2, 0, 1, 3, 2, 0]).setScale(radius / RADIUS);
  const { textures } = scene;
  return darkness.once(Phaser.GameObjects.Events.DESTROY, () => textures.remove(key));
}

function drawSpot({ textures }: Phaser.Scene): string {
  const key = Phaser.Utils.String.UUID();
  const texture = textures.createCanvas(key, SIZE, SIZE)!;
  const middle = SIZE / 2;
  const shade = texture.context.createRadialGradient(middle, middle, RADIUS * 0.3, middle, middle, RADIUS);
  shade.addColorStop(0, '#0000');
  shade.addColorStop(1, '#000');
  texture.context.fillStyle = shade;
  texture.context.fillRect(0, 0, SIZE, SIZE);
  texture.refresh();
  return key;
}
