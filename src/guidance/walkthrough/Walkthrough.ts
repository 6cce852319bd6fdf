import Phaser from 'phaser';
import type { WalkthroughRecord, WalkthroughStepConfig } from './WalkthroughConfigs';
import { type Status, statusEnum, WalkthroughEvents } from './WalkthroughEvents';
import type { WalkthroughManager } from './WalkthroughManager';
import { WalkthroughStep } from './WalkthroughStep';

const EVENTS = [
  WalkthroughEvents.WALKTHROUGH_CREATED,
  WalkthroughEvents.WALKTHROUGH_STARTED,
  WalkthroughEvents.WALKTHROUGH_FINISHED,
] as const;

/** A short lesson laid over a screen, step after step. */
export class Walkthrough extends Phaser.GameObjects.Container {
  static readonly statusEnum = statusEnum;

  readonly id: number;
  private status: Status = statusEnum.INACTIVE;
  private readonly steps: WalkthroughStepConfig[];
  private stepsShown = 0;
  private finishCallback?: () => void;

  constructor(
    scene: Phaser.Scene,
    { id, name, steps }: WalkthroughRecord,
    readonly emitter: WalkthroughManager,
  ) {
    super(scene);
    this.id = id;
    this.name = name;
    this.steps = [...steps];
    scene.add.existing(this);
    this.changeStatus(statusEnum.INACTIVE);
  }

  isInactive() {
    return this.status === statusEnum.INACTIVE;
  }

  isActive() {
    return this.status === statusEnum.ACTIVE;
  }

  isFinished() {
    return this.status === statusEnum.FINISHED;
  }

  /** A screen may set it back to have the lesson come again, or call it finished. */
  changeStatus(status: Status) {
    if (!EVENTS[status]) throw new Error(`Provided status ${status} is invalid!`);
    this.status = status;
    this.emitter.emit(EVENTS[status], this.id);
  }

  /** Comes after those that are there. */
  addStep(config: WalkthroughStepConfig) {
    this.steps.push(config);
  }

  /** What to do once it is over. Nothing happens when its screen closes before. */
  onFinish(callback: () => void, context: unknown) {
    this.finishCallback = callback.bind(context);
  }

  start() {
    this.changeStatus(statusEnum.ACTIVE);
    this.startNextStep();
  }

  /** The running step calls it as its last act. */
  onStepFinished() {
    if (this.steps.length) this.startNextStep();
    else this.finish();
  }

  finish() {
    if (!this.scene) return;
    this.changeStatus(statusEnum.FINISHED);
    this.finishCallback?.();
    this.destroy();
  }

  /** Whoever leaves the screen in the middle has seen the lesson. */
  override destroy(fromScene?: boolean) {
    if (fromScene && this.isActive()) this.changeStatus(statusEnum.FINISHED);
    super.destroy(fromScene);
  }

  private startNextStep() {
    const config = this.steps.shift();
    if (!config) return;
    const step = new WalkthroughStep(this, this.stepsShown++, config);
    this.add(step);
    step.start();
  }
}
