import { NinesliceBlueprint } from '../../ui/panels/NinesliceBlueprint';
import { NineslicePanel } from '../../ui/panels/NineslicePanel';
import { PanelDecor } from '../../ui/panels/PanelDecor';
import { Match3GameBox } from './Match3GameBox';

const FADE = 700;

/** The board on its dark panel. */
export class Match3PanelBox extends Match3GameBox {
  declare bg_box: NineslicePanel; // made while the base constructs

  protected createBackground() {
    const { scene, x, y, width, height } = this.config;
    const look = { nineslice: NinesliceBlueprint.PANEL_NINESLICE_DARK, panelDecor: PanelDecor.CORNER_VINES };
    this.bg_box = new NineslicePanel({ scene, x, y, width, height, ...look });
  }

  /** The end of the game: all stops where it is and fades. */
  cleanTheBox() {
    this.stopBox();
    const { scene } = this.config;
    scene.events.off(this.EVENTS.SHOW_HINT);
    this.killHinttimeout();
    scene.tweens.add({ targets: [...this.pieces.values()], alpha: 0, duration: FADE });
  }

  stopBox() {
    this.isStopped = true;
    this.interaction = false;
    for (const item of this.pieces.values()) item.stopAnimations();
  }
}
