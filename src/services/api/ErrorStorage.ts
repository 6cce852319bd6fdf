import { isRecord } from '../../core/isRecord';
import { deviceStore, type KeyValueStore } from '../../core/save/deviceStore';

interface SentError {
  description: string;
  timestamp: number;
}

/** Remembers which errors the server has heard of lately. */
export class ErrorStorage {
  private readonly sent: Record<string, SentError>;

  constructor(
    private readonly key = 'errors',
    private readonly timeLimit = 1_800_000,
    private readonly store: KeyValueStore = deviceStore,
  ) {
    this.sent = this.read();
    this.deleteOld();
  }

  deleteOld() {
    for (const [text, { timestamp }] of Object.entries(this.sent))
      if (!(Date.now() - timestamp <= this.timeLimit)) delete this.sent[text];
    this.write();
  }

  checkSent(text: string) {
    return Object.hasOwn(this.sent, text) && Date.now() - this.sent[text]!.timestamp < this.timeLimit;
  }

  add(text: string) {
    this.sent[text] = { description: text, timestamp: Date.now() };
    this.write();
  }

  private read() {
    try {
      const stored: unknown = JSON.parse(this.store.getItem(this.key) ?? '{}');
      const entries = isRecord(stored) ? Object.entries(stored).filter(([, entry]) => isRecord(entry)) : [];
      return Object.fromEntries(entries) as Record<string, SentError>;
    } catch {
      return {};
    }
  }

  private write() {
    try {
      this.store.setItem(this.key, JSON.stringify(this.sent));
    } catch {
      console.warn('No room to remember reported errors.');
    }
  }
}
