import type Phaser from 'phaser';
import { SoundEffects } from '../../core/sound/SoundEffects';
import { animate } from '../../engine/animate';
import type { GuiScene } from '../../hud/GuiScene';
import { addValleyBackdrop } from '../../ui/addValleyBackdrop';
import { Button } from '../../ui/buttons/Button';
import { ObjectivesLayout } from './ObjectivesLayout';

/** A scene with a heads-up display, over which the goals can open. */
export interface ObjectivesHost extends Phaser.Scene {
  gui?: GuiScene;
  objectives_layout?: ObjectivesLayout;
}

/** What the panel grows by as it comes, and again as it goes. */
const SWELL = 0.05;

/** Opens the screen with the player's goals over a scene where nothing else is open, and closes it again. */
export class ObjectivesOpener {
  private gui?: GuiScene;
  private layout?: ObjectivesLayout;
  private bg?: Phaser.GameObjects.Image;
  private cancel_btn?: Button;
  private isClosing = false;

  async open(scene: ObjectivesHost | undefined, withBackground = false, gui = scene?.gui): Promise<void> {
    if (!scene || !gui?.isAlive || !gui.game.isFree) return;
    this.gui = gui;
    void gui.hideAllElements(true, gui.objectivesButton);
    if (withBackground) this.createBG(gui);
    this.layout = new ObjectivesLayout(gui, scene);
    this.bringIn(this.layout.box);
    this.createCancelButton(gui);
    SoundEffects.swoosh(gui);
    await this.fade(this.layout.backdrop, withBackground ? 0.1 : 0.6, 500);
    await this.fade(this.cancel_btn, 1, 1000);
    this.cancel_btn?.enable();
  }

  /** As it will go. */
  private bringIn(box: Phaser.GameObjects.Container) {
    const { scale } = box;
    void animate(this.gui, { targets: box.setAlpha(0), alpha: 1, duration: 150 });
    void animate(this.gui, { targets: box.setScale(scale - SWELL), scale, duration: 300, ease: 'Back.easeOut' });
  }

  private createBG(gui: GuiScene) {
    this.bg = addValleyBackdrop(gui).setAlpha(0);
    void this.fade(this.bg, 1, 300);
  }

  private createCancelButton(gui: GuiScene) {
    const { width, height } = gui.scale;
    const buttonCallback = () => void this.close();
    const button = new Button({ scene: gui, x: width / 1.05, y: height / 12, texture: 'btn_cancel', buttonCallback });
    button.setScale(height / 9 / button.button_body.height).setAlpha(0);
    button.disable(); // the tap that opened the screen must not close it
    this.layout!.add(button);
    this.cancel_btn = button;
  }

  async close(): Promise<void> {
    const { layout, cancel_btn, bg } = this;
    if (!layout?.scene || this.isClosing) return;
    this.isClosing = true;
    const { scene: gui, box } = layout;
    SoundEffects.swoosh(gui);
    void gui.showAllElements();
    layout.letScreen();
    if (bg) void this.fade(bg, 0, 500).then(() => bg.destroy());
    gui.tweens.add({ targets: [box, cancel_btn], scale: `+=${SWELL}`, duration: 300, ease: 'Back.easeIn' });
    await this.fade([box, cancel_btn], 0, 300);
    await this.fade(layout.backdrop, 0, 300);
    layout.destroy();
    gui.showObjectivesExclamationMark(); // as long as something waits
  }

  private fade(targets: object | undefined, alpha: number, duration: number): Promise<void> {
    return animate(this.gui, { targets, alpha, duration });
  }
}
