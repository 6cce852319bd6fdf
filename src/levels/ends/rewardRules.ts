import { GameConstants } from '../../core/GameConstants';
import type { GlobalSave, Reward } from '../../core/save/defaultSave';

const { starsPerLevel, valleyFlower } = GameConstants;
const { canOfWater: CAN } = valleyFlower;
/** A chapter brings one can of water; its levels bring more or less of it, so that each is a small surprise. */
const SURPRISES = [0, -2, -1, 3, -3, 2, -2, 0, 1, 2];

/** The water of each level of a chapter. */
export function waterShares(levels: number): number[] {
  const shares = Array.from({ length: levels }, (_, i) => Math.round(CAN / levels) + SURPRISES[i % SURPRISES.length]!);
  let missing = CAN - shares.reduce((sum, share) => sum + share, 0);
  for (let i = 0; missing; i = (i + 1) % levels) {
    const step = Math.sign(missing);
    shares[i]! += step;
    missing -= step;
  }
  return shares;
}

/** What a won level brings. */
export const levelReward = (level: number, levels: number): Reward[] => [
  { type: 'water', value: waterShares(levels)[level - 1] ?? 0, texture: 'water' },
  { type: 'stars', value: starsPerLevel, texture: 'star' },
];

interface Won {
  chapter: number;
  /** Within the chapter, which has so many `levels`. */
  level: number;
  levels: number;
  globalLevel: number;
}
interface CardRules {
  collections_unlock_level: number;
  collections_chapter_interval: number;
}
type Cards = GlobalSave['collectionData'];

/** Chapters with a card follow each other at a fixed distance. */
const hasCard = (cards: Cards, chapter: number, rules: CardRules) =>
  cards.firstShownOnChapter !== null &&
  (chapter - cards.firstShownOnChapter) % rules.collections_chapter_interval === 0;

/** Decides once for a chapter on which of its levels a picture card is found. */
export function chooseCardLevel(cards: Cards, won: Won, rules: CardRules, random = Math.random) {
  const { chapter, level, levels, globalLevel } = won;
  if (cards.levelWasSetForChapter === chapter || globalLevel < rules.collections_unlock_level) return;
  cards.firstShownOnChapter ??= chapter;
  if (!hasCard(cards, chapter, rules)) return;
  const isVeryFirst = globalLevel === rules.collections_unlock_level;
  cards.levelWasSetForChapter = chapter;
  cards.collectsOnLevel = isVeryFirst ? level : 1 + Math.floor(random() * levels);
}

/** Whether this level has the chapter's card, and it wasn't given yet. */
export const bringsCard = (cards: Cards, { chapter, level }: Won, rules: CardRules): boolean =>
  hasCard(cards, chapter, rules) && cards.wasCollectedForChapter !== chapter && cards.collectsOnLevel === level;
