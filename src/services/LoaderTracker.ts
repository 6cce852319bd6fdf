import type { Game } from '../Game';
import { now, Tracker } from './Tracker';

/** Times the loading screen, and within any screen what the engine and the device's own files take to load. */
export class LoaderTracker extends Tracker<'loader'> {
  private dynamicSince: number | undefined;
  private customSince: number | undefined;

  constructor(game: Pick<Game, 'playerData'>) {
    super(game, 'loader');
  }

  startDynamicLoadingSession() {
    this.dynamicSince ??= now();
  }

  endDynamicLoadingSession() {
    if (this.dynamicSince === undefined) return;
    this.count('numberOfDynamicLoadingSessions', 'averageDynamicLoadingSession', now() - this.dynamicSince);
    this.dynamicSince = undefined;
  }

  startCustomLoadingSession() {
    this.customSince ??= now();
  }

  endCustomLoadingSession() {
    if (this.customSince === undefined) return;
    this.count('numberOfCustomLoadingSessions', 'averageCustomLoadingSession', now() - this.customSince);
    this.customSince = undefined;
  }

  override endAllSessions() {
    super.endAllSessions();
    this.endDynamicLoadingSession();
    this.endCustomLoadingSession();
  }
}
