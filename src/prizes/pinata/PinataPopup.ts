import Phaser from 'phaser';
import { unitOf } from '../../core/hubOf';
import type { Reward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from '../../engine/animate';
import type { GuiScene } from '../../hud/GuiScene';
import { liftCounter } from '../../hud/liftCounter';
import { addValleyBackdrop } from '../../ui/addValleyBackdrop';
import { Button } from '../../ui/buttons/Button';
import type { ButtonColor } from '../../ui/buttons/ButtonColor';
import { findPicture } from '../../ui/findPicture';
import { ScalingContainer } from '../../ui/layout/ScalingContainer';
import { untilGone } from '../../ui/popups/popupEnds';
import { signboard } from '../../ui/texts/signboard';
import { moveOn } from './moveOn';
import { PinataReward } from './PinataReward';

export interface PinataPopupConfig {
  /** The heads-up display on which it's drawn. */
  scene: GuiScene;
  shouldCreateBackground?: boolean;
  /** Of the valley's atlas; the quiet valley when left out. */
  popupBackgroundTexture?: string;
  /** Asks first whether the player wants to break it now. */
  isInclusive?: boolean;
  rewards?: Reward[];
}

const MIDDLE = { x: 960, y: 540 };
const FILLING = 200;

/** The pinata comes down, breaks, and pays what was in it. */
export class PinataPopup extends ScalingContainer {
  static readonly DESTROY = 'destroy';
  /** It has broken, and the reward is there. */
  static readonly HIT = 'hit';
  static readonly REWARD_CLAIMED = 'reward-claimed';
  /** The player keeps it for another time. */
  static readonly LATER = 'later';

  declare scene: GuiScene;
  readonly pinataEvents = new Phaser.Events.EventEmitter();
  private readonly rewards: Reward[];
  private lowerCounter = () => {};
  private pinata!: Phaser.GameObjects.Container;
  private halves: Phaser.GameObjects.Image[] = [];
  /** To keep it for later, or to break it now. */
  readonly buttons: Button[] = [];

  constructor(private readonly config: PinataPopupConfig) {
    super(config.scene);
    this.rewards = config.rewards ?? [{ type: 'hints', value: 1, texture: 'hint-shop-item-icon' }];
    this.scene.game.hold('layer', this);
    void this.play();
  }

  private async play() {
    const { scene, config } = this;
    if (config.isInclusive) SoundEffects.pinataOpenAsk(scene);
    else SoundEffects.pinataOpensFull(scene);
    if (config.shouldCreateBackground) await this.createBackground();
    void this.popIn(this.image('popup_rays', MIDDLE.x, MIDDLE.y), 0, 2, 0.5);
    await this.popIn(this.image('surprise_curved', MIDDLE.x, 240));
    await this.growPinata();
    if (config.isInclusive && !(await this.ask())) {
      await this.leave(PinataPopup.LATER);
      return;
    }
    this.hit();
  }

  private async createBackground() {
    const { scene } = this;
    const { width, height } = scene.scale;
    const valley = addValleyBackdrop(scene, this.config.popupBackgroundTexture).setInteractive(); // no tap reaches what lies below
    const shade = scene.add.image(0, 0, ...findPicture(scene, 'transp')).setDisplaySize(width, height);
    for (const picture of [valley, shade]) {
      picture.setScale(picture.scaleX / this.scale, picture.scaleY / this.scale).setPosition(MIDDLE.x, MIDDLE.y);
      this.add(picture.setAlpha(0));
    }
    void this.tween(shade, { alpha: 0.75, duration: 400 });
    await this.tween(valley, { alpha: 1, duration: 400 });
  }

  private async growPinata() {
    const { scene } = this;
    this.halves = (['pinata_left', 'pinata_right'] as const).map((key, i) => {
      return scene.add.image(0, 30, ...findPicture(scene, key)).setOrigin(i ? 0.17 : 0.83, 0.5);
    });
    this.pinata = scene.add.container(MIDDLE.x, 520, this.halves);
    this.add(this.pinata.setScale(0), this.length - 1); // behind the headline
    await this.tween(this.pinata, { scale: 1, duration: 750, ease: 'Cubic.easeOut' });
  }

  /** Whether the player wants to break it now. */
  private async ask(): Promise<boolean> {
    const { scene, pinata } = this;
    const { later, hitIt } = scene.game.localization.mainMenu.pinata;
    const isHit = await new Promise<boolean>(resolve => {
      const offer = (x: number, label: string, color: ButtonColor, answer: boolean) =>
        this.buttons.push(new Button({ scene, x, y: 400, label, color, buttonCallback: () => resolve(answer) }));
      offer(-200, later, Button.Color.BLUE, false);
      offer(200, hitIt, Button.Color.GREEN, true);
      pinata.add(this.buttons);
      for (const button of this.buttons) void this.popIn(button);
    });
    for (const button of this.buttons) button.destroy();
    return isHit;
  }

  private hit() {
    const { scene, config } = this;
    const global = scene.game.playerData.getGlobal();
    moveOn(global.pinataUnlockConfiguration, global.global_level);
    this.break();
    const reward = new PinataReward(scene, this.rewards); // it saves both
    this.lowerCounter = liftCounter(scene.coins, this);
    if (scene.coins) void scene.showElement(scene.coins);
    void untilGone(reward).then(() => this.leave(PinataPopup.REWARD_CLAIMED));
    this.pinataEvents.emit(PinataPopup.HIT);
    if (config.isInclusive) SoundEffects.pinataOpenAnswer(scene);
  }

  private break() {
    const { scene, halves } = this;
    const { width, height } = scene.scale;
    SoundEffects.pinataOpens(scene);
    scene.add.pinataExplosion(width / 2, height / 2, FILLING).setScale(unitOf(scene));
    for (const [half, side] of [[halves[0], -1] as const, [halves[1], 1] as const])
      void this.tween(half!, { angle: 10 * side, x: 220 * side, duration: 1500, ease: 'Expo.easeOut' });
  }

  /** The lifted counter stays: the display is coming back around it. */
  private async leave(event: string) {
    const parts = this.list.filter(part => part !== this.scene.coins);
    await this.tween(parts, { alpha: 0, duration: 300 });
    this.pinataEvents.emit(event);
    this.destroy();
  }

  override destroy(fromScene?: boolean) {
    const { scene } = this;
    if (!scene) return;
    this.lowerCounter();
    super.destroy(fromScene);
    this.pinataEvents.emit(PinataPopup.DESTROY);
  }

  private image(key: string, x: number, y: number) {
    const image = this.scene.add.image(x, y, ...signboard(this.scene, key));
    this.add(image);
    return image;
  }

  private popIn(element: Phaser.GameObjects.Image | Button, from = 2, scale = 1, alpha = 1): Promise<void> {
    element.setScale(from).setAlpha(0);
    return this.tween(element, { scale, alpha, duration: 400, ease: 'Expo.easeOut' });
  }

  private tween(targets: object, change: Omit<Phaser.Types.Tweens.TweenBuilderConfig, 'targets'>): Promise<void> {
    return animate(this.scene, { targets, ...change });
  }
}
