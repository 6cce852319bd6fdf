import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import type {
  CollectionItemDefinition,
  CollectionReward,
  CollectionSectionDefinition,
  CollectionSegmentDefinition,
} from '../../src/collections/CollectionDefinitions';
import { cardSets } from './cardSets';

const SEGMENT = 1;

export interface SegmentOrder {
  target: string;
}

/** Writes the list of the cards that come with the game. */
export async function make({ target }: SegmentOrder, assets: string): Promise<void> {
  const sections = cardSets.map(section);
  const segment: CollectionSegmentDefinition = {
    id: SEGMENT,
    name: `segment${SEGMENT}`,
    amount: sections.length,
    sections,
    active: true,
  };
  const file = join(assets, target);
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, JSON.stringify(segment));
}

function section(
  { name, unlocksAt, reward, cards }: (typeof cardSets)[number],
  id: number,
): CollectionSectionDefinition {
  return {
    id,
    amount: cards.length,
    ...described(name, unlocksAt),
    weight: 0,
    rewards: [rewardOf(reward)],
    items: cards.map((card, place) => item(card, id, place)),
    generatorId: id,
    iconKey: `collection_segment${SEGMENT}_section${id}_icon`,
    iconPath: `segment${SEGMENT}/section${id}/icon.webp`,
  };
}

function item(name: string, set: number, id: number): CollectionItemDefinition {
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
    imageKey: `collection_segment${SEGMENT}_section${set}_item${id}_image`,
    imagePath: `segment${SEGMENT}/section${set}/item${id}/image.webp`,
  };
}

const described = (name: string, unlocksAt: number) => ({
  ...{ name, description: '', category: '', color: '' },
  ...{ unlocksAt, canHaveDuplicates: false },
});

const rewardOf = (reward: (typeof cardSets)[number]['reward']): CollectionReward =>
  'hints' in reward
    ? { type: 'hints', value: reward.hints, id: 2, name: 'hints' }
    : { type: 'coins', value: reward.coins, id: 0, name: 'coins' };
