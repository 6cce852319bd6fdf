import type {
  FlowerData,
  FlowerPackData,
  SpecialFlowerData,
  SpecialFlowersData,
} from '../../../src/content/ContentTypes';
import type { SkeletonData } from '../../../src/engine/figures/SkeletonData';
import {
  agreeing,
  anything,
  count,
  either,
  flag,
  listOf,
  mapOf,
  number,
  oneOf,
  optional,
  record,
  size,
  text,
} from './format';

const garden = { creature_image: text, creature_data: text };
const files = record({ ...garden, atlas: text, json: text, texture: text });
const shopFiles = record({ ...garden, preview: optional(text) });
const whenOwned = { flowerPackId: optional(count) };

const numbered = (flowers: { id: number; key: string }[]) => [
  flowers.some(({ id }, i) => id !== i + 1) && 'the flowers are not numbered from 1 in their order',
  new Set(flowers.map(({ key }) => key)).size !== flowers.length && 'two flowers have the same key',
];

const flower = record<FlowerData>({
  id: size,
  key: text,
  keys: record({ spine: text, creature: text }),
  name: text,
  description: text,
  grow: count,
  maxGrow: size,
  path: text,
  assets: files,
  fullPath: files,
  unique: optional(flag),
  ...whenOwned,
});

export const flowerPack = agreeing(
  record<FlowerPackData>({ flowerPackId: size, name: text, flowers: listOf(flower) }),
  ({ flowers }) => numbered(flowers),
);

const shopFlower = record<SpecialFlowerData>({
  id: size,
  category: oneOf(1, 2),
  key: text,
  keys: record({ creature: text, preview: optional(text) }),
  name: text,
  description: text,
  path: text,
  assets: shopFiles,
  fullPath: shopFiles,
  cost: count,
  reward: count,
  unlocksAt: count,
  special: optional(oneOf('Unique', 'Halloween')),
  shop_bought: flag,
  unique: flag,
  rewardDescriptionIconKey: optional(text),
  rewardDescriptionText: optional(text),
  ...whenOwned,
});

export const specialFlowers = agreeing(
  record<SpecialFlowersData>({ flowerPackId: oneOf(0), name: text, flowers: listOf(shopFlower) }),
  ({ flowers }) => numbered(flowers),
);

/** The joints that code stretches as the flower grows. */
const growing = ['stem_grow_control', 'leaf_grow_control', 'bloom_control'];
const bone = record({ name: text, parent: optional(text), x: optional(number), y: optional(number) });
const picture = record({ width: size, height: size });
/** Shown by nobody, or not by us. */
const other = record({ type: oneOf('mesh', 'linkedmesh', 'clipping', 'boundingbox', 'path', 'point') });

/** The flower that grows in the valley, joint by joint. */
export const skeleton = agreeing(
  record<Pick<SkeletonData, 'bones' | 'slots' | 'skins' | 'animations'>>({
    bones: listOf(bone),
    slots: listOf(record({ name: text, bone: text, attachment: optional(text) })),
    skins: listOf(record({ name: text, attachments: mapOf(mapOf(either(other, picture))) })),
    animations: mapOf(record({ bones: optional(anything), slots: optional(anything) })),
  }),
  ({ bones, slots }) => {
    const names = bones.map(({ name }) => name);
    return [
      ...growing.map(name => !names.includes(name) && `the bone "${name}" is missing`),
      ...bones.map(
        ({ name, parent }, i) =>
          parent !== undefined && !names.slice(0, i).includes(parent) && `"${name}" comes before the bone it hangs on`,
      ),
      ...slots.map(slot => !names.includes(slot.bone) && `"${slot.name}" hangs on no bone`),
    ];
  },
);
