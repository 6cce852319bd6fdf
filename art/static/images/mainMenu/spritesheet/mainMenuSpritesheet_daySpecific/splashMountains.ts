import { glaze } from '../../../../../scenes/Easel';
import { flat } from '../../../../../scenes/place';
import { landscape, sunshine } from '../../../../../valley/painter';
import { points, woods } from '../../../../../valley/woods';
import { randomFrom } from '../../../../../workshop/style';

const random = randomFrom(9);

type Peak = [x: number, top: number, reach: number];
const foot = 600;

/** A mountain like a sugarloaf; its snow has run down as icing does. */
function mountain([x, top, reach]: Peak, i: number, [rock, shade, snow]: [string, string, string]) {
  const high = foot - top;
  const id = `m${x}`;
  const shape = `M${x - reach} ${foot}C${x - reach * 0.5} ${foot - high * 0.34} ${x - reach * 0.2} ${top} ${x} ${top}C${x + reach * 0.2} ${top} ${x + reach * 0.42} ${foot - high * 0.3} ${x + reach} ${foot}Z`;
  const drips = Array.from({ length: 9 }, (_, k) => {
    const wide = reach / 7;
    const low = high * ((k % 2 ? 0.12 : -0.05) + random() * 0.07);
    return `q${wide / 2} ${low} ${wide} ${(random() - 0.5) * 8}`;
  });
  const line = top + high * 0.3;
  const icing = `M${x - reach} ${top - 20}V${line}h${reach * 0.36}${drips.join('')}V${top - 20}Z`;
  const gullies = [0.12, 0.34, -0.2]
    .map(
      (out, k) =>
        `M${x + reach * out * 0.5} ${line + 26 + k * 12}q${reach * 0.06} ${high * 0.16} ${reach * out * 0.6} ${high * 0.34}`,
    )
    .join('');
  const away = `<linearGradient id="s${x}"><stop offset=".42" stop-color="#6A6CB8" stop-opacity="0"/><stop offset=".62" stop-color="#6A6CB8" stop-opacity=".42"/><stop offset="1" stop-color="#6A6CB8" stop-opacity=".5"/></linearGradient><path fill="url(#s${x})" d="${shape}"/>`;
  return flat(
    `<clipPath id="${id}"><path d="${shape}"/></clipPath><path fill="${rock}" d="${shape}"/><g clip-path="url(#${id})"><path d="${gullies}" stroke="${shade}" stroke-width="${9 + (i % 3) * 3}" stroke-linecap="round" fill="none" opacity=".7"/><path fill="${shade}" opacity=".7" transform="translate(3 9)" d="${icing}"/><path fill="${snow}" d="${icing}"/>${away}</g><path fill="none" stroke="#FFFDF2" stroke-width="4" opacity=".7" d="M${x - reach} ${foot}C${x - reach * 0.5} ${foot - high * 0.34} ${x - reach * 0.2} ${top + 2} ${x} ${top + 2}"/>`,
  );
}

const far: Peak[] = [
  [60, 330, 330],
  [1840, 300, 380],
  [880, 368, 260],
  [330, 270, 350],
  [1500, 318, 330],
  [1150, 232, 400],
];
const near: Peak[] = [
  [560, 404, 240],
  [1370, 392, 270],
  [1000, 430, 220],
];

const haze = (id: string, colour: string, top: number, strength: number) =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${colour}" stop-opacity="0"/><stop offset="1" stop-color="${colour}" stop-opacity="${strength}"/></linearGradient><rect x="-20" y="${top}" width="1960" height="${560 - top}" fill="url(#${id})"/>`;

const [sunX, sunY] = [740, 366];
const sun = `<circle cx="${sunX}" cy="${sunY}" r="66" fill="#FFF1AE" opacity=".7"/><circle cx="${sunX}" cy="${sunY}" r="52" fill="#FFFBE2"/>`;
const moon = `<radialGradient id="halo"><stop offset=".4" stop-color="#DDE0FF" stop-opacity=".6"/><stop offset="1" stop-color="#B4BAFF" stop-opacity="0"/></radialGradient><circle cx="${sunX}" cy="${sunY - 16}" r="128" fill="url(#halo)"/><circle cx="${sunX}" cy="${sunY - 16}" r="62" fill="#FFF4D2"/><g fill="#EBDDB8" transform="translate(${sunX} ${sunY - 16})"><circle cx="-22" cy="-14" r="13"/><circle cx="24" cy="2" r="10"/><circle cx="-4" cy="28" r="11"/><circle cx="10" cy="-34" r="7"/></g>`;

export default landscape('mountains', {
  behind: { day: sun, night: moon },
  painted: [
    far.map((peak, i) => mountain(peak, i, ['#93A6E2', '#7284CC', '#FFFDF8'])),
    glaze('screen', haze('back', '#A8C4E4', 300, 0.5)),
    near.map((peak, i) => mountain(peak, i, ['#7DB4CE', '#5C93B8', '#FBFEFA'])),
    glaze('screen', haze('front', '#C8DCC0', 360, 0.5)),
    sunshine(0.7),
    flat(
      woods(
        points('-20 462, 160 440, 330 462, 560 492, 760 502, 980 494, 1180 478, 1420 452, 1660 470, 1940 440'),
        '#9CCDB0',
        10,
      ),
    ),
    flat(woods(points('-20 500, 240 482, 480 512, 720 522, 1000 520, 1240 504, 1560 488, 1940 492'), '#86BF98', 13)),
    sunshine(0.7),
  ],
});
