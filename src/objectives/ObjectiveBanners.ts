import Phaser from 'phaser';
import { SoundEffects } from '../core/sound/SoundEffects';
import type { GuiScene } from '../hud/GuiScene';
import { GlobalEvents } from '../ui/GlobalEvents';
import type { Objective } from './Objective';
import { ObjectiveCompletedBanner } from './ObjectiveCompletedBanner';
import { ObjectiveEvent } from './ObjectiveEvent';
import { titleOf } from './titleOf';

/** Tells of goals at the moment they are reached, one banner after the other, on the display of a level or the garden. */
export class ObjectiveBanners {
  notificationIsRunning = false;
  private waiting: Objective[] = [];
  private readonly restingY: number;
  private slide?: Phaser.Tweens.Tween;

  /** The widget below makes room while a banner is there. */
  constructor(
    private readonly gui: GuiScene,
    private readonly below?: Phaser.GameObjects.Container,
  ) {
    this.restingY = below?.y ?? 0;
    for (const list of this.lists) list.on(ObjectiveEvent.OBJECTIVE_COMPLETED, this.onObjectiveCompleted, this);
    gui.events.once(Phaser.Scenes.Events.DESTROY, this.destroy, this);
  }

  private get lists() {
    const { daily, achievements } = this.gui.game.tasks;
    return [daily, achievements];
  }

  onObjectiveCompleted(objective: Objective) {
    if (this.gui.in_objectives_layout) return;
    this.waiting.push(objective);
    this.gui.showObjectivesExclamationMark();
    if (!this.notificationIsRunning) void this.showAll();
  }

  private async showAll(): Promise<void> {
    const { gui } = this;
    this.notificationIsRunning = true;
    while (this.waiting.length && gui.sys.isActive() && !gui.in_objectives_layout) await this.showNext();
    this.waiting = [];
    await this.makeRoom(0);
    if (this.waiting.length) return this.showAll(); // reached meanwhile
    this.notificationIsRunning = false;
    gui.emitter.emit(GlobalEvents.NOTIFICATION_SHOWING_ENDED);
  }

  private async showNext() {
    const { gui } = this;
    await gui.comboBar?.untilCelebrated(); // the banner would hide it
    if (gui.in_objectives_layout) return;
    const objective = this.waiting.shift()!;
    SoundEffects.taskDone(gui);
    const banner = new ObjectiveCompletedBanner(gui, titleOf(objective, gui), objective.iconKey);
    void this.makeRoom(banner.bg.innerHeight);
    await new Promise(resolve => banner.once(Phaser.GameObjects.Events.DESTROY, resolve));
    if (banner.wasTapped) this.waiting = []; // the screen that opens now tells of them all
  }

  private makeRoom(height: number): Promise<void> {
    const { gui, below, restingY } = this;
    this.slide?.stop();
    if (!below?.scene) return Promise.resolve();
    return new Promise(resolve => {
      const ends = { onComplete: () => resolve(), onStop: () => resolve() };
      const slide = { targets: below, y: restingY + height, duration: 500, ease: 'Back.easeOut' };
      this.slide = gui.tweens.add({ ...slide, ...ends });
    });
  }

  destroy() {
    for (const list of this.lists) list.off(ObjectiveEvent.OBJECTIVE_COMPLETED, this.onObjectiveCompleted, this);
  }
}
