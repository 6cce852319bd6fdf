import { beforeAll, describe, expect, test } from 'vitest';
import { atlasRegions } from '../../src/engine/figures/atlasRegions';
import { FigurePlayer } from '../../src/engine/figures/FigurePlayer';
import { Skeleton } from '../../src/engine/figures/Skeleton';
import { type Figure, readFigure } from './figure';
import { figurePack } from './figurePack';
import { type FigurePage, figurePage } from './figurePage';
import { atlasOf, skeletonOf } from './skeleton';

const flower = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 200" width="100" height="200"><defs id="style"/>
<g id="stem" data-joint="50 196"><rect x="46" y="80" width="8" height="116" fill="#86BC4E"/></g>
<g id="bloom" data-parent="stem" data-inherit="noScale" data-joint="50 84"><circle cx="50" cy="60" r="30" fill="#A98EDC"/></g>
<g id="bee" data-parent="bloom"><g><circle cx="80" cy="40" r="6" fill="#FDC544"/></g></g>
<metadata id="clips">{ "sway": { "length": 4, "keys": {
  "stem": [[0, { "r": -10, "sy": 0.8 }], [2, { "r": 15, "sx": 1.2 }], [4, { "r": -10, "sy": 0.8 }]],
  "bloom": [[0, {}], [1.5, { "r": 30, "x": 5, "y": -4 }], [4, {}]],
  "bee": [[0, { "sy": 0 }], [2.8, { "sy": 0 }], [2.9, {}], [3, {}], [3.1, { "sy": 0 }], [4, { "sy": 0 }]] } } }</metadata>
</svg>`;

let figure: Figure;
let page: FigurePage;
beforeAll(async () => {
  figure = readFigure(flower);
  page = await figurePage(figure);
});

const skeletonPlaying = () => {
  const skeleton = new Skeleton(skeletonOf(figure, page), atlasRegions(atlasOf('flower.png', page)));
  skeleton.play('sway');
  return skeleton;
};

describe('a drawing baked as triangles and as bones shows the same', () => {
  test.each([0, 0.4, 1.1, 2, 2.95, 3.7, 5.5])('after %d seconds', seconds => {
    const pack = figurePack(figure, page);
    const player = new FigurePlayer(pack);
    const triangles = pack.uvs.flatMap((u, i) => (i % 2 ? [] : [0, 0, u, pack.uvs[i + 1]!]));
    player.advance(seconds);
    player.pose(triangles);

    const skeleton = skeletonPlaying();
    const bones: number[] = [];
    skeleton.advance(seconds);
    skeleton.pose(bones);

    const furthest = Math.max(...triangles.map((value, i) => Math.abs(value - bones[i]!)));
    expect(bones).toHaveLength(triangles.length);
    expect(furthest).toBeLessThan(0.3);
  });
});

test('a stem that has grown by half carries its bloom in full size', () => {
  const skeleton = skeletonPlaying();
  const bloom = () => {
    const vertices: number[] = [];
    skeleton.advance(4);
    skeleton.pose(vertices);
    const [left, right] = [vertices.slice(16, 18), vertices.slice(20, 22)] as [number[], number[]];
    return { wide: Math.hypot(right[0]! - left[0]!, right[1]! - left[1]!), high: -(left[1]! + right[1]!) / 2 };
  };
  const grown = bloom();
  Object.assign(skeleton.bones.get('stem_grow_control')!, { scaleX: 0.5, scaleY: 0.5 });
  const young = bloom();
  expect(young.wide).toBeCloseTo(grown.wide, 3);
  expect(young.high).toBeLessThan(grown.high - 40);
});

test.each([
  ['hangs on nobody', flower.replace('data-parent="stem"', 'data-parent="stalk"'), /"bloom" cannot hang on "stalk"/],
  ['moves a stranger', flower.replace('"bee": [', '"wasp": ['), /names "wasp"/],
  ['turns about nothing', flower.replace(' data-joint="50 196"', ' data-skin="SAD"'), /"stem" needs a data-joint/],
])('a part that %s is named', (_what, svg, reason) => {
  expect(() => readFigure(svg)).toThrow(reason);
});
