import { Capacitor } from '@capacitor/core';
import type { BaseScene } from '../core/BaseScene';
import { fileAddress } from '../core/fileAddress';

declare global {
  interface Navigator {
    /** Not every browser tells. */
    connection?: { saveData?: boolean };
  }
}

const FLOWERS = './assets/dynamic/flower_packs/';
const FLOWER_LISTS = ['special_flowers', 'flower_pack_1', 'flower_pack_2'].map(pack => `${FLOWERS}${pack}/data.json`);

/** So many requests go to one server at a time; more would only wait in the browser. */
const AT_ONCE = 6;

/**
 * Has the browser fetch what stands between the title and the valley, so that it's at hand when the loaders ask. Nothing
 * new begins once the scene closes. Rejects when the connection is lost.
 */
export async function fetchAhead(scene: BaseScene): Promise<void> {
  if (Capacitor.isNativePlatform() || navigator.connection?.saveData) return;
  const time = scene.game.isNight ? 'night' : 'day';
  const lists = [`./assets/staticAssets_${time}Specific.json`, './assets/staticAssets.json', ...FLOWER_LISTS];
  const texts = await Promise.all(lists.map(async list => (await take(list)).text()));
  const files = texts.flatMap(filesIn);
  const goOn = async () => {
    while (files.length && scene.isAlive) await take(files.shift()!);
  };
  await Promise.all(Array.from({ length: AT_ONCE }, goOn));
}

/** An asset list names them as the page finds them, that of a flower pack by their place among the flowers. */
const filesIn = (list: string) =>
  Array.from(
    list.matchAll(/"(\.\/assets\/[^"]+)"|"([^"]+\/[^"]+_character_[^"]+)"/g),
    ([, asset, flower]) => asset ?? FLOWERS + flower,
  );

/** To its end, as browsers keep no half files. */
const take = async (file: string) => (await fetch(fileAddress(file), { priority: 'low' })).blob();
