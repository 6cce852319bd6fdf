import type { Game } from '../Game';
import type { NotificationKind } from './NotificationKind';

/** Reminders that call the player back. No device gets them yet. */
export class NotificationManager {
  constructor(readonly game: Pick<Game, 'playerData'>) {}

  /** Fulfils when reminders may be shown. */
  async requestNotificationPermission(): Promise<void> {}

  /** Plans a reminder anew. */
  async setEnumNotification(_kind: NotificationKind): Promise<void> {}

  removeLocal(_kind: NotificationKind) {}
}
