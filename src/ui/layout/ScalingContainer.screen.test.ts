/*
 * Checks on a real scene which children a `ScalingContainer` places, and in what order it lists
 * them.
 */
import Phaser from 'phaser';
import { expect, test } from 'vitest';
import { stage } from '../../engine/stage';
import { ScalingContainer } from './ScalingContainer';

test('lays children out over the canvas and leaves those it was born with alone', async () => {
  const scene = await stage(Phaser.Scene);
  const [born, corner, below] = [0, 1920, 960].map(x => scene.add.zone(x || 700, 1080, 10, 10));
  const layer = new ScalingContainer(scene, 0, 0, [born!]);
  layer.add([corner!, below!], 0);
  // Both go in at index 0 one after the other, so the later one ends up in front of the earlier.
  expect(layer.list).toEqual([below, corner, born]);
  const onCanvas = (child: Phaser.GameObjects.Zone) => child.getWorldPoint();
  // The canvas is 16:9, so nothing is stretched and only the scale of 2/3 counts: 1920 becomes
  // 1280.
  expect(onCanvas(corner!)).toMatchObject({ x: 1280, y: 720 });
  expect(onCanvas(below!)).toMatchObject({ x: 640, y: 720 });
  expect(born).toMatchObject({ x: 700, y: 1080 });
  expect(layer).toMatchObject({ gameWidth: 1280, scaleFactorHeight: 1.5, isLandscape: true });
  expect(scene.children.exists(layer)).toBe(true);
});
