import { gardenNeedsToBeTended } from '../core/worldRules';
import { Button, type ButtonConfig } from '../ui/buttons/Button';
import { GlobalEvents } from '../ui/GlobalEvents';
import { threeSlice } from '../ui/panels/threeSlice';
import type { SceneEmitter } from '../ui/SceneEmitter';
import { FontFamily } from '../ui/texts/FontFamily';
import { Glyph } from '../ui/texts/Glyph';
import { VerdaText } from '../ui/texts/VerdaText';
import type { GuiScene } from './GuiScene';

export interface SeeGardenButtonConfig extends ButtonConfig {
  scene: GuiScene;
  emitter: SceneEmitter;
  /** The form for screens with little room. */
  isSmall?: boolean;
}

/** The way to the garden. It tells how many suns wait there, and calls when something there needs the player's hand. */
export class SeeGardenButton extends Button {
  declare scene: GuiScene;
  readonly emitter: SceneEmitter;
  readonly isSmall: boolean;
  /** Before the first flower is picked there is nothing to see in the garden. */
  readonly isLocked: boolean;
  /** Behind the number of suns: there only when suns waited at the start. */
  pad?: Phaser.GameObjects.NineSlice;

  constructor(config: SeeGardenButtonConfig) {
    super(config);
    this.emitter = config.emitter;
    this.isSmall = config.isSmall ?? false;
    this.isLocked = this.scene.game.flowerPackManager.getFlowers().length === 0;
    if (this.isLocked) return;
    this.emitter.once(GlobalEvents.MAIN_MENU_ENTRANCE_TRANSITION_ENDED, this.callForTending, this);
    if (this.waitingSuns) this.createSunsLabel();
  }

  private get waitingSuns(): number {
    return this.scene.game.getSunsToCollect();
  }

  private callForTending() {
    if (this.gardenNeedsToBeTended) this.createExclamationMark();
  }

  get gardenNeedsToBeTended(): boolean {
    return gardenNeedsToBeTended(this.scene.game);
  }

  /** On the left of the arch. */
  override createExclamationMark(): void {
    super.createExclamationMark(48 - this.width / 2, 40 - this.height / 2);
  }

  private createSunsLabel() {
    const { scene } = this;
    const label = new VerdaText(scene, 0, this.isSmall ? 60 : 91, this.sunsText, {
      font: `26px ${FontFamily.DEFAULT}`,
      color: '#fee6ca',
      shadow: { offsetX: 0, offsetY: 1, color: '#1a223c', blur: 1 },
    });
    this.pad = this.createPad(label);
    this.add([this.pad, label]);
    const refresh = () => label.setText(this.sunsText).setVisible(this.waitingSuns > 0);
    const timer = scene.time.addEvent({ delay: scene.game.constant.suns.baseFillRate, loop: true, callback: refresh });
    this.once('destroy', () => timer.remove());
  }

  private get sunsText() {
    return `${this.waitingSuns} ${Glyph.SUN}`;
  }

  private createPad({ displayWidth, displayHeight, y }: VerdaText) {
    const size = { width: displayWidth + 60, height: displayHeight + 15 };
    const ends = { leftWidth: 40, rightWidth: 40 };
    return threeSlice(this.scene, { texture: 'empty_circle_brown', frame: '__BASE', ...size, ...ends }).setY(y + 1);
  }

  override destroy(fromScene?: boolean): void {
    this.emitter.off(GlobalEvents.MAIN_MENU_ENTRANCE_TRANSITION_ENDED, this.callForTending, this);
    super.destroy(fromScene);
  }
}
