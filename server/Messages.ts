import type { Database } from './database';
import type { Ledger } from './Ledger';

const KEPT = 1000;
const LONGEST = 16_384;

/** What games tell about errors: the newest ones, to be read by developers. */
export class Messages {
  constructor(
    private readonly database: Database,
    private readonly ledger: Ledger,
  ) {}

  add(kind: 'error' | 'report', device_uid: string, text: string) {
    const description = text.replaceAll('\0', '').slice(0, LONGEST); // PostgreSQL takes no NUL
    return this.ledger.change(async db => {
      await db.insertInto('messages').values({ kind, device_uid, description, time: Date.now() }).execute();
      const ofKind = db.selectFrom('messages').select('id').where('kind', '=', kind);
      const tooOld = await ofKind.orderBy('id', 'desc').offset(KEPT).limit(1).executeTakeFirst();
      if (tooOld) await db.deleteFrom('messages').where('kind', '=', kind).where('id', '<=', tooOld.id).execute();
    });
  }

  read(kind: 'error' | 'report') {
    return this.database.selectFrom('messages').selectAll().where('kind', '=', kind).orderBy('id', 'desc').execute();
  }
}
