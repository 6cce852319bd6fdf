export interface ResourceDefinition {
  /** Name in `ResourceType`. */
  key: string;
  /** Name in the save and in rewards. */
  name: string;
  iconKey: string;
  iconWidth?: number;
  iconHeight?: number;
  /** Icon among rewards, where it is another one. */
  rewardIconKey?: string;
  minValue?: number;
  maxValue?: number;
  /** It grows by itself, a unit at a time. */
  isTimeRelated?: boolean;
  secondsPerUnit?: number;
}

/** What the player can own. The order gives the ids. */
export const ResourceDefinitions = [
  { key: 'COINS', name: 'coins', iconKey: 'coin' },
  { key: 'WATER', name: 'water', iconKey: 'water', minValue: 0, maxValue: 200 },
  { key: 'HINTS', name: 'hints', iconKey: 'hint-shop-item-icon', minValue: 0 },
  { key: 'AUTO_HINTS', name: 'auto_hints', iconKey: 'hint-shop-item-icon', minValue: 0 },
  { key: 'FLASH_HINTS', name: 'flash_hints', iconKey: 'hint-shop-item-icon', minValue: 0 },
  { key: 'STARS', name: 'stars', iconKey: 'star', minValue: 1, maxValue: Infinity },
  { key: 'SUNS', name: 'suns', iconKey: 'sun', minValue: 0 },
] as const satisfies ResourceDefinition[];
