import type Phaser from 'phaser';

/** A texture, or an atlas and one of its frames. */
export type Picture = string | readonly [atlas: string, frame: string];

const missed = new Set<string>();

/** The texture and frame to draw. A picture that is missing leaves a gap and is reported once. */
export function findPicture(scene: Phaser.Scene, picture: Picture): [texture: string, frame: string | undefined] {
  const [key, frame] = typeof picture === 'string' ? [picture] : picture;
  const { textures } = scene;
  if (textures.exists(key) && (frame === undefined || textures.get(key).has(frame))) return [key, frame];
  const name = [key, frame].join(' ').trim();
  if (!missed.has(name)) console.warn(`The picture "${name}" is missing`);
  missed.add(name);
  return ['__DEFAULT', undefined];
}
