/*
 * Queues lists of cards and pictures, starts the loading, and records which card or set has which
 * picture in memory. Lists go through the JSON cache: they are queued and loaded first, then
 * addSegments hands them to the collection and empties their places in the cache. Pictures are
 * tracked in the collection's shared cache under the key of their card or set, so a request skips
 * what is noted there. Unloading reads the same notes to find the textures, and works down from
 * segments to sets to cards.
 */
import Phaser from 'phaser';
import { AbstractLoader } from '../content/AbstractLoader';
import type { CustomLoader } from '../content/CustomLoader';
import type { LoadedAssetMap } from './CollectionCache';
import type { CollectionItem } from './CollectionItem';
import type { CollectionManager } from './CollectionManager';
import type { CollectionSection } from './CollectionSection';
import type { CollectionSegment } from './CollectionSegment';

/** A card or a set. */
type Owned = CollectionItem | CollectionSection;
/**
 * Both are optional because a card may be defined without an icon.
 */
interface CollectionPicture {
  key?: string;
  path?: string;
}

const imageOf = ({ static: { imageKey, imagePath } }: CollectionItem) => ({ key: imageKey, path: imagePath });
const iconOf = ({ static: { iconKey, iconPath } }: Owned) => ({ key: iconKey, path: iconPath });

const dataKey = (segment: number) => `segment${segment}_data`;
const dataPath = (segment: number) => `segment${segment}/data.json`;

/** Brings the lists of cards and their pictures: those of the app, and those that were downloaded. */
export class CollectionLoader extends AbstractLoader {
  private readonly collection: CollectionManager;

  constructor(scene: Phaser.Scene, dynamicLoader?: Phaser.Loader.LoaderPlugin, customLoader?: CustomLoader) {
    super(scene, dynamicLoader, customLoader);
    this.TAG = '[COLLECTION LOADER]';
    // Read once here, so the game must have its collection before a loader is made.
    this.collection = this.game.collection;
  }

  async loadDataJsons(start = true) {
    // Without a start the lists are queued only in instant mode; otherwise this call leaves the
    // queues untouched.
    if (!this.instant && !start) return;
    await this.loadApkSegmentsData(start);
    await this.loadLocalSegmentsData(start);
  }

  async loadApkSegmentsData(start = true) {
    const segments = this.queueLists(this.packaged);
    // With no list missing there is nothing to wait for, and the loader isn't started.
    if (segments.length && (start || this.instant)) await this.startDynamicLoader();
  }

  async loadLocalSegmentsData(start = true) {
    const segments = this.queueLists(this.collection.local.getAll().map(({ id }) => id));
    if (segments.length && (start || this.instant)) await this.startCustomLoader();
  }

  private get packaged() {
    return this.game.constant.collection_segments_in_apk;
  }

  private queueLists(segments: readonly number[]) {
    // Looks in the JSON cache, which addSegments empties again. A list asked for after that is
    // queued anew: segment 2 as "segment2_data" from "segment2/data.json".
    const missing = segments.filter(segment => !this.game.cache.json.exists(dataKey(segment)));
    for (const segment of missing) this.queue('collection', segment, 'json', dataKey(segment), dataPath(segment));
    return missing;
  }

  /** Tells the collection of all cards whose lists were loaded, the app's own first. */
  addSegments() {
    const { json } = this.game.cache;
    const downloaded = this.collection.local.getAll().map(({ id }) => id);
    // The set drops repeats while keeping the order: with 1 in the app and 1 and 2 downloaded, it
    // goes through 1, then 2.
    for (const segment of new Set([...this.packaged, ...downloaded])) {
      // A list that didn't arrive gives undefined here, which the manager's addSegment accepts.
      this.collection.addSegment(json.get(dataKey(segment)));
      // The cache's entry is dropped once the collection has been given the list.
      json.remove(dataKey(segment));
    }
  }

  // ---- pictures ----

  /** Brings the pictures of cards that aren't in memory yet. Rejects when one can't be had. */
  loadItemImages(items: CollectionItem | CollectionItem[]) {
    return this.loadPictures(items, imageOf, this.collection.cache.loaded_item_images);
  }

