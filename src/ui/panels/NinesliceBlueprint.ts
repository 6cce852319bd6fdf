import type { Picture } from '../findPicture';
import { SpritesheetKey } from '../SpritesheetKey';

interface Recipe {
  picture: Picture;
  /** Width of the corners, which never stretch. */
  corner: number;
  /** Clear margin round the drawn panel. */
  voidOffset: number;
}

const popupFrame = (frame: string): Picture => [SpritesheetKey.POPUPS_AND_BUTTONS, frame];

/** How a panel that stretches to any size is cut from its picture. */
export class NinesliceBlueprint {
  /** Every popup's panel. */
  static readonly PANEL_NINESLICE = new NinesliceBlueprint({
    picture: popupFrame('panel_nineslice'),
    corner: 75,
    voidOffset: 30,
  });
  /** Boards of the mini-games. */
  static readonly PANEL_NINESLICE_DARK = new NinesliceBlueprint({
    picture: popupFrame('panel_nineslice_dark'),
    corner: 70,
    voidOffset: 10,
  });
  static readonly WHITE_PANEL_NINESLICE = new NinesliceBlueprint({
    picture: popupFrame('white_panel_nineslice'),
    corner: 75,
    voidOffset: 30,
  });
  static readonly COLLECTION_BG_NINESLICE = new NinesliceBlueprint({
    picture: [SpritesheetKey.COLLECTIONS_LAYOUT, 'collection_bg_nineslice'],
    corner: 60,
    voidOffset: 0,
  });
  static readonly TOOLTIP_NINESLICE = new NinesliceBlueprint({
    picture: 'capsule_nineslice_bright',
    corner: 45,
    voidOffset: 8,
  });

  readonly texture: string;
  readonly frame?: string;
  readonly leftWidth: number;
  readonly rightWidth: number;
  readonly topHeight: number;
  readonly bottomHeight: number;
  readonly voidOffset: number;

  constructor({ picture, corner, voidOffset }: Recipe) {
    [this.texture, this.frame] = typeof picture === 'string' ? [picture] : picture;
    this.leftWidth = this.rightWidth = this.topHeight = this.bottomHeight = corner;
    this.voidOffset = voidOffset;
  }
}
