/** What a segment's data file tells of its sets and cards. Fields marked as carried are read by nobody yet. */

export interface CollectionReward {
  /** The resource. */
  type: string;
  value: number;
  id: number;
  name: string;
}

interface Described {
  id: number;
  name: string;
  /** Carried, as are category, colour and the number by which the data was made. */
  description: string;
  category: string;
  color: string;
  generatorId: number;
  /** The player's level over all chapters. */
  unlocksAt: number;
  /** Carried: doubles come only when they are asked for. */
  canHaveDuplicates: boolean;
}

export interface CollectionItemDefinition extends Described {
  /** Carried: every card is drawn with the same chance. */
  rarity: number;
  value: number;
  /** Most copies that a player may hold; without it, or with 0, any number. */
  limit?: number | null;
  craftable: boolean;
  /** Only these can be drawn. */
  obtainable: boolean;
  tradeable: boolean;
  sellable: boolean;
  rewards: CollectionReward[];
  imageKey: string;
  /** Below the folder of the collections, as is that of the icon. */
  imagePath: string;
  iconKey?: string;
  iconPath?: string;
}

export interface CollectionSectionDefinition extends Described {
  /** Number of cards. */
  amount: number;
  weight: number;
  /** The first one is paid for the whole set. */
  rewards: CollectionReward[];
  items: CollectionItemDefinition[];
  iconKey: string;
  iconPath: string;
}

export interface CollectionSegmentDefinition {
  id: number;
  name: string;
  /** Number of sets. */
  amount: number;
  sections: CollectionSectionDefinition[];
  active: boolean;
}

/** What the server tells of a set whose segment may not be here yet. */
export interface PartialSection {
  name?: string;
  unlocksAt?: number;
}
