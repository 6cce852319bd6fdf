import type { FlowerData, SpecialFlowerData } from '../../content/ContentTypes';
import type { GlobalSave } from '../../core/save/defaultSave';

/** What two facing pages tell of a flower. */
export interface BookEntry {
  /** Its place in the whole book. */
  id: number;
  key: string;
  headlineText: string;
  descriptionText: string;
  flowerTexture: string;
  shop_bought?: boolean;
  isCategoryTwo: boolean;
  /** The player meets it for the first time. */
  isNew: boolean;
}

/** Which flowers a tab lists. */
export const listed = {
  all: () => true,
  picked: ({ isCategoryTwo, shop_bought }: BookEntry) => !isCategoryTwo && !shop_bought,
  shop: ({ isCategoryTwo, shop_bought }: BookEntry) => !isCategoryTwo && Boolean(shop_bought),
  categoryTwo: ({ isCategoryTwo }: BookEntry) => isCategoryTwo,
};

/** Opens the book: the visit counts, and whatever is new in it isn't any more the next time. */
export function openEntries(
  flowers: readonly (FlowerData | SpecialFlowerData)[],
  saved: GlobalSave['flowerpedia'],
): BookEntry[] {
  const known = new Set(saved.acknowledged);
  saved.visits += 1;
  saved.acknowledged = [...new Set([...known, ...flowers.map(({ key }) => key)])];
  return flowers.map((flower, id) => ({
    id,
    key: flower.key,
    headlineText: flower.name.toUpperCase(),
    descriptionText: flower.description,
    flowerTexture: flower.keys.creature,
    shop_bought: 'shop_bought' in flower && flower.shop_bought,
    isCategoryTwo: 'category' in flower && flower.category === 2,
    isNew: !known.has(flower.key),
  }));
}
