import type Phaser from 'phaser';
import { Button } from '../../ui/buttons/Button';
import { findPicture } from '../../ui/findPicture';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { FontFamily } from '../../ui/texts/FontFamily';
import { VerdaText } from '../../ui/texts/VerdaText';
import type { GardenScene } from '../GardenScene';
import { inFreeView, makeRoomForMenu } from './freeView';

export interface FlowerMenuConfig {
  scene: GardenScene;
  x: number;
  y: number;
  name?: string;
  /** There is a place to which it could go. */
  canMove: boolean;
  onUnplant: () => void;
  onMove: () => void;
}

const SLIDE = { duration: 1000, ease: 'Expo.easeOut' };
const NAME = { fontSize: '47px', color: '#ffffff', align: 'center', fontFamily: FontFamily.DARK };
/** Letters that the small box has room for. */
const SHORT_NAME = 6;
const NAME_MARGIN = 300;
/** Up to here a flower reaches, and half of its name's box. */
const BLOSSOM = 205;
/** From the flower to either button, and to their outer edges. */
const BUTTON = { x: 60, edge: 95, halfHeight: 35 };

type Part = Button | Phaser.GameObjects.Image | VerdaText;

/** Around a flower that was tapped: its name above, and below what can be done with it. */
export class FlowerMenu {
  private readonly parts: Part[];

  constructor(private readonly config: FlowerMenuConfig) {
    makeRoomForMenu(config.scene, config);
    this.parts = [...this.createName(), this.createButton('btn_unplant', -BUTTON.x, config.onUnplant)];
    this.parts.push(this.createButton('btn_replant', BUTTON.x, config.onMove, config.canMove));
  }

  private createName(): Part[] {
    const { scene, x, y, name = '' } = this.config;
    const isLong = name.length > SHORT_NAME;
    const text = new VerdaText(scene, x, y, name, NAME);
    const box = scene.add.image(x, y, ...findPicture(scene, isLong ? 'hook_dialog_box' : 'hook_dialog_box_small'));
    box.setScale(isLong ? 0.75 : 0.65);
    text.setScale(Math.min(1, box.width / (text.width + NAME_MARGIN)));
    scene.children.bringToTop(text);
    const place = this.placeOfName(0.46 * box.displayWidth, 0.36 * box.displayHeight); // without its shadow
    for (const part of [box, text]) this.slideTo(part.setAlpha(0), { ...place, alpha: 1 });
    return [box, text];
  }

  /** Under the buttons where the flower stands so high that its name would hide the blossom. */
  private placeOfName(halfWidth: number, halfHeight: number) {
    const { scene, x, y } = this.config;
    const above = inFreeView(scene, { x, y: y - 250 }, halfWidth, halfHeight);
    return above.y < y - BLOSSOM ? above : inFreeView(scene, { x, y: y + 205 }, halfWidth, halfHeight);
  }

  private createButton(name: string, side: number, buttonCallback: () => void, isUsable = true): Button {
    const { scene, x, y } = this.config;
    const texture = [SpritesheetKey.GARDEN, name] as const;
    const button = new Button({ scene, x: x + side, y, texture, buttonCallback, isActive: isUsable });
    const middle = inFreeView(scene, { x, y: y + 120 }, BUTTON.edge, BUTTON.halfHeight);
    this.slideTo(button.setAlpha(0), { x: middle.x + side, y: middle.y, alpha: isUsable ? 1 : 0.5 });
    return button;
  }

  private slideTo(part: Part, place: object, onComplete?: () => void) {
    this.config.scene.tweens.add({ targets: part, ...place, ...SLIDE, onComplete });
  }

  /** Back into the flower, and gone. */
  close() {
    const { scene, x, y } = this.config;
    for (const part of this.parts) {
      if (!part.scene) continue;
      if (part instanceof Button) part.disable();
      scene.tweens.killTweensOf(part);
      this.slideTo(part, { x, y, alpha: 0 }, () => part.destroy());
    }
  }

  destroy() {
    for (const part of this.parts) {
      part.scene?.tweens.killTweensOf(part);
      part.destroy();
    }
  }
}
