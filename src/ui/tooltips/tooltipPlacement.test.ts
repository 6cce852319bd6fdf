import { expect, test } from 'vitest';
import { ScreenQuadrant } from '../layout/ScreenQuadrant';
import { arrowPlace, capsuleOffset, capsuleSize } from './tooltipPlacement';

test.each([
  ['a short text', { width: 20, height: 50 }, false, { width: 220, height: 160 }],
  ['a wrapped text', { width: 399, height: 200 }, false, { width: 534, height: 275 }],
  ['a long text with buttons', { width: 600, height: 2000 }, true, { width: 535, height: 1115 }],
])('the capsule leaves room round %s', (_, text, hasButtons, size) => {
  expect(capsuleSize(text, hasButtons)).toEqual(size);
});

test.each([
  ['BOTTOM_RIGHT', { x: -225, y: -175 }, { x: 228, y: 114, rotation: Math.PI / 4 }],
  ['TOP_CENTER', { x: 0, y: 175 }, { x: 0, y: -120, rotation: -Math.PI / 2 }],
  ['CENTER_LEFT', { x: 225, y: 0 }, { x: -240, y: 0, rotation: Math.PI }],
  ['CENTER', { x: 225, y: 0 }, { x: -240, y: 0, rotation: Math.PI }],
] as const)('for a target at %s the capsule opens inwards and its arrow points back', (cell, capsule, arrow) => {
  const gaps = { distance: 0, reach: 40 };
  const size = { width: 400, height: 200 };
  expectNear(capsuleOffset(ScreenQuadrant[cell], { width: 10, height: 110 }, size, gaps), capsule);
  expectNear(arrowPlace(ScreenQuadrant[cell], size, 0, gaps), arrow);
});

function expectNear(found: Record<string, number>, wanted: Record<string, number>) {
  for (const [key, value] of Object.entries(wanted)) expect(found[key], key).toBeCloseTo(value, 0);
}
