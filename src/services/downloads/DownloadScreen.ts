import type { SyncState } from '../api/SyncStatus';

/** What the download screen shows and asks. A question is over when the player has answered it. */
export interface DownloadScreen {
  readonly isAlive: boolean;
  /** The player came for nothing new: whoever has all at hand needs no server. */
  readonly canDoWithout: boolean;
  /** On the bar; the value is a percentage. */
  showProgress(text: string, value?: number): void;
  apologise(message: string): Promise<void>;
  /** Good news, or none. */
  tell(message: string): Promise<void>;
  /** The server has closed the game for a while. */
  announceBreak(message: string): Promise<void>;
  choose(server: SyncState, local: SyncState): Promise<'server_data' | 'local_data'>;
  /** The player is signed out, and other devices may have shared the progress: sign in again, or play alone? */
  askAboutSigningIn(): Promise<'sync' | 'desync'>;
  /** Too many attempts have failed. The message helps to reach support. */
  showLockout(): Promise<void>;
  /** Nothing else can be done with this game. */
  demandUpgrade(): void;
}
