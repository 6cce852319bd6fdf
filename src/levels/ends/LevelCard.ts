import type { CollectionItem } from '../../collections/CollectionItem';
import { CollectionLoader } from '../../collections/CollectionLoader';
import { PopUpConfirm } from '../../ui/popups/PopUpConfirm';
import { isConfirmed } from '../../ui/popups/popupEnds';
import { CardReveal } from './CardReveal';
import type { EndScene } from './EndScene';
import { bringsCard, chooseCardLevel } from './rewardRules';

/** The picture card that some levels hide. */
export class LevelCard {
  /** There was one to be seen. */
  wasShown = false;
  private card?: CollectionItem;

  constructor(
    private readonly end: EndScene,
    private readonly chapterLevels: number,
  ) {}

  private get won() {
    const { level, chapter = 0, globalLevel } = this.end;
    return { level, chapter, levels: this.chapterLevels, globalLevel };
  }

  chooseCollectionLevel() {
    const { globalPlayerData, hub } = this.end;
    chooseCardLevel(globalPlayerData.collectionData, this.won, hub.constant);
  }

  /** It goes into the album with the win, long before it is shown. */
  takeCollectionCard() {
    const { won, end } = this;
    const { collectionData } = end.globalPlayerData;
    if (!bringsCard(collectionData, won, end.hub.constant)) return;
    collectionData.wasCollectedForChapter = won.chapter;
    this.card = end.hub.collection.collect.random();
  }

  async showCollectionCard() {
    const { end, card } = this;
    if (!card) return;
    await end.waitForFlyingResources();
    const loader = new CollectionLoader(end.scene);
    await end.withoutCounters(this.reveal(card, loader));
    loader.unloadItemImages(card);
    loader.destroy();
  }

  private async reveal(card: CollectionItem, loader: CollectionLoader) {
    const { end } = this;
    this.wasShown = await loader.loadItemImages(card).then(
      () => true,
      () => false,
    );
    if (!this.wasShown) {
      console.error(end.TAG, 'a card without its picture went into the album', card.key);
      return;
    }
    await new CardReveal(end, card).show();
    await this.explainCollections();
    end.note(end.hub.localization.collections.cardFoundNote);
  }

  /** With the very first card. */
  private async explainCollections() {
    const { globalPlayerData, hub, gui: scene, corners } = this.end;
    const { collectionData } = globalPlayerData;
    if (collectionData.wasShownEndOfSceneWalkthrough) return;
    collectionData.wasShownEndOfSceneWalkthrough = true;
    const { whereToFind: messageText, open: yesLabel } = hub.localization.collections;
    const look = { hasOneOption: true, hasCharacter: false, confirmButtonCustomWidth: 400 };
    const popup = new PopUpConfirm({ scene, messageText, yesLabel, ...look });
    if (await isConfirmed(popup)) await corners.openCollections();
  }
}
