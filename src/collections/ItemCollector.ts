import type { CollectionItem } from './CollectionItem';
import type { CollectionManager } from './CollectionManager';

/** Draws cards for the player. What it gives back is already collected. */
export class ItemCollector {
  constructor(private readonly manager: CollectionManager) {}

  /** Any card that the player may have by now; a new one, unless doubles are allowed. */
  random(allowDuplicates = false) {
    return this.chooseItem(this.manager.data.getAllItems(), allowDuplicates);
  }

  duplicate() {
    const doubles = this.manager.data.getAllItems().filter(item => item.isCollected() && item.canCollect());
    return this.collect(this.getRandomElementFromArray(doubles));
  }

  itemFromSegment(segmentId: number, allowDuplicates = false) {
    return this.chooseItem(this.manager.data.getAllItemsInSegment(segmentId), allowDuplicates);
  }

  itemFromSection(segmentId: number, sectionId: number, allowDuplicates = false) {
    return this.chooseItem(this.manager.data.getAllItemsInSection(segmentId, sectionId), allowDuplicates);
  }

  /** Exactly this card, locked or not. */
  item(segmentId: number, sectionId: number, itemId: number) {
    return this.collect(this.manager.data.getItem(segmentId, sectionId, itemId));
  }

  chooseItem(items: CollectionItem[], allowDuplicates = false) {
    return this.collect(this.getRandomElementFromArray(this.getFilteredItems(items, allowDuplicates)));
  }

  getFilteredItems(items: CollectionItem[], allowDuplicates: boolean) {
    return items.filter(item => item.canCollect() && (allowDuplicates || !item.isCollected()));
  }

  getRandomElementFromArray<Element>(list: Element[]): Element | undefined {
    return list[Math.floor(this.manager.random() * list.length)];
  }

  collect(item: CollectionItem | undefined) {
    item?.collect();
    return item;
  }
}
