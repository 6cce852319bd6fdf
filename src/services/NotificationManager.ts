import type { Game } from '../Game';

/** Reminders that call the player back; none are planned yet. */
export class NotificationManager {
  constructor(readonly game: Pick<Game, 'playerData'>) {}
}
