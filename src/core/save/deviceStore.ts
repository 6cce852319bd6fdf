/** A synchronous key-value store, such as the browser's own. */
export type KeyValueStore = Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear' | 'length'>;

/** Keeps its items only as long as the page is open. */
export class MemoryStore implements KeyValueStore {
  private readonly items = new Map<string, string>();

  get length(): number {
    return this.items.size;
  }

  getItem(key: string): string | null {
    return this.items.get(key) ?? null;
  }

  setItem(key: string, text: string): void {
    this.items.set(key, text);
  }

  removeItem(key: string): void {
    this.items.delete(key);
  }

  clear(): void {
    this.items.clear();
  }
}

/** The store in which the save lives. */
export const deviceStore = openDeviceStore();

function openDeviceStore(): KeyValueStore {
  try {
    const store = window.localStorage; // throws where the browser blocks a site's data
    store.getItem(''); // there may be none, or a broken one; a full one still holds the save
    return store;
  } catch {
    return new MemoryStore();
  }
}
