import sharp from 'sharp';
import { View } from '../../../../../valley/View';
import { paint as draw } from '../../../../../workshop/picture';

const card = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 480 540" width="480" height="540"><defs id="style"/>
<path fill-rule="evenodd" fill="#FFFCF2" d="M8 0H472Q480 0 480 8V532Q480 540 472 540H8Q0 540 0 532V8Q0 0 8 0ZM15 15V525H465V15Z"/><path d="M15 525V15H465" fill="none" stroke="#3B2340" stroke-opacity=".3" stroke-width="3"/></svg>`;

/** An instant photo of the flower's bed; the flower stands 165 below its middle. */
export default async function paint(night: boolean) {
  const view = new View(1920, 1080, night);
  await view.landscape('lowSky', 'mountains', 'valley', 'hills', 'frontGrass', 'dirt');
  const scene = await (await view.picture()).extract({ left: 624, top: 201, width: 672, height: 760 }).toBuffer();
  const frame = await (await draw(card)).png().toBuffer();
  const photo = await sharp(scene).resize(456, 516, { fit: 'fill' }).toBuffer();
  const create = { width: 480, height: 540, channels: 4 as const, background: '#0000' };
  const whole = await sharp({ create })
    .composite([{ input: photo, left: 12, top: 12 }, { input: frame }])
    .png()
    .toBuffer();
  return sharp(whole);
}
