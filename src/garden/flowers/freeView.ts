import type Phaser from 'phaser';
import { unitOf } from '../../core/hubOf';

/** What the display's counters and buttons take of the screen's edges, in the design. */
const COVERED = { sides: 200, above: 175, below: 190 };

/** The part of the garden in which nothing hides behind the display. */
export function freeView(scene: Phaser.Scene) {
  const { worldView: view, zoom } = scene.cameras.main;
  const unit = unitOf(scene) / zoom;
  return {
    left: view.left + COVERED.sides * unit,
    right: view.right - COVERED.sides * unit,
    top: view.top + COVERED.above * unit,
    bottom: view.bottom - COVERED.below * unit,
  };
}
