import { deviceStore } from '../../core/save/deviceStore';

const KEY = 'browser-id';

/** A browser tells no id of its own: it gets a random one, kept beside the save, which may come from another device. */
export function getBrowserId(store = deviceStore) {
  const known = store.getItem(KEY);
  if (known) return known;
  const id = Array.from(crypto.getRandomValues(new Uint8Array(16)), byte => byte.toString(16).padStart(2, '0')).join(
    '',
  );
  try {
    store.setItem(KEY, id);
  } catch {
    console.warn('No room for the id of this browser.');
  }
  return id;
}
