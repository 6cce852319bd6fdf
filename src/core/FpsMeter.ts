import type { BaseScene } from './BaseScene';
import type { GlobalSave } from './save/defaultSave';

const UPDATE = 'update'; // the engine's names
const DESTROY = 'destroy';

/** Measures how smoothly a scene runs, and keeps the average in the save when the scene ends. */
export class FpsMeter {
  average = 0;
  seconds = 0;
  private frames: number | undefined;
  private scene: BaseScene | undefined;

  constructor(
    scene: BaseScene,
    private readonly performanceProperty: keyof GlobalSave['performance'],
  ) {
    this.scene = scene;
    if (!scene.game.trackFps) {
      this.onDestroy();
      return;
    }
    scene.events.on(UPDATE, this.onUpdate, this);
    scene.events.once(DESTROY, this.onDestroy, this);
  }

  /** Takes in the frames of one more second. */
  calculateAverage(frames: number) {
    this.average = Math.round((this.average * this.seconds + frames) / (this.seconds + 1));
  }

  onUpdate() {
    const frames = this.scene?.game.loop.framesThisSecond ?? 0;
    if (this.frames !== undefined && frames < this.frames) {
      this.calculateAverage(this.frames);
      this.seconds += 1;
    }
    this.frames = frames;
  }

  onDestroy() {
    if (!this.scene) return;
    const { playerData } = this.scene.game;
    console.log(this.performanceProperty, this.average, 'average fps');
    playerData.getGlobal().performance[this.performanceProperty] = this.average;
    playerData.save();
    this.scene.events.off(UPDATE, this.onUpdate, this);
    this.scene = undefined;
  }
}
