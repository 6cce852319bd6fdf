import Phaser from 'phaser';
import { unitOf } from '../../core/hubOf';
import type { GardenScene } from '../GardenScene';

type Point = Record<'x' | 'y', number>;

/** What the display's counters and buttons take of the screen's edges, in the design. */
const COVERED = { sides: 200, above: 175, below: 190 };
/** What a flower's menu takes around its foot. */
const MENU = { sides: 190, above: 320, below: 120 };
const SLIDE = 500;
/** Shares of the screen's width in which something stands at its side. */
const SIDE = 0.15;

/** What the camera shows, or will show when it has come to rest. */
function viewOf({ cameras: { main } }: Phaser.Scene) {
  const { x, y } = main.panEffect.isRunning ? main.panEffect.destination : main.midPoint;
  const scroll = main.getScroll(x, y); // no further than the picture goes
  const view = new Phaser.Geom.Rectangle(0, 0, main.displayWidth, main.displayHeight);
  return Phaser.Geom.Rectangle.CenterOn(view, scroll.x + main.width / 2, scroll.y + main.height / 2);
}

/** The garden's picture that no counter or button can hide, whatever stands in it. */
function clearView(scene: Phaser.Scene) {
  const { left, right, top, bottom } = viewOf(scene);
  const unit = unitOf(scene) / scene.cameras.main.zoom;
  return {
    ...{ left: left + COVERED.sides * unit, right: right - COVERED.sides * unit },
    ...{ top: top + COVERED.above * unit, bottom: bottom - COVERED.below * unit },
  };
}

/** Slides the garden until there is room for a flower's menu, as far as the picture goes. */
export function makeRoomForMenu(scene: Phaser.Scene, { x, y }: Point) {
  const { main } = scene.cameras;
  const { left, right, top, bottom } = clearView(scene);
  const aside = x - Phaser.Math.Clamp(x, left + MENU.sides, right - MENU.sides);
  const away = y - Phaser.Math.Clamp(y, top + MENU.above, bottom - MENU.below);
  if (aside || away) main.pan(main.midPoint.x + aside, main.midPoint.y + away, SLIDE, 'Sine.easeInOut', true);
}

/** The place nearest to the wished one at which the display doesn't hide something of this size. */
export function inFreeView(scene: GardenScene, { x, y }: Point, halfWidth: number, halfHeight: number): Point {
  const { top, bottom } = clearView(scene);
  const height = Phaser.Math.Clamp(y, top, bottom);
  const { left, right } = freeWidth(scene, height - halfHeight, height + halfHeight);
  return { x: Phaser.Math.Clamp(x, left + halfWidth, right - halfWidth), y: height };
}

/** Between the buttons that stand on the left and on the right at this height. */
function freeWidth(scene: GardenScene, top: number, bottom: number) {
  const { zoom } = scene.cameras.main;
  const view = viewOf(scene);
  let { left, right } = view;
  for (const element of scene.gui.elements) {
    const button = element.getBounds();
    if (view.y + button.bottom / zoom < top || view.y + button.top / zoom > bottom) continue;
    const place = button.centerX / scene.scale.width;
    if (place < SIDE) left = Math.max(left, view.x + button.right / zoom);
    if (place > 1 - SIDE) right = Math.min(right, view.x + button.left / zoom);
  }
  return { left, right };
}
