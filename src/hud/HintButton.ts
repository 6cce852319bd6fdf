import Phaser from 'phaser';
import { HiddenSceneEvents, type ItemLocation } from '../core/HiddenSceneEvents';
import { LIGHT } from '../engine/lightTint';
import { GLOW_MOTES } from '../engine/particleLooks';
import { wait } from '../engine/wait';
import type { HintConfig } from '../levels/HintUnlocker';
import { Button } from '../ui/buttons/Button';
import { findPicture } from '../ui/findPicture';
import { SpritesheetKey } from '../ui/SpritesheetKey';
import { TextStyles } from '../ui/texts/TextStyles';
import { VerdaText } from '../ui/texts/VerdaText';
import type { GuiScene } from './GuiScene';
import { HintParticleTrail } from './HintParticleTrail';

const { HINT_CLICKED, FLASHHINT_CLICKED, AUTOHINT_CLICKED, FINISH_HINT } = HiddenSceneEvents;
const CLICKED = { hint: HINT_CLICKED, flash_hint: FLASHHINT_CLICKED, auto_hint: AUTOHINT_CLICKED } as const;
const USUAL_COST = 200;
const RESTING = 0.4;
/** How long sparks take to gather for the next comet. */
const GATHERING = 3000;

const comeAndGo = (life: number) => Math.sin(Math.PI * life);

/**
 * Offers one kind of hint and shows how many are left, or what one more costs. The plain one sends a comet to its item;
 * of the others the level shows more than the button.
 */
export class HintButton extends Phaser.GameObjects.Container {
  declare scene: GuiScene;
  readonly hint_btn: Button;
  hint_in_progress = false;
  private readonly kind: keyof typeof CLICKED;
  private readonly cost: number;
  private readonly counter: Phaser.GameObjects.Container;
  private readonly countText: VerdaText;
  private readonly price: Phaser.GameObjects.Container;
  private readonly glimmer: Phaser.GameObjects.Particles.ParticleEmitter;
  private glimmerStart?: Phaser.Time.TimerEvent;
  private nap?: Phaser.Tweens.TweenChain;

  constructor(
    scene: GuiScene,
    private readonly config: HintConfig,
  ) {
    super(scene, config.x, config.y);
    this.kind = config.hint_type ?? 'hint';
    this.cost = config.cost || USUAL_COST;
    this.hint_btn = new Button({
      scene,
      x: this.isAuto ? 5 : 0,
      y: -5,
      texture: config.texture,
      isActive: !this.isAuto, // the level alone fires it
      buttonCallback: () => this.press(),
    });
    this.countText = new VerdaText(scene, -1, -4, '', TextStyles.SCENES.HIDDEN).setScale(0.7);
    this.counter = scene.add.container(54, -34, [this.picture('hint_counter_label'), this.countText]);
    this.price = this.createPrice();
    this.glimmer = this.createGlimmer();
    this.add([this.picture('hint_background'), this.hint_btn, this.glimmer, this.counter, this.price]);
    scene.add.existing(this);
    this.updateHintText();
    if (this.kind === 'hint') this.glimmerWithDisplay();
  }

  private get isAuto() {
    return this.kind === 'auto_hint';
  }

  private picture(frame: string) {
    return this.scene.add.image(0, 0, ...findPicture(this.scene, [SpritesheetKey.GUI, frame]));
  }

  /** Sparks that gather for the next comet. */
  private createGlimmer() {
    return this.scene.add.particles(0, -5, SpritesheetKey.PARTICLES, {
      frame: GLOW_MOTES,
      emitZone: { type: 'random', source: new Phaser.Geom.Circle(0, 0, 30) },
      frequency: 90,
      lifespan: { min: 1500, max: 2500 },
      speed: { min: 3, max: 7 },
      alpha: { start: 0, end: 0.5, ease: comeAndGo },
      scale: 0.35,
      tint: [0xffeebb, 0xffcc66, 0xffaa33],
      tintMode: LIGHT,
      emitting: false,
    });
  }

