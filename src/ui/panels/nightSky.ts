/*
 * Builds a container of pulsing stars from either of two fixed tables. Both ways in share one
 * helper, which makes a new container with new stars on each call and leaves it to the caller to
 * keep or destroy.
 */
import type Phaser from 'phaser';
import { ScalingContainer } from '../layout/ScalingContainer';
import { NightStar } from './NightStar';

/** x, y, scale and, for the fainter ones, how much. */
type Star = readonly [x: number, y: number, scale: number, faint?: number];

/** Over the title, while the game gets ready. */
const UPPER: readonly Star[] = [
  [750, 50, 0.7],
  [1908, 70, 1.2],
  [1243, 193, 0.8, 0.3],
  [250, 250, 1],
  [392, 339, 0.7, 0.3],
  [1135, 348, 0.7],
  [1787, 409, 1.2],
  [534, 513, 1],
  [1440, 491, 0.9],
  [1557, 641, 1],
  [205, 759, 0.9],
  [954, 712, 1],
  [1613, 821, 1.1, 0.3],
];

/** Over the valley. */
const LOWER: readonly Star[] = [
  [587, 8, 1.3],
  [997, 22, 0.5],
  [1292, 48, 1.2],
  [568, 186, 0.7],
  [1169, 183, 0.5],
  [198, 395, 0.9],
  [738, 338, 0.8],
  [1330, 311, 1],
  [1521, 370, 0.8, 0.3],
  [1871, 323, 0.8],
  [647, 529, 0.5],
  [1233, 566, 0.6],
];

export const upperStars = (scene: Phaser.Scene) => scatter(scene, UPPER);
export const lowerStars = (scene: Phaser.Scene) => scatter(scene, LOWER);

function scatter(scene: Phaser.Scene, stars: readonly Star[]) {
  const sky = new ScalingContainer(scene, 0, 0);
  // The fourth number is the alpha itself: 0.3 shows faintly, and a missing one arrives as
  // undefined and takes NightStar's default of 1.
  sky.add(stars.map(([x, y, scale, faint]) => new NightStar(scene, x, y, scale, faint)));
  return sky;
}
