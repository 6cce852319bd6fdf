import type { BaseScene } from '../core/BaseScene';
import type { GuiScene } from '../hud/GuiScene';

/** The valley, as the prizes that stand in it know it. */
export interface Valley extends BaseScene {
  gui: GuiScene;
  /** False while another of its buttons has just been pressed. */
  getPermissionToEnter(): boolean;
}
