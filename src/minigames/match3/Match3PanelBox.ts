import Phaser from 'phaser';
import type { NineslicePanel } from '../../ui/panels/NineslicePanel';
import { PanelDecor } from '../../ui/panels/PanelDecor';
import { BakedContainer } from '../BakedContainer';
import { layPanel } from '../layPanel';
import { Match3GameBox } from './Match3GameBox';

const FADE = 700;
const HOLLOWS = 'match3_hollows';
/** Between them, as a part of a field. */
const GAP = 0.05;
/** They are soft anyway. */
const BAKED_SCALE = 0.5;

/** The board on its dark panel. */
export class Match3PanelBox extends Match3GameBox {
  declare bg_box: NineslicePanel; // made while the base constructs

  protected createBackground() {
    const { scene, x, y, width, height } = this.config;
    this.bg_box = layPanel(scene, { x, y, width, height }, PanelDecor.CORNER_VINES);
    this.layHollows();
  }

  /** Each piece lies in a hollow of its own; together they cost one picture. */
  private layHollows() {
    const { config, cell, grid } = this;
    const { scene, x, y } = config;
    const size = { width: cell.width * grid.columns, height: cell.height * grid.rows };
    const draw = () => this.drawHollows();
    new BakedContainer({ scene, key: HOLLOWS, ...size, scale: BAKED_SCALE, draw });
    scene.add.image(x, y, HOLLOWS).setScale(1 / BAKED_SCALE);
    scene.events.once(Phaser.Scenes.Events.DESTROY, () => scene.textures.remove(HOLLOWS));
  }

  private drawHollows() {
    const { config, cell, grid } = this;
    const gap = GAP * cell.height;
    return grid.fields.map(field => {
      const { x, y } = this.placeOf(field);
      const place = { x: x - config.x, y: y - config.y, key: config.items_spritesheet, frame: 'match3_hollow' };
      return config.scene.make.image(place, false).setDisplaySize(cell.width - gap, cell.height - gap);
    });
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
