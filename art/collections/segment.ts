/*
 * Builds the JSON description of one segment from its card sets and writes it below the assets
 * directory. Data flows one way: make looks the segment up, section turns each set into a section,
 * and item turns each card name into an entry. Ids are plain array positions, so reordering sets
 * or cards changes ids, keys and image paths together.
 */
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import type {
  CollectionItemDefinition,
  CollectionReward,
  CollectionSectionDefinition,
  CollectionSegmentDefinition,
} from '../../src/collections/CollectionDefinitions';
import { type CardSet, segments } from './cardSets';

export interface SegmentOrder {
  segment: number;
  target: string;
}

/** Writes the list of a segment's cards. */
export async function make({ segment: number, target }: SegmentOrder, assets: string): Promise<void> {
  // The number must exist in segments: with no match, destructuring undefined rejects the promise
  // before a directory or file is touched.
  const { sets } = segments.find(({ segment }) => segment === number)!;
  const sections = sets.map((set, id) => section(set, number, id));
  const segment: CollectionSegmentDefinition = {
    id: number,
    name: `segment${number}`,
    amount: sections.length,
    sections,
    active: true,
  };
  const file = join(assets, target);
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, JSON.stringify(segment));
}

function section(
  { name, unlocksAt, reward, cards }: CardSet,
  segment: number,
  id: number,
): CollectionSectionDefinition {
  return {
    id,
    amount: cards.length,
    ...described(name, unlocksAt),
    weight: 0,
    rewards: [rewardOf(reward)],
    items: cards.map((card, place) => item(card, segment, id, place)),
    generatorId: id,
    iconKey: `collection_segment${segment}_section${id}_icon`,
    iconPath: `segment${segment}/section${id}/icon.webp`,
  };
}

function item(name: string, segment: number, set: number, id: number): CollectionItemDefinition {
  // generatorId keeps cards apart from sections, which use their bare position: set 2, card 7,
  // both counted from zero, gives 100 × 3 + 7 = 307. This holds up to 100 sets of 100 cards.
  return {
    id,
    ...described(name, 0),
    rarity: 0,
    value: 0,
    limit: null,
    craftable: false,
    obtainable: true,
    tradeable: false,
    sellable: false,
    rewards: [],
    generatorId: 100 * (set + 1) + id,
    imageKey: `collection_segment${segment}_section${set}_item${id}_image`,
    imagePath: `segment${segment}/section${set}/item${id}/image.webp`,
  };
}

const described = (name: string, unlocksAt: number) => ({
  ...{ name, description: '', category: '', color: '' },
  ...{ unlocksAt, canHaveDuplicates: false },
});

/**
 * The test is for the key, not the amount, so { hints: 0 } is still a hints reward.
 */
const rewardOf = (reward: CardSet['reward']): CollectionReward =>
  'hints' in reward
    ? { type: 'hints', value: reward.hints, id: 2, name: 'hints' }
    : { type: 'coins', value: reward.coins, id: 0, name: 'coins' };
