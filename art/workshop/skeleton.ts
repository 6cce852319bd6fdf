import type { AnimationData, BoneData, KeyData, RegionData, SkeletonData } from '../../src/engine/figures/SkeletonData';
import { atRest, type Change, type Figure, type KeyFrame, type Part, type Point } from './figure';
import type { CutOut, FigurePage } from './figurePage';

/** The parts that the game scales to let a flower grow, and what it calls their bones. */
export const growingParts: Record<string, string> = {
  stem: 'stem_grow_control',
  leaves: 'leaf_grow_control',
  bloom: 'bloom_control',
};
const boneName = ({ id }: Part) => growingParts[id] ?? id;
const rounded = (value: number) => Math.round(value * 1000) / 1000;

/** The handles of a curve that eases as the figure's own movement does. */
const eased = { curve: 0.365, c2: 0, c3: 0.635, c4: 1 };

/** A figure as a skeleton (layout 3.8). The root bone is where it stands. */
export function skeletonOf(figure: Figure, { cutOuts }: FigurePage): SkeletonData {
  const expressions = [...new Set(['default', ...cutOuts.map(({ part }) => part.expression ?? 'default')])];
  return {
    skeleton: { spine: '3.8.99', width: figure.width, height: figure.height },
    bones: [{ name: 'root' }, ...parentsFirst(figure.parts).map(part => boneOf(figure, part))],
    slots: cutOuts.map(({ part }) => ({ name: part.id, bone: boneName(part), attachment: part.id })),
    skins: expressions.map(name => ({
      name,
      attachments: Object.fromEntries(
        cutOuts
          .filter(({ part }) => (part.expression ?? 'default') === name)
          .map(cutOut => [cutOut.part.id, { [cutOut.part.id]: regionOf(cutOut) }]),
      ),
    })),
    animations: Object.fromEntries(
      Object.entries(figure.clips).map(([name, { keys }]) => [name, { bones: bonesIn(figure, keys) }]),
    ),
  };
}

function parentsFirst(parts: readonly Part[]): Part[] {
  const withParents = (part: Part): Part[] => [...(part.parent ? withParents(part.parent) : []), part];
  return [...new Set(parts.flatMap(withParents))];
}

function boneOf(figure: Figure, part: Part): BoneData {
  const bone: BoneData = {
    name: boneName(part),
    parent: part.parent ? boneName(part.parent) : 'root',
    ...upwards(part.joint, part.parent?.joint ?? figure.origin),
  };
  return part.keepsSize ? { ...bone, transform: 'noScale' } : bone;
}

function regionOf({ part, left, top, width, height }: CutOut): RegionData {
  return { ...upwards([left + width / 2, top + height / 2], part.joint), width, height };
}

const upwards = ([x, y]: Point, from: Point) => ({ x: rounded(x - from[0]), y: rounded(from[1] - y) });

function bonesIn(figure: Figure, keys: Record<string, KeyFrame[]>): AnimationData['bones'] {
  const moving = figure.parts.filter(part => keys[part.id]);
  return Object.fromEntries(
    moving.map(part => {
      const timeline = (value: (change: Change) => KeyData) => timelineOf(keys[part.id]!, value);
      return [
        boneName(part),
        {
          rotate: timeline(({ r }) => ({ angle: -r })),
          translate: timeline(({ x, y }) => ({ x, y: -y })),
          scale: timeline(({ sx, sy }) => ({ x: sx, y: sy })),
        },
      ];
    }),
  );
}

const timelineOf = (frames: readonly KeyFrame[], value: (change: Change) => KeyData): KeyData[] =>
  frames.map(([time, change], i) => ({
    time,
    ...value({ ...atRest, ...change }),
    ...(i < frames.length - 1 ? eased : {}),
  }));

/** Where each part lies on the page, as the skeleton's player reads it. */
export const atlasOf = (picture: string, { width, height, cutOuts }: FigurePage) =>
  [
    `${picture}\nsize: ${width},${height}\nformat: RGBA8888\nfilter: Linear,Linear\nrepeat: none\n`,
    ...cutOuts.map(
      ({ part, x, y, width: w, height: h }) =>
        `${part.id}\n  rotate: false\n  xy: ${x}, ${y}\n  size: ${w}, ${h}\n  orig: ${w}, ${h}\n  offset: 0, 0\n  index: -1\n`,
    ),
  ].join('');
