import Phaser from 'phaser';
import { MusicPlaylist } from '../../content/MusicPlaylist';
import { SceneKey } from '../../core/SceneKey';
import type { PendingReward } from '../../core/save/defaultSave';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from '../../engine/animate';
import { isAlive } from '../../engine/isAlive';
import { unlessGone } from '../../engine/unlessGone';
import type { GuiScene } from '../../hud/GuiScene';
import { liftCounter } from '../../hud/liftCounter';
import { NotificationKind } from '../../services/NotificationKind';
import { addValleyBackdrop } from '../../ui/addValleyBackdrop';
import { Button } from '../../ui/buttons/Button';
import { offerReward } from '../../ui/popups/offerReward';
import { untilGone } from '../../ui/popups/popupEnds';
import { signboard } from '../../ui/texts/signboard';
import { Windmill } from './Windmill';
import { randomSegments, type WheelSegment } from './wheelRules';

interface SpinTheWheelConfig {
  scene: GuiScene;
  resources?: WheelSegment[];
}

const FADE = 1000;

/** The day's spin, over the valley: one turn of the wheel, its prize, and back into the windmill. */
export class SpinTheWheelLayer extends Phaser.GameObjects.Container {
  declare scene: GuiScene;
  readonly bg: Phaser.GameObjects.Image;
  readonly wheel: Windmill;
  readonly spin_btn: Button;
  readonly cancelButton: Button;
  hasStartedSpinning = false;
  /** What was won. */
  reward?: WheelSegment;
  private readonly resources: WheelSegment[];
  private readonly lowerCounter: () => void;
  private isClosing = false;

  constructor({ scene, resources }: SpinTheWheelConfig) {
    super(scene);
    scene.add.existing(this);
    this.resources = resources?.length ? resources : randomSegments(scene.game.resourceManager, 9);
    const { width, height } = scene.scale;
    this.bg = addValleyBackdrop(scene).setInteractive();
    this.wheel = new Windmill(scene, this.resources, height / 2 - 10);
    const [spinSign] = signboard(scene, 'wheel_spin_btn_circle');
    this.spin_btn = this.button(width / 2, height / 2, spinSign, 3.7, () => void this.spin());
    this.cancelButton = this.button(width / 1.05, height / 12, 'btn_cancel', 9, () => this.closeLayer());
    this.add([this.bg, this.wheel, this.spin_btn, this.cancelButton]);
    this.lowerCounter = liftCounter(scene.coins, this);
    void this.open();
  }

  /** Its height is that part of the screen's. */
  private button(x: number, y: number, texture: string, part: number, buttonCallback: () => void) {
    const { scene } = this;
    const button = new Button({ scene, x, y, texture, buttonCallback });
    return button.setScale(scene.scale.height / part / button.button_body.height).disable();
  }

  private async open() {
    const { scene, bg, wheel, spin_btn, cancelButton } = this;
    void scene.hideAllElements(false);
    scene.game.hold('layer', this);
    this.menu?.sys.pause();
    scene.game.timelineLogger.log('SpinWheel');
    void MusicPlaylist.minigame(scene);
    for (const part of [wheel, spin_btn]) this.comeOut(part);
    for (const part of this.parts) part.setAlpha(0);
    await this.fade(this.parts, 1);
    if (this.isClosing) return;
    this.menu?.sys.setVisible(false); // the picture covers it
    spin_btn.enable();
    cancelButton.enable();
    bg.on(Phaser.Input.Events.POINTER_DOWN, this.spin, this);
  }

  private comeOut(part: Windmill | Button) {
    const { x, y, scale } = part;
    part.setPosition(this.windmillPlace.x, this.windmillPlace.y).setScale(0.2);
    this.scene.tweens.add({ targets: part, x, y, scale, duration: FADE });
  }

  /** Turns the wheel, once. The prize is the player's from then on, whatever ends the turn. */
  async spin(): Promise<void> {
    if (this.hasStartedSpinning || this.isClosing) return;
    this.hasStartedSpinning = true;
    const { scene, wheel, resources } = this;
    for (const button of [this.spin_btn, this.cancelButton]) button.disable();
    void this.fade([this.spin_btn, this.cancelButton], 0);
    const index = Math.floor(Math.random() * resources.length);
    const promise = this.keepPrize(resources[index]!);
    await wheel.spinTo(index, frames => SoundEffects.wheelClick(scene, frames));
    await wheel.celebrate(index);
    if (!this.isClosing) this.dispatchReward(resources[index]!, promise);
  }

  private keepPrize({ type, value, texture }: WheelSegment): PendingReward {
    const { playerData } = this.scene.game;
    const global = playerData.getGlobal();
    const promise = { rewards: [{ type, value, texture }] };
    global.rewardsToClaim.push(promise);
    global.wheel.spins.start++;
    global.lastTimeSurpriseCollected = Date.now();
    playerData.save();
    return promise;
  }

  private dispatchReward(prize: WheelSegment, promise: PendingReward) {
    const { scene, wheel } = this;
    this.reward = prize;
    scene.tweens.add({ targets: wheel, scale: 1.2, duration: 20_000, yoyo: true, repeat: -1 });
    SoundEffects.wheelClick(scene, 1);
    SoundEffects.reward(scene);
    if (scene.coins) void scene.showElement(scene.coins);
    const { congratulationsHeadline: headline } = scene.game.localization.system;
    const popup = offerReward({ scene, headline, rewards: promise.rewards, inGlobal: promise });
    void unlessGone(this, untilGone(popup)).then(() => this.onPrizeClaimed(prize));
  }

  private onPrizeClaimed({ resourceId, value }: WheelSegment) {
    const { game } = this.scene;
    const global = game.playerData.getGlobal();
    global.wheel.spins.end++;
    global.lastTimeSurpriseCollected = Date.now();
    game.playerData.save();
    game.firebase.logEvent('spin_the_wheel', { rewardId: resourceId, amount: value });
    void game.notificationManager.setEnumNotification(NotificationKind.SPIN_THE_WHEEL);
    this.closeLayer();
  }

  /** The wheel flies back into the windmill. */
  closeLayer() {
    if (this.isClosing || !isAlive(this.scene)) return;
    this.isClosing = true;
    this.emit('cleared');
    const { scene, wheel, spin_btn } = this;
    this.bg.off(Phaser.Input.Events.POINTER_DOWN, this.spin, this);
    this.menu?.sys.setVisible(true);
    void scene.showAllElements(true, true);
    void MusicPlaylist.mainTheme(scene);
    scene.tweens.killTweensOf([...this.parts]);
    scene.tweens.add({ targets: [wheel, spin_btn], ...this.windmillPlace, scale: 0.2, duration: FADE });
    void this.fade(this.parts, 0).then(() => this.destroy());
  }

  private fade(targets: object[], alpha: number): Promise<void> {
    return animate(this.scene, { targets, alpha, duration: FADE });
  }

  private get parts() {
    return [this.bg, this.wheel, this.spin_btn, this.cancelButton];
  }

  private get windmillPlace() {
    const { width, height } = this.scene.scale;
    return { x: width / 1.19, y: height / 2.8 };
  }

  /** It stands still while the layer is open. */
  private get menu() {
    return this.scene.game.scene.getScene(SceneKey.MAIN_MENU) as Phaser.Scene | null;
  }

  override destroy(fromScene?: boolean) {
    const { scene, menu } = this;
    if (!scene) return;
    this.lowerCounter();
    if (menu?.sys.isPaused()) menu.sys.resume();
    super.destroy(fromScene);
  }
}
