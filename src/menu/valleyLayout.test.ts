import { expect, test } from 'vitest';
import { frameSize, hangingOf, type PictureName, pictures, wayHome, zoom } from './valleyLayout';

/** Left, right, top and bottom of a picture on the screen, before and after the view draws near. */
function edges(name: Exclude<PictureName, 'lowSky'>, width: number, height: number, near: boolean) {
  const { carrier } = pictures[name];
  const mover = carrier === 'screen' ? (name as 'mountains' | 'valley') : carrier;
  const { y, scale } = wayHome('low', width, height).to[mover];
  const size = scale * (near ? zoom[mover] : 1);
  const at = hangingOf(name, width, height);
  const [wide, high] = frameSize(name).map(side => side * at.scaleX * size) as [number, number];
  const hung = carrier === 'screen' ? { x: 0, y: 0 } : { x: (at.x * width) / 1920 / (height / 1080), y: at.y };
  const left = width / 2 + hung.x * size - wide * at.originX;
  const top = y + hung.y * size - high * at.originY;
  return { left, right: left + wide, top, bottom: top + high };
}

test.each([
  [1440, 1080],
  [1920, 1080],
  [2400, 1080],
  [1280, 720],
])('the land reaches from edge to edge at %i × %i', (width, height) => {
  for (const near of [false, true]) {
    const land = (['mountains', 'valley', 'hills', 'frontGrass'] as const).map(name =>
      edges(name, width, height, near),
    );
    for (const [i, { left, right, bottom }] of land.entries()) {
      expect(left).toBeLessThanOrEqual(0);
      expect(right).toBeGreaterThanOrEqual(width);
      expect(bottom).toBeGreaterThan(land[i + 1]?.top ?? height - 1);
    }
  }
});

test('at 16:9 every picture comes to rest where it was painted', () => {
  for (const name of ['mountains', 'hills', 'sceneTree_left', 'frontGrass', 'dirt'] as const) {
    const [x, y, width, height] = pictures[name].lies;
    const { left, right, top, bottom } = edges(name, 1920, 1080, true);
    for (const [is, should] of [
      [left, x],
      [top, y],
      [right, x + width],
      [bottom, y + height],
    ] as const) {
      expect(Math.abs(is - should)).toBeLessThan(12);
    }
  }
});
