import { setTimeout } from 'node:timers/promises';
import type { Transaction } from 'kysely';
import type { Database, Tables } from './database';
import { Refusal } from './Refusal';

/** A change may be tried several times, and refuses before it writes anything that counts. */
type Change<Result> = (db: Transaction<Tables>) => Promise<Result>;

interface Entry {
  change: Change<unknown>;
  /** Until then it may be tried again. */
  end: number;
  resolve(result: unknown): void;
  reject(reason: unknown): void;
}

/** After so many milliseconds nothing is tried again: games don't wait forever. */
const PATIENCE = 2500;
/** How PostgreSQL says that somebody was quicker: changed, waits for this one, holds on to it, the same key twice. */
const OVERTAKEN = ['40001', '40P01', '55P03', '23505'];

export class Overtaken extends Error {
  readonly code = '40001';
}

/** Writes down changes, each as a whole, and answers when it is on disk. What waits shares the next trip there. */
export class Ledger {
  private readonly waiting: Entry[] = [];
  private trips = 0;

  constructor(
    private readonly database: Database,
    /** A file takes one change after the other, a database for many servers works on several at once. */
    private readonly mostTrips: number,
  ) {}

  change<Result>(change: Change<Result>) {
    return new Promise<Result>((resolve, reject) => {
      this.waiting.push({ change, end: Date.now() + PATIENCE, resolve: resolve as Entry['resolve'], reject });
      if (this.trips < this.mostTrips) void this.write();
    });
  }

  private async write() {
    this.trips++;
    while (this.waiting.length) {
      await new Promise(setImmediate); // who has just come in goes along
      const share = Math.ceil(this.waiting.length / this.mostTrips);
      await this.writeTogether(this.waiting.splice(0, share));
    }
    this.trips--;
  }

  private async writeTogether(entries: Entry[]) {
    if (!entries.length) return;
    try {
      const answers = await this.database.transaction().execute(db => changeAll(db, entries));
      for (const answer of answers) answer();
    } catch (error) {
      const isSpoilt = entries.length > 1; // by one of them for all
      const isOvertaken = OVERTAKEN.includes((error as { code?: string }).code ?? '');
      await setTimeout(Math.random() * 20); // two that have met don't meet again
      await Promise.all(
        entries.map(entry => {
          const isWorthIt = (isSpoilt || isOvertaken) && Date.now() < entry.end;
          return isWorthIt ? this.writeTogether([entry]) : entry.reject(error);
        }),
      );
    }
  }
}

async function changeAll(db: Transaction<Tables>, entries: Entry[]) {
  const answers: (() => void)[] = [];
  for (const { change, resolve, reject } of entries) {
    try {
      const result = await change(db);
      answers.push(() => resolve(result));
    } catch (reason) {
      if (!(reason instanceof Refusal)) throw reason; // nothing of this transaction counts any more
      answers.push(() => reject(reason));
    }
  }
  return answers;
}
