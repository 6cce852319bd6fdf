import { isRecord } from '../isRecord';
import { deviceStore, type KeyValueStore } from './deviceStore';

/** One record of values, kept as JSON in one item of the device's store. */
export class StorageItem<Values extends object> {
  readonly storageName: string;
  private record: Partial<Values> = {};
  /** As this page last read or wrote it. */
  private text: string | null = null;

  constructor(
    name: string,
    suffix?: string,
    private readonly store: KeyValueStore = deviceStore,
  ) {
    this.storageName = this.formatName(`Qbun-${name}`) + (suffix ? `-${suffix}` : '');
    this.open();
  }

  formatName(text: string): string {
    return text.toLowerCase().replace(/[^a-z0-9]+/g, '-');
  }

  /** The live value: what is changed in it is stored with the next write. */
  get<Key extends keyof Values>(key: Key): Values[Key] | undefined {
    return this.record[key];
  }

  exists(key: keyof Values): boolean {
    return this.record[key] !== undefined && this.record[key] !== null;
  }

  /** Stores a value under a key that holds none; false when it holds one. */
  set<Key extends keyof Values>(key: Key, value: Values[Key]): boolean {
    if (this.exists(key)) return false;
    this.record[key] = value;
    this.write();
    return true;
  }

  /** Replaces the value of a key; false when it holds none. */
  update<Key extends keyof Values>(key: Key, value: Values[Key]): boolean {
    if (!this.exists(key)) return false;
    this.record[key] = value;
    this.write();
    return true;
  }

  delete(key: keyof Values): boolean {
    if (!this.exists(key)) return false;
    delete this.record[key];
    this.write();
    return true;
  }

  dispose(): void {
    this.store.removeItem(this.storageName);
    this.record = {};
  }

  /** Empties the device's whole store, other items too. */
  clearStorage(): void {
    this.store.clear();
  }

  /** Another page of the game has gone on with it since: this one has only old values. */
  isOvertaken(): boolean {
    const text = this.store.getItem(this.storageName);
    return text !== null && text !== this.text;
  }

  protected write(): void {
    if (this.isOvertaken()) console.warn(`"${this.storageName}" belongs to another page now.`);
    else this.put(this.storageName, JSON.stringify(this.record));
  }

  private open(): void {
    const text = this.store.getItem(this.storageName);
    this.text = text;
    const stored = text === null ? undefined : parse(text);
    if (isRecord(stored)) {
      this.record = stored as Partial<Values>;
      return;
    }
    if (text !== null) {
      console.error(`The stored item "${this.storageName}" is unreadable; starting afresh and keeping a copy of it.`);
      this.put(`${this.storageName}-unreadable`, text); // first: where there is no room for both, the new one counts
    }
    this.put(this.storageName, '{}');
  }

  private put(name: string, text: string): void {
    try {
      this.store.setItem(name, text);
      if (name === this.storageName) this.text = text;
    } catch (error) {
      console.error(`Unable to store "${name}":`, error);
    }
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
