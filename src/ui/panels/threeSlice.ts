import Phaser from 'phaser';
import { findPicture } from '../findPicture';

/** A bar of a stretched middle between fixed ends. The engine keeps the frame's height, so the whole is scaled to fit. */
export interface ThreeSlice {
  texture: string;
  frame: string;
  width: number;
  height: number;
  leftWidth: number;
  rightWidth: number;
}

export function threeSlice(scene: Phaser.Scene, { texture, frame, width, height, leftWidth, rightWidth }: ThreeSlice) {
  const [key, name] = findPicture(scene, [texture, frame]);
  const scale = height / scene.textures.getFrame(key, name)!.height;
  const slice = new Phaser.GameObjects.NineSlice(scene, 0, 0, key, name, width / scale, 0, leftWidth, rightWidth);
  return slice.setScale(scale); // for a container: the scene would only have to let it go again
}
