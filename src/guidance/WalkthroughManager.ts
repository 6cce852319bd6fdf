import { EventEmitter } from 'eventemitter3';
import type { SavedWalkthrough } from '../core/save/defaultSave';
import type { PlayerData } from '../core/save/PlayerData';
import type { Game } from '../Game';

export interface WalkthroughManagerConfig {
  game: Game;
  saveCallback: PlayerData['saveWalkthrough'];
  saveContext: PlayerData;
  storageWalkthroughs: () => SavedWalkthrough[];
}

/** Guides new players step by step. There are no walkthroughs yet; it knows those that the save calls finished. */
export class WalkthroughManager extends EventEmitter {
  /** The one that has the screen now. */
  readonly runningWalkthrough?: object;

  constructor(private readonly config: WalkthroughManagerConfig) {
    super();
  }

  isFinished(id: number) {
    return this.config.storageWalkthroughs().some(walkthrough => walkthrough.id === id && walkthrough.isDone);
  }
}
