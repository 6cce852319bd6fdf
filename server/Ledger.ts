import { setTimeout } from 'node:timers/promises';
import type { Transaction } from 'kysely';
import type { Database, Tables } from './database';

/** A change may be tried several times, and refuses before it writes anything that counts. */
export type Change<Result> = (db: Transaction<Tables>) => Promise<Result>;

/** How databases say that somebody was quicker: another change, one that waits for this one, the same key twice. */
const OVERTAKEN = ['40001', '40P01', '23505'];
/** A game waits a little longer for its answer. */
const PATIENCE = 4000;

export class Overtaken extends Error {
  readonly code = '40001';
}

/** Writes down changes, each as a whole or not at all, and answers when it is on disk. Many are under way at once. */
export class Ledger {
  constructor(protected readonly database: Database) {}

  async change<Result>(change: Change<Result>): Promise<Result> {
    const end = Date.now() + PATIENCE;
    for (;;) {
      try {
        return await this.database.transaction().execute(change);
      } catch (error) {
        const isOvertaken = OVERTAKEN.includes((error as { code?: string }).code ?? '');
        if (!isOvertaken || Date.now() > end) throw error;
      }
      await setTimeout(Math.random() * 20); // two that have met don't meet again
    }
  }
}
