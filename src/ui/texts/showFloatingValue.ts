/*
 * Makes a capsule with an amount and a glyph, lets it grow and drift, then fades and destroys it.
 * The three phases are chained by tween callbacks, not by the promise, which does not wait for
 * them. The capsule owns its parts, so destroying it at the end removes them too.
 */
import Phaser from 'phaser';
import { hubOf } from '../../core/hubOf';
import { findPicture } from '../findPicture';
import { type Direction, type Placed, ScreenQuadrant } from '../layout/ScreenQuadrant';
import { FontFamily } from './FontFamily';
import { VerdaText } from './VerdaText';

const TEXT = { fontFamily: FontFamily.TEAL, fontSize: '36px', color: '#ffffff' };
/**
 * Width of the capsule's ends, which keep their shape while the middle stretches. A label 100 wide
 * gets a pad of 180.
 */
const END = 40;

/**
 * Shows a gain or a spend at an object or a point, from where it drifts away from the nearest edge of the screen.
 * Resolves as soon as it is on its way.
 */
export async function showFloatingValue(
  scene: Phaser.Scene,
  amount = 0,
  glyph = '',
  start?: Placed | number,
  y = 0,
  factor = 1,
): Promise<void> {
  const place = typeof start === 'number' ? new Phaser.Geom.Rectangle(start, y, 10, 10) : start;
  // Only game objects have getWorldPoint; one without a scene has been destroyed and has no place
  // any more.
  if (!place || ('getWorldPoint' in place && !place.scene)) {
    console.warn('Sratring object was not valid');
    return;
  }
  const cell = ScreenQuadrant.getPosition(place, scene);
  if (!cell) console.warn('Screen quadrant had invalid values');
  const { x: left, y: top } = 'getWorldPoint' in place ? place.getWorldPoint() : place;
  // Negative amounts bring their own sign: 5 reads "+5", -3 reads "-3", and 0 has none.
  const text = `${amount > 0 ? '+' : ''}${amount} ${glyph}`;
  floatAway(makeCapsule(scene, text).setPosition(left, top), cell ?? ScreenQuadrant.BOTTOM_RIGHT, factor);
}

function makeCapsule(scene: Phaser.Scene, text: string): Phaser.GameObjects.Container {
  const label = new VerdaText(scene, 0, 0, text, TEXT);
  const [texture, frame] = findPicture(scene, 'empty_circle_brown');
  const pad = scene.add.nineslice(0, 0, texture, frame, label.width + 2 * END, label.height + END, END, END);
  // The order matters: the label has to come after the pad to lie on top of it.
  return scene.add.container(0, 0, [pad, label]);
}

function floatAway(capsule: Phaser.GameObjects.Container, [cellX, cellY]: Direction, factor: number): void {
  const { scene } = capsule;
  const { responsiveValue } = hubOf(scene);
  // Cancels the camera's zoom: at zoom 2 the capsule gets half the scale and looks as large as at
  // 1.
  const scale = responsiveValue / scene.cameras.main.zoom;
  // Between -50 and -25, so this part goes left whatever the cell.
  const drift = 25 * Math.random() - 50;
  const x = capsule.x - 80 * Math.random() * cellX * factor * responsiveValue + drift;
  const y = capsule.y - (60 + 30 * Math.random()) * cellY * factor * responsiveValue;
  capsule.setScale(0).setAlpha(0);
  scene.tweens.add({ targets: capsule, scale, alpha: 1, duration: 300, ease: 'Expo.easeOut' });
  const onComplete = () => fadeAway(capsule, scale / 2);
  // Runs beside the tween above, which touches other properties and ends after 300 ms; fading
  // starts when this one is done.
  scene.tweens.add({ targets: capsule, x, y, duration: 2000, ease: 'Expo.easeOut', onComplete });
}

function fadeAway(capsule: Phaser.GameObjects.Container, scale: number): void {
  const onComplete = () => capsule.destroy();
  // The capsule may have been destroyed while it drifted; then it has no scene and nothing is left
  // to fade.
  capsule.scene?.tweens.add({ targets: capsule, alpha: 0, scale, duration: 250, ease: 'Quad.easeIn', onComplete });
}
