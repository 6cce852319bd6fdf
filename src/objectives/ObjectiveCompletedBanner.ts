import Phaser from 'phaser';
import type { GuiScene } from '../hud/GuiScene';
import { findPicture, type Picture } from '../ui/findPicture';
import { BlueprintNineslice } from '../ui/panels/BlueprintNineslice';
import { VerdaText } from '../ui/texts/VerdaText';
import { BROWN, frame, textStyle } from './screen/look';

const WIDTH = 800;
const ICON_X = 0.39 * WIDTH;
/** Within the frame, even around a single line. */
const ICON_SIZE = 84;
const TEXT_WIDTH = 500;
const SCALE = 0.8;
const REST = 2000;

/** Slides down from the top and tells what was just achieved. A tap sends it away and asks for the goals' screen. */
export class ObjectiveCompletedBanner extends Phaser.GameObjects.Container {
  declare scene: GuiScene;
  readonly bg: BlueprintNineslice;
  wasTapped = false;
  /** Where it waits out of sight. */
  private readonly start_y: number;

  constructor(gui: GuiScene, message: string, iconKey: string) {
    super(gui, gui.scale.width / 2);
    gui.add.existing(this);
    const style = { ...textStyle(BROWN, 52), align: 'center', wordWrap: { width: TEXT_WIDTH } };
    const label = new VerdaText(gui, 0, 0, message, style);
    const nineslice = BlueprintNineslice.NinesliceBlueprint.PANEL_NINESLICE;
    this.bg = new BlueprintNineslice({ scene: gui, width: WIDTH, height: label.height + 100, nineslice });
    const icons = [this.icon(-ICON_X, iconKey), this.icon(ICON_X, frame('task_completed_icon'))];
    this.add([this.bg, ...icons, label]);
    this.setScale(SCALE * this.responsiveValue);
    this.start_y = -this.bg.height * this.scale;
    this.show();
  }

  private icon(x: number, picture: Picture) {
    const icon = this.scene.add.image(x, 0, ...findPicture(this.scene, picture));
    return icon.setScale(ICON_SIZE / Math.max(icon.width, icon.height));
  }

  /** Narrow screens also make it less wide. */
  private get responsiveValue() {
    const { width, height } = this.scene.scale;
    return width / height < 1.77 ? (width / 1920 + height / 1080) / 2 : height / 1080;
  }

  private show() {
    const { bg, scene } = this;
    const y = (bg.height / 2) * this.responsiveValue;
    bg.setInteractive().once(Phaser.Input.Events.POINTER_DOWN, this.click, this);
    const onComplete = () => this.hide(REST);
    scene.tweens.add({ targets: this.setY(this.start_y), y, duration: 500, ease: 'Back.easeOut', onComplete });
  }

  /** Slides away, after that time. */
  hide(delay = 0) {
    const { tweens } = this.scene;
    const onComplete = () => this.destroy();
    tweens.killTweensOf(this);
    tweens.add({ targets: this, y: this.start_y, delay, duration: 500, ease: 'Back.easeIn', onComplete });
  }

  private click() {
    const { scene, scale } = this;
    this.wasTapped = true;
    scene.tweens.killTweensOf(this);
    const onComplete = () => {
      this.destroy();
      scene.events.emit('open_objectives');
    };
    scene.tweens.chain({
      targets: this,
      tweens: [
        { scale: 0.9 * scale, duration: 50 },
        { scale: 0.72 * scale, alpha: 0, duration: 500, ease: 'Back.easeIn', onComplete },
      ],
    });
  }
}