  loadItemIcons(items: CollectionItem | CollectionItem[]) {
    return this.loadPictures(items, iconOf, this.collection.cache.loaded_item_icons);
  }

  loadSectionIcons(sections: CollectionSection | CollectionSection[]) {
    return this.loadPictures(sections, iconOf, this.collection.cache.loaded_section_icons);
  }

  /**
   * Shared by images and icons: pictureOf picks the key and path, and loaded is the map in which
   * they are noted. What is missing is judged by the key of the card or set, not by that of the
   * picture.
   */
  private async loadPictures<Owner extends Owned>(
    owners: Owner | Owner[],
    pictureOf: (owner: Owner) => CollectionPicture,
    loaded: LoadedAssetMap,
  ) {
    const missing = [owners].flat().filter(({ key }) => !loaded.exists(key)) as Owner[];
    // Runs after loading and notes just the pictures whose texture exists. One that failed stays
    // unnoted, so the next request queues it again.
    const remember = () => {
      for (const owner of missing) {
        const { key } = pictureOf(owner);
        if (key && this.game.textures.exists(key)) loaded.add(owner.key, key);
      }
    };
    for (const owner of missing) this.queuePicture(owner, pictureOf(owner));
    if (!missing.length) return;
    // In instant mode the notes are made even if loading fails, so that the pictures which did
    // arrive can be unloaded later; the failure still reaches the caller. Otherwise the returned
    // promise is fulfilled before the pictures are there, and the notes wait for the dynamic
    // loader's next completion.
    if (this.instant) await this.startBoth().finally(remember);
    else this.dynamicLoader.once(Phaser.Loader.Events.COMPLETE, remember);
  }

  private queuePicture({ segmentId }: Owned, { key, path }: CollectionPicture) {
    // Without both a key and a path nothing is queued, and remember finds no texture to note.
    if (key && path) this.queue('collection', segmentId, 'image', key, path);
  }

  unloadItemImages(items: CollectionItem | CollectionItem[]) {
    this.unload(items, this.collection.cache.loaded_item_images);
  }

  unloadItemIcons(items: CollectionItem | CollectionItem[]) {
    this.unload(items, this.collection.cache.loaded_item_icons);
  }

  unloadSectionIcons(sections: CollectionSection | CollectionSection[]) {
    this.unload(sections, this.collection.cache.loaded_section_icons);
  }

  /**
   * Removes a texture only if it is noted in the given map, then clears the note so that a later
   * request loads the picture again. Calling it for something that isn't loaded does no harm.
   */
  private unload(owners: Owned | Owned[], loaded: LoadedAssetMap) {
    for (const { key } of [owners].flat()) {
      const picture = loaded.exists(key);
      if (picture) this.game.textures.remove(picture);
      loaded.remove(key);
    }
  }

  unloadItems(items: CollectionItem[]) {
    this.unloadItemImages(items);
    this.unloadItemIcons(items);
  }

  /**
   * The flag concerns the icons of the sets alone; images and icons of their cards go either way.
   */
  unloadSections(sections: CollectionSection[], keepIcons = true) {
    if (!keepIcons) this.unloadSectionIcons(sections);
    this.unloadItems(sections.flatMap(({ items }) => items));
  }

  unloadSegments(segments: CollectionSegment[], keepIcons = true) {
    this.unloadSections(
      segments.flatMap(({ sections }) => sections),
      keepIcons,
    );
  }

  /** False when there is no such card. */
  unloadItem(segmentId: number, sectionId: number, itemId: number): boolean {
    const item = this.collection.data.getItem(segmentId, sectionId, itemId);
    if (item) this.unloadItems([item]);
    return Boolean(item);
  }

  /**
   * The result tells whether the set was found, not whether a picture was removed.
   */
  unloadSection(segmentId: number, sectionId: number, keepIcon = true): boolean {
    const section = this.collection.data.getSection(segmentId, sectionId);
    if (section) this.unloadSections([section], keepIcon);
    return Boolean(section);
  }

  unloadSegment(segmentId: number, keepIcons = true): boolean {
    const segment = this.collection.data.getSegment(segmentId);
    if (segment) this.unloadSegments([segment], keepIcons);
    return Boolean(segment);
  }
}
