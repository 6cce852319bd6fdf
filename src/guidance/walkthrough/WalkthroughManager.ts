import { EventEmitter } from 'eventemitter3';
import type { SavedWalkthrough } from '../../core/save/defaultSave';
import type { PlayerData } from '../../core/save/PlayerData';
import { Walkthrough } from './Walkthrough';
import type { WalkthroughRecord } from './WalkthroughConfigs';
import { WalkthroughEvents } from './WalkthroughEvents';

export interface WalkthroughManagerConfig {
  saveCallback: PlayerData['saveWalkthrough'];
  saveContext: PlayerData;
  storageWalkthroughs: () => SavedWalkthrough[];
}

/** Guides new players step by step, and remembers which lessons they had. */
export class WalkthroughManager extends EventEmitter {
  /** All of this run, the oldest first. */
  private readonly walkthroughs: Walkthrough[] = [];

  constructor(private readonly config: WalkthroughManagerConfig) {
    super();
    this.on(WalkthroughEvents.WALKTHROUGH_FINISHED, this.onFinished, this);
  }

  /** One has the screen now. */
  get runningWalkthrough(): boolean {
    return this.walkthroughs.some(walkthrough => walkthrough.scene && walkthrough.isActive());
  }

  /** Makes it ready in its scene; it shows with `startWalkthrough`. */
  addWalkthrough(config: WalkthroughRecord & { scene: Phaser.Scene }): Walkthrough {
    const { id, name, scene } = config;
    const walkthrough = new Walkthrough(scene, config, this);
    this.walkthroughs.push(walkthrough);
    if (!this.stored(id)) this.save(name, id, false);
    return walkthrough;
  }

  startWalkthrough(id: number) {
    const next = this.walkthroughs.find(walkthrough => walkthrough.id === id && walkthrough.scene);
    if (!next) throw new Error(`Walkthrough with id: ${id} doesn't exist`);
    next.start();
  }

  /** Nothing when nobody ever heard of it. */
  isFinished(id: number): boolean | undefined {
    const wasFinished = this.walkthroughs.some(walkthrough => walkthrough.id === id && walkthrough.isFinished());
    return wasFinished || this.stored(id)?.isDone;
  }

  private onFinished(id: number) {
    const finished = this.walkthroughs.find(walkthrough => walkthrough.id === id);
    if (finished) this.save(finished.name, id, true);
  }

  private stored(id: number) {
    return this.config.storageWalkthroughs().find(walkthrough => walkthrough.id === id);
  }

  private save(name: string, id: number, isDone: boolean) {
    this.config.saveCallback.call(this.config.saveContext, name, id, isDone);
  }
}
