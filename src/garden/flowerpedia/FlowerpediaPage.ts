import Phaser from 'phaser';
import { translate } from '../../core/translate';
import { animate } from '../../engine/animate';
import { containItem } from '../../ui/containItem';
import { findPicture } from '../../ui/findPicture';
import { SpritesheetKey } from '../../ui/SpritesheetKey';
import { FontFamily } from '../../ui/texts/FontFamily';
import { fitText } from '../../ui/texts/fitText';
import { VerdaText } from '../../ui/texts/VerdaText';
import type { BookEntry } from './bookEntries';

const PageOrientation = { LEFT: 1, RIGHT: 2 } as const;

/** A left page tells of the flower, a right one shows it. */
type Content = Pick<BookEntry, 'headlineText' | 'descriptionText' | 'flowerTexture' | 'isNew'>;

interface FlowerpediaPageConfig extends Partial<Content> {
  scene: Phaser.Scene;
  orientation: (typeof PageOrientation)[keyof typeof PageOrientation];
  pageNumber: number;
}

const BROWN = '#402925';
const FLOWER_Y = -40;
const IN_POT = 18;
const MARGIN = 150;
/** Down to the pressed herbs. */
const PROSE_HEIGHT = 190;
/** From the spine, in halves of a page. */
const STICKER_X = 1.62;
const TURN = 300;
/** How dark a page is while it stands upright. */
const SHADE = 0.35;

/** One page. It turns on the book's spine, which is at its x 0. */
export class FlowerpediaPage extends Phaser.GameObjects.Container {
  static readonly PageOrientation = PageOrientation;

  readonly background: Phaser.GameObjects.Image;
  /** From the spine to the page's side. */
  private readonly side: number;

  constructor({ scene, orientation, pageNumber, ...content }: FlowerpediaPageConfig) {
    super(scene);
    const isLeft = orientation === PageOrientation.LEFT;
    this.side = isLeft ? -1 : 1;
    this.background = this.picture(isLeft ? 'page_2' : 'page_1', 0);
    this.background.x = (this.side * this.background.width) / 2;
    if (isLeft) this.describe(content);
    else this.show(content);
    this.write(this.background.height / 2 - 20, String(pageNumber), 13);
  }

  private get top() {
    return -this.background.height / 2;
  }

  private picture(frame: string, y: number) {
    const { scene, background } = this;
    const image = scene.add.image(background?.x ?? 0, y, ...findPicture(scene, [SpritesheetKey.FLOWERPEDIA, frame]));
    this.add(image);
    return image;
  }

  private write(y: number, words: string, size: number, style: object = { color: BROWN }) {
    const look = { fontFamily: FontFamily.DEFAULT, fontSize: `${size}px`, ...style };
    const text = new VerdaText(this.scene, this.background.x, y, words, look);
    this.add(text);
    return text;
  }

  private describe({ headlineText = '', descriptionText = '' }: Partial<Content>) {
    const { width } = this.background;
    const prose = { color: BROWN, align: 'left', wordWrap: { width: width / 1.4 } };
    const description = this.write(this.top + 130, descriptionText, 23, prose).setOrigin(0.5, 0);
    fitText(description, PROSE_HEIGHT);
    const headline = this.write(this.top + 50, headlineText, 38, { color: '#8b4513' });
    containItem({ itemToBeContained: headline, itemToCompareWith: this.background, containPadding: MARGIN });
  }

  private show({ flowerTexture = '', isNew }: Partial<Content>) {
    const { scene, background } = this;
    const flower = scene.textures.exists(flowerTexture) && scene.add.image(background.x, FLOWER_Y, flowerTexture);
    const height = flower ? flower.height : 300;
    this.picture('pot', FLOWER_Y + height / 2 - IN_POT).setOrigin(0.5, 0);
    if (flower) this.add(flower.setCrop(0, 2, flower.width, height - 2)); // its upper edge may show a line
    if (!isNew) return;
    const x = background.x * STICKER_X;
    const sticker = this.picture('sticker_red', this.top + 50).setX(x);
    const label = this.write(this.top + 50, translate(scene, 'NEW!'), 20, { color: '#fff' }).setX(x);
    containItem({ itemToBeContained: label, itemToCompareWith: sticker, containPadding: 20 });
  }

  // ---- turning ----

  /** Ends when the page lies flat. */
  open(): Promise<void> {
    this.setClosed();
    this.setVisible(true);
    return this.turnTo(1, 'Sine.easeOut');
  }

  /** Ends when the page stands upright, where nobody sees it. */
  async close(): Promise<void> {
    await this.turnTo(0, 'Sine.easeIn');
    this.setClosed();
  }

  setOpened(): this {
    this.shade(1);
    return this.setScale(1).setVisible(true);
  }

  setClosed(): this {
    this.shade(0);
    return this.setScale(0, 1).setVisible(false);
  }

  private turnTo(scaleX: number, ease: string): Promise<void> {
    const onUpdate = () => this.shade(this.scaleX);
    return animate(this, { targets: this, scaleX, ease, duration: TURN, onUpdate });
  }

  private shade(flatness: number) {
    const light = Math.round(255 * (1 - SHADE * (1 - flatness)));
    this.background.setTint(Phaser.Display.Color.GetColor(light, light, light));
  }
}