  /** While the display is hidden or a comet flies, no new sparks come. */
  private glimmerWithDisplay() {
    this.scene.emitter
      .on(HINT_CLICKED, () => this.startParticles())
      .on('hide_gui_elements', () => this.stopParticles())
      .on('show_gui_elements', () => this.startParticles())
      .on('hide_gui_single_element', this.stopElementParticles, this)
      .on('show_gui_single_element', this.startElementParticles, this);
    this.startParticles(0);
  }

  /** Of all that the display hides or shows, only the button itself counts. */
  startElementParticles(element: object) {
    if (element === this) this.startParticles();
  }

  stopElementParticles(element: object) {
    if (element === this) this.stopParticles();
  }

  /** After that time, if there is still a hint to be had. */
  startParticles(delay = GATHERING) {
    if (!this.scene) return; // the level goes on without its display
    this.stopParticles();
    this.glimmerStart = this.scene.time.delayedCall(delay, () => {
      this.glimmer.emitting = this.kind === 'hint' && this.hintCount > 0;
    });
  }

  stopParticles() {
    this.glimmerStart?.remove();
    this.glimmer.emitting = false;
  }

  private createPrice() {
    const { scene, cost } = this;
    const coin = scene.add.image(-33, -1.5, ...findPicture(scene, 'coin')).setScale(0.3);
    const text = new VerdaText(scene, 12, -3, `${cost}`, TextStyles.SCENES.HIDDEN).setScale(0.6);
    return scene.add.container(0, 54, [this.picture('hint_name_label'), coin, text]);
  }

  // ---- the stock ----

  get hintCount(): number {
    return this.scene.resourceManager.getResource(`${this.kind}s`)?.value ?? 0;
  }

  updateHintCount(change: number) {
    this.scene.resourceManager.updateResource(`${this.kind}s`, change);
  }

  updateHintText() {
    if (!this.scene) return;
    const hasCount = this.isAuto || this.hintCount > 0;
    this.countText.setText(`${this.hintCount}`);
    this.counter.setVisible(hasCount);
    this.price.setVisible(!hasCount);
    if (!this.hintCount) this.stopParticles();
  }

  // ---- a press ----

  private press() {
    if (this.hint_in_progress || !this.scene.game.isFree) return;
    if (this.hintCount > 0) this.emmitClick();
    else this.payForHint();
  }

  /** Spends one of the stock. */
  emmitClick() {
    this.updateHintCount(-1);
    this.scene.emitter.emit(CLICKED[this.kind]);
  }

  /** Buys one and spends it, if there are coins enough. */
  payForHint() {
    const { resourceManager } = this.scene;
    if ((resourceManager.getResource('coins')?.value ?? 0) < this.cost) return;
    resourceManager.updateResource('coins', -this.cost);
    this.updateHintCount(1);
    this.emmitClick();
  }

  // ---- the hint ----

  /** Without an item there is nothing to fly to. */
  async fireHint(id?: number, x = 0, y = 0): Promise<void> {
    this.hint_in_progress = true;
    if (this.kind === 'hint') await this.sendComet(x, y);
    else await wait(this.scene, 0);
    this.finishHint(id);
  }

  /** Tells the level that the hint has arrived. */
  finishHint(id?: number) {
    this.hint_in_progress = false;
    this.scene?.emitter.emit(FINISH_HINT, id, this.config.hint_type);
  }

  private sendComet(x: number, y: number) {
    const comet = new HintParticleTrail(this.scene, this.getWorldPoint(), { x, y });
    return this.scene.game.holdWhile('input', this, () => comet.fly());
  }

  fireAutoHint(targets: ItemLocation[]) {
    for (const { item_id, pos_X, pos_Y } of targets) void this.fireHint(item_id, pos_X, pos_Y);
  }

  /** Takes no taps for so long, and then pops back. */
  rest(duration: number, step: number) {
    const { hint_btn, scene } = this;
    hint_btn.isActive = false;
    this.startParticles(duration);
    this.nap?.stop();
    this.nap = scene.tweens.chain({
      targets: hint_btn,
      tweens: [
        { alpha: RESTING, scale: 1, duration: 300, ease: 'Back.easeOut' },
        { alpha: 1, scale: 1.1, delay: duration - 300, duration: step, ease: 'Back.easeOut' },
        { scale: 1, duration: step, ease: 'Back.easeOut' },
      ],
      onComplete: () => {
        hint_btn.isActive = true;
      },
    });
  }
}
