import Phaser from 'phaser';
import { atlasPages } from '../engine/figures/atlasRegions';
import { joinPages } from '../engine/figures/joinPages';

/** What a skeleton's player needs besides the data (JSON cache) and the page picture "<key>.png". */
export interface SkeletonAtlas {
  preMultipliedAlpha: boolean;
  data: string;
  prefix: string;
}

/** Where the atlases of skeletons are kept, by the skeleton's key. */
export function skeletonAtlases(caches: Phaser.Cache.CacheManager): Phaser.Cache.BaseCache {
  return (caches.custom.skeletonAtlas as Phaser.Cache.BaseCache | undefined) ?? caches.addCustom('skeletonAtlas');
}

/** Queues a skeleton's data, its atlas and the page pictures that lie beside the atlas. */
export function queueSkeleton(
  loader: Phaser.Loader.LoaderPlugin,
  key: string,
  jsonURL: string,
  atlasURL: string,
  preMultipliedAlpha = true,
) {
  const atlases = skeletonAtlases(loader.cacheManager);
  loader.json(key, jsonURL);
  loader.image(`${key}.png`, atlasURL.replace(/[^/]*$/, `${key}.png`));
  loader.text(`${key}.atlas`, atlasURL);
  loader.once(`filecomplete-text-${key}.atlas`, (_key: string, _type: string, data: string) => {
    atlases.add(key, { preMultipliedAlpha, data, prefix: '' } satisfies SkeletonAtlas);
    const pages = atlasPages(data);
    if (pages.length < 2) return;
    const keys = pages.map(({ name }, i) => (i ? `${key}/${name}` : `${key}.png`));
    for (const [i, { name }] of pages.entries()) if (i) loader.image(keys[i]!, atlasURL.replace(/[^/]*$/, name));
    loader.once(Phaser.Loader.Events.POST_PROCESS, () => joinPages(loader.textureManager, keys, pages));
  });
}
