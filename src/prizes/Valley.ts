import type { GameScene } from '../core/GameScene';
import type { GuiScene } from '../hud/GuiScene';

/** The valley, as the prizes that stand in it know it. */
export interface Valley extends GameScene {
  gui: GuiScene;
  /** False while another of its buttons has just been pressed. */
  getPermissionToEnter(): boolean;
}
