import Phaser from 'phaser';
import { unlessGone } from '../../engine/unlessGone';
import { findPicture } from '../findPicture';
import { BlueprintNineslice } from './BlueprintNineslice';
import { NinesliceBlueprint } from './NinesliceBlueprint';
import { arrangeDecor, type DecorPiece, PanelDecor } from './PanelDecor';
import { PanelSize } from './PanelSize';

export interface NineslicePanelConfig {
  scene: Phaser.Scene;
  x?: number;
  y?: number;
  width: number;
  height: number;
  nineslice?: NinesliceBlueprint;
  panelDecor?: PanelDecor;
}

/** Whatever lies on a panel and comes in with it. */
type PanelChild = Phaser.GameObjects.GameObject & {
  x: number;
  scaleX: number;
  alpha: number;
  /** Its alpha before the panel hid it. */
  initialAlpha?: number;
  /** Its place before the panel started to close. */
  previousX?: number;
};

/** A panel with flowers round it. When it unfolds, what lies on it slides in after it. */
export class NineslicePanel extends Phaser.GameObjects.Container {
  static readonly NinesliceBlueprint = NinesliceBlueprint;
  static readonly PanelDecor = PanelDecor;
  static readonly PanelSize = PanelSize;

  readonly animationStrength = 1.15;
  readonly destructionStrength = 0.96;
  readonly animationDuration = 300;
  readonly initialWidth: number;
  readonly initialHeight: number;
  readonly voidOffset: number;
  readonly panelDecor: PanelDecor;
  readonly panelImage: BlueprintNineslice;
  topCenterDecor?: Phaser.GameObjects.Image;
  leftSideDecor?: Phaser.GameObjects.Image;
  rightSideDecor?: Phaser.GameObjects.Image;
  upperLeftVine?: Phaser.GameObjects.Image;
  upperRightVine?: Phaser.GameObjects.Image;
  lowerLeftVine?: Phaser.GameObjects.Image;
  lowerRightVine?: Phaser.GameObjects.Image;
  /** The first opening is under way; what is added from now on slides in by itself. */
  wasPostUpdated = false;
  private isClosing = false;

  constructor({ scene, x = 0, y = 0, width, height, nineslice, panelDecor }: NineslicePanelConfig) {
    super(scene, x, y);
    this.initialWidth = width;
    this.initialHeight = height;
    this.voidOffset = nineslice?.voidOffset ?? 0;
    this.panelDecor = panelDecor;
    const { voidOffset } = this;
    const decor = arrangeDecor(panelDecor, { width, height, voidOffset, innerHeight: height - 2 * voidOffset });
    this.panelImage = new BlueprintNineslice({ scene, width, height, nineslice });
    this.add(this.panelImage);
    scene.add.existing(this);
    for (const piece of decor) this.addDecor(piece);
    void this.open();
  }

  /** Adds a child; on an open panel it slides in. */
  override add(child: Phaser.GameObjects.GameObject | Phaser.GameObjects.GameObject[], index?: number): this {
    for (const one of [child].flat() as PanelChild[]) {
      if (this.wasPostUpdated && one.alpha !== 0) {
        hide(one);
        this.openElement(one);
      }
      if (index === undefined) super.add(one);
      else super.addAt(one, index);
    }
    return this;
  }

  /** What is added in the same frame comes in together, and no frame shows it before. */
  open(): Promise<void> {
    const { events } = this.scene;
    return new Promise(resolve => events.once(Phaser.Scenes.Events.POST_UPDATE, () => resolve(this.unfold())));
  }

  /** Unfolds the panel, then lets in everything that lies on it. */
  private async unfold(): Promise<void> {
    if (!this.scene) return;
    this.isClosing = false;
    const hidden = this.others().filter(({ alpha }) => alpha !== 0);
    hidden.forEach(hide);
    await unlessGone(this, this.panelImage.open());
    if (this.isClosing) return;
    for (const child of hidden) if (child.scene) this.openElement(child);
    this.wasPostUpdated = true;
  }

  openElement(child: Phaser.GameObjects.GameObject): void {
    if (!this.canMove()) return;
    const element = child as PanelChild;
    const { x, scaleX, initialAlpha: alpha = 1 } = element;
    const { animationStrength, animationDuration } = this.panelImage;
    element.x = x / animationStrength;
    element.scaleX = scaleX / animationStrength;
    this.scene.tweens.add({
      targets: element,
      alpha,
      x,
      scaleX,
      ease: 'Back.easeOut',
      duration: animationDuration / 2,
    });
  }

  /** Lets the panel and all that lies on it go; resolves after the first moment. */
  async close(): Promise<void> {
    if (!this.canMove()) return;
    this.isClosing = true;
    const { animationStrength, animationDuration } = this.panelImage;
    this.scene.tweens.killTweensOf(this.others()); // what still comes in would shine up again
    for (const child of this.others()) {
      child.previousX ??= child.x;
      this.scene.tweens.add({
        targets: child,
        alpha: 0,
        x: child.previousX,
        scaleX: child.scaleX / animationStrength,
        ease: 'Back.easeOut',
        duration: animationDuration / 2,
      });
    }
    await this.panelImage.close();
  }

  private canMove(): boolean {
    if (!this.scene) console.warn('Missing Scene in NineslicePanel!');
    else if (!this.panelImage?.active) console.warn('Missing panelImage in NineslicePanel!');
    else return true;
    return false;
  }

  private others(): PanelChild[] {
    return (this.list as PanelChild[]).filter(child => child !== (this.panelImage as unknown));
  }

  private addDecor({ place, picture, x, y, flipX = false, flipY = false }: DecorPiece): void {
    const image = new Phaser.GameObjects.Image(this.scene, x, y, ...findPicture(this.scene, picture));
    this[place] = image.setFlip(flipX, flipY);
    this.add(image);
  }
}

function hide(child: PanelChild): void {
  child.initialAlpha = child.alpha;
  child.alpha = 0;
}
