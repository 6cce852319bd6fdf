import { EventEmitter } from 'eventemitter3';
import type { SavedWalkthrough } from '../../core/save/defaultSave';
import type { PlayerData } from '../../core/save/PlayerData';
import { Walkthrough } from './Walkthrough';
import type { WalkthroughRecord } from './WalkthroughConfigs';
import { WalkthroughEvents } from './WalkthroughEvents';

type Lesson = WalkthroughRecord & { scene: Phaser.Scene };

export interface WalkthroughManagerConfig {
  saveCallback: PlayerData['saveWalkthrough'];
  saveContext: PlayerData;
  storageWalkthroughs: () => SavedWalkthrough[];
  /** Made ready at once. */
  list?: Lesson[];
}

/** Guides new players step by step, and remembers which lessons they had. */
export class WalkthroughManager extends EventEmitter {
  /** All of this run, the oldest first. */
  readonly walkthroughs: Walkthrough[] = [];

  constructor(private readonly config: WalkthroughManagerConfig) {
    super();
    this.on(WalkthroughEvents.WALKTHROUGH_FINISHED, this.onFinished, this);
    this.addWalkthroughs(config.list ?? []);
  }

  /** One has the screen now. */
  get runningWalkthrough(): boolean {
    return this.walkthroughs.some(walkthrough => walkthrough.scene && walkthrough.isActive());
  }

  /** Makes it ready in its scene; it shows with `startWalkthrough`. */
  addWalkthrough(config: Lesson): Walkthrough {
    const { id, name, scene } = config;
    const walkthrough = new Walkthrough(scene, config, this);
    this.walkthroughs.push(walkthrough);
    if (!this.stored(id)) this.saveWalkthrough(name, id, false);
    return walkthrough;
  }

  addWalkthroughs(list: Lesson[]) {
    for (const config of list) this.addWalkthrough(config);
  }

  startWalkthrough(id: number) {
    const next = this.walkthroughs.find(walkthrough => walkthrough.id === id && walkthrough.scene);
    if (!next) throw missing(id);
    next.start();
  }

  getWalkthrough(id: number): Walkthrough | undefined {
    return this.walkthroughs.find(walkthrough => walkthrough.id === id);
  }

  hasWalkthrough(id: number): boolean {
    return this.getWalkthrough(id) !== undefined;
  }

  /** The oldest of that id leaves the list. */
  deleteWalkthrough(id: number) {
    const index = this.walkthroughs.findIndex(walkthrough => walkthrough.id === id);
    if (index < 0) throw missing(id);
    this.walkthroughs.splice(index, 1);
  }

  /** Nothing when nobody ever heard of it. */
  isFinished(id: number): boolean | undefined {
    const wasFinished = this.walkthroughs.some(walkthrough => walkthrough.id === id && walkthrough.isFinished());
    return wasFinished || this.stored(id)?.isDone;
  }

  private onFinished(id: number) {
    const finished = this.getWalkthrough(id);
    if (finished) this.saveWalkthrough(finished.name, id, true);
  }

  private stored(id: number) {
    return this.config.storageWalkthroughs().find(walkthrough => walkthrough.id === id);
  }

  saveWalkthrough(name: string, id: number, isDone: boolean) {
    this.config.saveCallback.call(this.config.saveContext, name, id, isDone);
  }
}

const missing = (id: number) => new Error(`Walkthrough with id: ${id} doesn't exist`);
