/** Which picture was loaded for which card or set: their keys, and those of the pictures. */
export class LoadedAssetMap {
  private readonly pictures = new Map<string, string>();

  add(key: string, texture: string) {
    this.pictures.set(key, texture);
  }

  remove(key: string) {
    this.pictures.delete(key);
  }

  exists(key: string) {
    return this.pictures.get(key);
  }
}

/** The collections' pictures that are in memory, whichever screen loaded them. */
export class CollectionCache {
  readonly loaded_section_icons = new LoadedAssetMap();
  readonly loaded_item_icons = new LoadedAssetMap();
  readonly loaded_item_images = new LoadedAssetMap();
}
