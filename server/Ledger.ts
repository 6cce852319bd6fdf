import type { Transaction } from 'kysely';
import type { Database, Tables } from './database';
import { Refusal } from './Refusal';

/** A change may be tried twice, and refuses before it writes anything. */
type Change<Result> = (db: Transaction<Tables>, time: number) => Promise<Result>;

interface Entry {
  change: Change<unknown>;
  resolve(result: unknown): void;
  reject(reason: unknown): void;
}

/**
 * Writes down all changes one after the other, also those of other servers, so that none meets another half done.
 * What waits shares the next trip to the disk, and each is answered when it has arrived there.
 */
export class Ledger {
  private readonly waiting: Entry[] = [];
  private isWriting = false;

  constructor(private readonly database: Database) {}

  change<Result>(change: Change<Result>) {
    return new Promise<Result>((resolve, reject) => {
      this.waiting.push({ change, resolve: resolve as Entry['resolve'], reject });
      if (!this.isWriting) void this.write();
    });
  }

  private async write() {
    this.isWriting = true;
    while (this.waiting.length) {
      await new Promise(setImmediate); // who has just come in goes along
      const entries = this.waiting.splice(0);
      const isWritten = await this.writeTogether(entries).catch(() => false);
      if (!isWritten) for (const entry of entries) await this.writeTogether([entry]).catch(entry.reject);
    }
    this.isWriting = false;
  }

  private async writeTogether(entries: Entry[]) {
    const answers = await this.database.transaction().execute(async db => {
      const start = await this.takeTurn(db, entries.length);
      const answers: (() => void)[] = [];
      for (const [index, { change, resolve, reject }] of entries.entries()) {
        try {
          const result = await change(db, start + index);
          answers.push(() => resolve(result));
        } catch (reason) {
          if (!(reason instanceof Refusal)) throw reason; // nothing of this transaction counts any more
          answers.push(() => reject(reason));
        }
      }
      return answers;
    });
    for (const answer of answers) answer();
    return true;
  }

  /** The row of the clock is what servers wait for. It gives each change a later time than the one before. */
  private async takeTurn(db: Transaction<Tables>, changes: number) {
    const { time } = await db
      .updateTable('clock')
      .set(clock => ({
        time: clock
          .case()
          .when('time', '<', Date.now())
          .then(Date.now() + changes)
          .else(clock('time', '+', changes))
          .end(),
      }))
      .returning('time')
      .executeTakeFirstOrThrow();
    return Number(time) - changes + 1;
  }
}
