import sharp, { type Sharp } from 'sharp';
import { frameSize, type PictureName, pictures } from '../../src/menu/valleyLayout';
import { Easel, glaze, type Paint } from '../scenes/Easel';
import type { Light } from '../scenes/place';
import type { Point } from '../scenes/space';
import type { FramePainter } from '../workshop/frame';
import { definitionsFor } from '../workshop/style';

/** One of the valley's pictures, from back to front, in the pixels of a screen of 1920 × 1080. */
export interface Landscape {
  painted: (Paint | Paint[])[];
  /** What looks out from behind it: the sun by day, the moon by night. */
  behind?: Record<'day' | 'night', string>;
  /** Lamps, windows, glow-worms: what shines at night. */
  lights?: string;
}

/** The morning sun stands over the mountains, a little to the left. */
const morning: Light = { from: [700, -260], strength: 0.95, washes: [], lamps: 0 };

const around = (colour: string, [inside, outside]: [number, number], reach: number) =>
  `<radialGradient id="around" cx="740" cy="372" r="${reach}" gradientUnits="userSpaceOnUse"><stop stop-color="${colour}" stop-opacity="${inside}"/><stop offset="1" stop-color="${colour}" stop-opacity="${outside}"/></radialGradient><rect x="-500" y="-200" width="3000" height="1600" fill="url(#around)"/>`;
/** Warm light round the rising sun. */
export const sunshine = (strength: number) => glaze('soft-light', around('#FFF0AC', [strength, 0], 800));
/** The moon is bright where it stands, and leaves the corners to the night. */
const moonshine = [
  glaze('soft-light', around('#E4EAFF', [0.9, 0], 1000)),
  glaze('multiply', around('#2A2C7A', [0, 0.6], 1500)),
];

/** A lamp and the light round it. */
export const glow = ([x, y]: Point, reach: number, colour = '#FFB95E') =>
  `<radialGradient id="glow${x}-${y}"><stop stop-color="#FFF6CC"/><stop offset=".1" stop-color="#FFE9A0" stop-opacity=".9"/><stop offset=".3" stop-color="${colour}" stop-opacity=".42"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${reach}" fill="url(#glow${x}-${y})"/>`;

/** How the moon shows the colours of the day, in every drawing of the game. */
const night = /values="([^"]+)"/.exec(definitionsFor('url(#night)'))![1]!.trim().split(/\s+/).map(Number);
/** A whole land has more shade than a thing alone, so that its lamps are bright. */
const deeper = (tone: number) => 72 + (tone - 82) * 1.32;
const byMoonlight = ([r, g, b]: [number, number, number]) =>
  [0, 5, 10].map(row =>
    deeper(r * night[row]! + g * night[row + 1]! + b * night[row + 2]! + night[row + 4]! * 255),
  ) as [number, number, number];

/** One of the valley's pictures as a frame of its atlas. It's painted once, however many views show it. */
export function landscape(name: PictureName, drawn: Landscape): FramePainter {
  const done = new Map<boolean, Promise<Buffer>>();
  return async isNight => {
    const picture = done.get(isNight) ?? paint(name, drawn, isNight).then(painted => painted.png().toBuffer());
    done.set(isNight, picture);
    return sharp(await picture);
  };
}

async function paint(name: PictureName, { painted, behind, lights }: Landscape, isNight: boolean): Promise<Sharp> {
  const [x, y, width, height] = pictures[name].lies;
  const easel = new Easel({ x, y, width, height }, morning);
  await easel.paint(...painted.flat());
  easel.grade(isNight ? byMoonlight : undefined);
  if (isNight) await easel.paint(...moonshine);
  if (isNight && lights) await easel.shine(lights);
  if (behind) await easel.paintBehind(behind[isNight ? 'night' : 'day']);
  const [frameWidth, frameHeight] = frameSize(name);
  return easel.picture.resize(frameWidth, frameHeight, { fit: 'fill' });
}
