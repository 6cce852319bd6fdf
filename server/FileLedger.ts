import type { Transaction } from 'kysely';
import type { Tables } from './database';
import { type Change, Ledger } from './Ledger';
import { Refusal } from './Refusal';

interface Entry {
  change: Change<unknown>;
  resolve(result: unknown): void;
  reject(reason: unknown): void;
}

/** A file takes one change after the other: what waits shares the next trip to the disk. */
export class FileLedger extends Ledger {
  private readonly waiting: Entry[] = [];
  private isWriting = false;

  override change<Result>(change: Change<Result>) {
    return new Promise<Result>((resolve, reject) => {
      this.waiting.push({ change, resolve: resolve as Entry['resolve'], reject });
      if (!this.isWriting) void this.write();
    });
  }

  private async write() {
    this.isWriting = true;
    while (this.waiting.length) {
      await new Promise(setImmediate); // who has just come in goes along
      await this.writeTogether(this.waiting.splice(0));
    }
    this.isWriting = false;
  }

  private async writeTogether(entries: Entry[]): Promise<void> {
    try {
      const answers = await this.database.transaction().execute(db => changeAll(db, entries));
      for (const answer of answers) answer();
    } catch (error) {
      const isInUse = (error as { code?: string }).code === 'SQLITE_BUSY'; // by another program, for all the same
      if (isInUse || entries.length === 1) for (const { reject } of entries) reject(error);
      else for (const entry of entries) await this.writeTogether([entry]);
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
