import type {
  CollectionItemDefinition,
  CollectionReward,
  CollectionSectionDefinition,
  CollectionSegmentDefinition,
} from '../../../src/collections/CollectionDefinitions';
import { agreeing, anything, count, flag, listOf, number, oneOf, optional, record, size, text } from './format';

/** What is carried along without being read. */
const notes = { description: anything, category: anything, color: anything, generatorId: count };

const reward = record<CollectionReward>({
  type: oneOf('coins', 'hints', 'auto_hints', 'flash_hints', 'suns', 'water'),
  value: size,
  id: count,
  name: text,
});

const item = record<CollectionItemDefinition>({
  ...notes,
  id: count,
  name: text,
  unlocksAt: count,
  canHaveDuplicates: flag,
  rarity: number,
  value: number,
  limit: optional(count),
  craftable: flag,
  obtainable: flag,
  tradeable: flag,
  sellable: flag,
  rewards: listOf(reward),
  imageKey: text,
  imagePath: text,
  iconKey: optional(text),
  iconPath: optional(text),
});

const isTwice = (ids: (number | string)[]) => new Set(ids).size !== ids.length;

const section = agreeing(
  record<CollectionSectionDefinition>({
    ...notes,
    id: count,
    amount: size,
    name: text,
    unlocksAt: count,
    canHaveDuplicates: flag,
    weight: number,
    rewards: listOf(reward),
    items: listOf(item),
    iconKey: text,
    iconPath: text,
  }),
  ({ amount, items, rewards }) => [
    items.length !== amount && `it has ${items.length} cards, but counts ${amount}`,
    isTwice(items.map(({ id }) => id)) && 'two cards have the same id',
    !rewards.length && 'nothing is paid for it',
  ],
);

export const collectionSegment = agreeing(
  record<CollectionSegmentDefinition>({
    id: size,
    name: text,
    amount: size,
    sections: listOf(section),
    active: flag,
  }),
  ({ sections }) => [
    isTwice(sections.map(({ id }) => id)) && 'two sets have the same id',
    isTwice(sections.flatMap(({ items }) => items.map(({ imageKey }) => imageKey))) && 'two cards share a picture',
  ],
);
