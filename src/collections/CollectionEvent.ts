/** What happens to cards and sets; each comes with the one that changed. */
export const CollectionEvent = {
  ITEM_COLLECTED: 'item_collected',
  ITEM_UNLOCKED: 'item_unlocked',
  ITEM_CRAFTED: 'item_crafted',
  ITEM_SOLD: 'item_sold',
  ITEM_PLACED: 'item_placed',
  ITEM_TRADED: 'item_traded',
  ITEM_ACKNOWLEDGED: 'item_acknowledged',
  ITEM_REWARD_COLLECTED: 'item_reward_collected',
  SECTION_COMPLETED: 'section_completed',
  SECTION_REWARD_COLLECTED: 'section_reward_collected',
  SECTION_ACKNOWLEDGED: 'section_acknowledged',
  SECTION_UNLOCKED: 'section_unlocked',
} as const;
