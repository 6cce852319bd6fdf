import { existsSync } from 'node:fs';
import sharp, { type OverlayOptions, type Sharp } from 'sharp';
import {
  blades,
  type Carrier,
  frameSize,
  type Hanging,
  hangingOf,
  type PictureName,
  pictures,
  screenFactors,
  wayHome,
  zoom,
} from '../../src/menu/valleyLayout';
import { paintFrame } from '../workshop/frame';

const folder = 'art/static/images/mainMenu/spritesheet';

/** Where something hangs on a carrier; what isn't said is as for a picture in its own size. */
export type Place = Partial<Hanging> & { x: number; y: number };

/** The valley as a player sees it, put together from its pictures as the game does it. */
export class View {
  private readonly things: OverlayOptions[] = [];
  private readonly home;

  constructor(
    readonly width: number,
    readonly height: number,
    readonly night: boolean,
    /** Before the view draws near. */
    private readonly far = false,
  ) {
    this.home = wayHome('low', width, height).to;
  }

  async landscape(...names: PictureName[]): Promise<void> {
    for (const name of names) await this.hang(name);
  }

  private async hang(name: PictureName): Promise<void> {
    const { frame, carrier } = pictures[name];
    const picture = await this.paint('mainMenuSpritesheet_daySpecific', frame);
    const { width, height, home } = this;
    if (name === 'lowSky') {
      const [w, h] = frameSize(name);
      return this.lay(picture, { x: 0, y: 0, scaleX: width / w, scaleY: height / h, originX: 0, originY: 0 });
    }
    const at = hangingOf(name, width, height);
    if (name === 'grassBlades') return this.grass(picture, at);
    if (carrier !== 'screen') return this.on(carrier, picture, at);
    const { y, scale } = home[name as 'mountains' | 'valley'];
    return this.lay(picture, { ...at, x: width / 2, y, scaleX: at.scaleX * scale, scaleY: at.scaleY * scale });
  }

  /** Two rows of blades; the front one passes by as the view draws near. */
  private async grass(picture: Sharp, behind: Hanging): Promise<void> {
    const inFront = hangingOf('grassBladesFront', this.width, this.height);
    const rows = [
      { at: behind, grows: blades.grown, sinks: blades.sinks },
      { at: inFront, grows: blades.frontGrown, sinks: blades.frontSinks },
    ];
    for (const { at, grows, sinks } of rows) {
      const [size, down] = this.far ? [1, 0] : [grows, sinks];
      const y = at.y + down * screenFactors(this.width, this.height).size;
      await this.on('grass', picture, { ...at, y, scaleX: at.scaleX * size, scaleY: at.scaleY * size });
    }
  }

  /** Paints a frame by its name in one of the menu's two atlases. */
  paint(atlas: string, name: string): Promise<Sharp> {
    const source = ['ts', 'svg'].map(ending => `${folder}/${atlas}/${name}.${ending}`).find(existsSync);
    if (!source) throw new Error(`the valley has no "${name}"`);
    return paintFrame(source, this.night && atlas.includes('daySpecific'));
  }

  /** Puts something on a layer: positions spread over the width of the screen, sizes follow its height. */
  on(
    carrier: Exclude<Carrier, 'screen'>,
    picture: Sharp,
    { scaleX = 1, scaleY = scaleX, ...at }: Place,
  ): Promise<void> {
    const { y, scale } = this.home[carrier];
    const size = scale * (this.far ? 1 : zoom[carrier]);
    const x = this.width / 2 + ((at.x * this.width) / 1920 / (this.height / 1080)) * size;
    return this.lay(picture, { ...at, x, y: y + at.y * size, scaleX: scaleX * size, scaleY: scaleY * size });
  }

  /** Lays a picture on the screen itself; whatever lies outside is cut off. */
  async lay(picture: Sharp, { x, y, scaleX = 1, scaleY = scaleX, originX = 0.5, originY = 0.5 }: Place): Promise<void> {
    const { data, info } = await picture.png().toBuffer({ resolveWithObject: true });
    const [width, height] = [Math.round(info.width * Math.abs(scaleX)), Math.round(info.height * scaleY)];
    const [left, top] = [Math.round(x - width * originX), Math.round(y - height * originY)];
    const [cutX, cutY] = [Math.max(0, -left), Math.max(0, -top)];
    const [seenX, seenY] = [Math.min(width, this.width - left) - cutX, Math.min(height, this.height - top) - cutY];
    if (seenX <= 0 || seenY <= 0) return;
    const sized = await sharp(data)
      .flop(scaleX < 0)
      .resize(width, height, { fit: 'fill' })
      .png()
      .toBuffer();
    const input = await sharp(sized).extract({ left: cutX, top: cutY, width: seenX, height: seenY }).png().toBuffer();
    this.things.push({ input, left: left + cutX, top: top + cutY });
  }

  async picture(): Promise<Sharp> {
    const { width, height, things } = this;
    const create = { width, height, channels: 3 as const, background: '#ff00ff' };
    return sharp(await sharp({ create }).composite(things).png().toBuffer());
  }
}
