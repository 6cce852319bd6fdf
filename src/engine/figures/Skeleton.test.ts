/*
 * Poses a one-bone skeleton with pictures from a two-page atlas and compares the corners and
 * texture places it writes. Further tests cover the time before a first key and the list of what
 * cannot be shown.
 */
import { describe, expect, test } from 'vitest';
import { atlasRegions } from './atlasRegions';
import { Skeleton } from './Skeleton';
import type { AnimationData, SkeletonData } from './SkeletonData';
import { unsupportedIn } from './unsupported';

/** As the usual editor writes it: a page of 100 × 50, and one of 50 × 50. */
const ATLAS = `
flower.png
size: 100,50
format: RGBA8888
filter: Linear,Linear
repeat: none
leaf
  rotate: true
  xy: 10, 5
  size: 40, 20
  orig: 40, 20
  offset: 0, 0
  index: -1
petal
  rotate: false
  xy: 50, 0
  size: 20, 10
  orig: 40, 40
  offset: 10, 25
  index: -1

flower2.png
size: 50,50
format: RGBA8888
filter: Linear,Linear
repeat: none
seed
  rotate: false
  xy: 0, 0
  size: 50, 50
  orig: 50, 50
  offset: 0, 0
  index: -1
`;

/**
 * The slot starts with the leaf; a test swaps the attachment or passes an animation. The petal is
 * drawn at 80 × 80, twice its sheet in the atlas, so that scaling is tested too.
 */
function flower(animation: AnimationData = {}): SkeletonData {
  const pictures = {
    leaf: { width: 40, height: 20 },
    petal: { width: 80, height: 80 },
    seed: { width: 50, height: 50 },
  };
  return {
    skeleton: { spine: '3.8.99' },
    bones: [{ name: 'root' }],
    slots: [{ name: 'slot', bone: 'root', attachment: 'leaf' }],
    skins: [{ name: 'default', attachments: { slot: pictures } }],
    animations: { sway: animation },
  };
}

/** Left above, right above, left below, right below: each x, y, and the place on the joined pages in pixels. */
function cornersOf(skeleton: Skeleton) {
  const vertices: number[] = [];
  skeleton.pose(vertices);
  return [0, 4, 8, 12].map(at => {
    const [x, y, u, v] = vertices.slice(at, at + 4) as [number, number, number, number];
    // The joined pages measure 100 × 100, hence the factor. Adding 0 turns -0 into 0, which
    // toEqual would tell apart.
    return [x, y, u * 100, v * 100].map(value => Math.round(value) + 0);
  });
}

describe('a picture is shown as it was drawn', () => {
  // The petal's left edge is 10 of 40, so (0.25 - 0.5) × 80 = -20; its top is 35 of 40, so 30 up,
  // written as -30. The seed's page begins 50 down, so its v runs from 50 to 100.
  test.each([
    [
      'turned on its page',
      'leaf',
      [
        [-20, -10, 10, 45],
        [20, -10, 10, 5],
        [-20, 10, 30, 45],
        [20, 10, 30, 5],
      ],
    ],
    [
      'freed of its empty rim',
      'petal',
      [
        [-20, -30, 50, 0],
        [20, -30, 70, 0],
        [-20, -10, 50, 10],
        [20, -10, 70, 10],
      ],
    ],
    [
      'on the second page',
      'seed',
      [
        [-25, -25, 0, 50],
        [25, -25, 50, 50],
        [-25, 25, 0, 100],
        [25, 25, 50, 100],
      ],
    ],
  ])('%s', (_how, attachment, corners) => {
    const data = flower();
    data.slots[0]!.attachment = attachment;
    expect(cornersOf(new Skeleton(data, atlasRegions(ATLAS)))).toEqual(corners);
  });
});

test('before its first key everything is at rest, in each round of a loop', () => {
  const skeleton = new Skeleton(
    flower({
      bones: {
        root: {
          translate: [
            { time: 1, x: 100 },
            { time: 2, x: 100 },
          ],
        },
      },
      slots: { slot: { attachment: [{ time: 1, name: 'seed' }] } },
    }),
    atlasRegions(ATLAS),
  );
  skeleton.play('sway');
  // The times reached are 0.5, 1.5 and 2.5, which wraps to 0.5 as the last key lies at 2. At 1.5
  // the seed's edge of -25 is moved by 100 to 75.
  const leftEdges = [0.5, 1, 1].map(seconds => {
    skeleton.advance(seconds);
    return cornersOf(skeleton)[0]![0];
  });
  expect(leftEdges).toEqual([-20, 75, -20]);
});

test('what the game cannot show is named once', () => {
  const data = flower({ slots: { slot: { attachment: [] } } });
  expect(unsupportedIn(data)).toEqual([]);
  // Two meshes must yield a single entry.
  data.skins[0]!.attachments.slot!.stem = { type: 'mesh', width: 1, height: 1 };
  data.skins[0]!.attachments.slot!.root = { type: 'mesh', width: 1, height: 1 };
  expect(unsupportedIn({ ...data, ik: [{}] })).toEqual(['mesh', 'constraints']);
});
