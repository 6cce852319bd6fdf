import type Phaser from 'phaser';
import type { Picture } from '../src/ui/findPicture';
import { SpritesheetKey } from '../src/ui/SpritesheetKey';
import { signboard } from '../src/ui/texts/signboard';
import { wall } from './frame/wall';

const boards: [picture: Picture, x: number, y: number][] = [
  [[SpritesheetKey.END_OF_SCENE, 'level_clear'], 480, 150],
  ['time_ran_out', 1440, 150],
  [[SpritesheetKey.END_OF_SCENE, 'chapter_clear'], 480, 480],
  ['surprise_curved', 1440, 480],
  ['reward_curved', 480, 800],
  ['wheel_spin_btn_circle', 1200, 800],
  [['objectives_layout', 'collect'], 1600, 800],
  ['facebook_popup_btn', 1660, 950],
];

/** Every picture with words on it. */
export default function signboards(scene: Phaser.Scene) {
  const layer = wall(scene);
  for (const [picture, x, y] of boards) layer.add(scene.add.image(x, y, ...signboard(scene, picture)));
}
