/*
 * Paints a garden on the moon under a starry sky and exports it as one scene object. Stars and
 * dust are scattered by a single random sequence that is used up in source order while the module
 * loads. Craters, plants, footprints and water drops are worked out from their index instead, so
 * they come out the same whatever was drawn before. The craters are then listed among the ground
 * surfaces from far to near.
 */
import { randomFrom } from '../../workshop/style';
import { pool } from '../lights';
import { flat, named, type Place, surface, thing } from '../place';

/**
 * Shared by the stars and the dust. The stars take 570 numbers first, three each, so changing how
 * many there are also moves the dust on the ground.
 */
const random = randomFrom(41);

/** Where we come from: the valley is the one warm light on it. */
const earth = `
<radialGradient id="air"><stop offset=".72" stop-color="#8FE0FF" stop-opacity=".6"/><stop offset="1" stop-color="#8FC8FF" stop-opacity="0"/></radialGradient><radialGradient id="ocean" cx=".36" cy=".3" r=".8"><stop stop-color="#8CE4F0"/><stop offset=".5" stop-color="#3C9CD8"/><stop offset="1" stop-color="#2A4FA8"/></radialGradient>
<g transform="translate(560 262)"><circle r="214" fill="url(#air)"/><clipPath id="globe"><circle r="150"/></clipPath><g clip-path="url(#globe)"><circle r="150" fill="url(#ocean)"/>
<g fill="#8CCB7A"><path d="M-120 -90Q-60 -150 0 -120Q34 -110 20 -70Q-4 -50 -10 -20Q-40 0 -60 -30Q-110 -40 -120 -90ZM-30 30Q20 10 50 40Q62 80 30 130Q6 150 -4 110Q-40 70 -30 30ZM70 -60Q110 -90 160 -60V40Q120 50 100 10Q60 -10 70 -60Z"/></g><g fill="#fff" opacity=".85"><path d="M-150 10Q-110 -14 -70 4Q-40 -10 -16 8Q-70 30 -150 24ZM10 -40Q50 -58 90 -38Q120 -44 140 -30Q80 -10 10 -28ZM-90 96Q-50 80 -16 96Q-40 112 -90 108ZM60 92Q90 80 130 92Q100 106 60 104Z"/></g>
<path d="M-150 -150H150V150H-150ZM-46 -150A190 190 0 1 0 150 90V-150Z" fill-rule="evenodd" fill="#1C2470" opacity=".0"/></g><circle cx="-36" cy="-64" r="26" fill="#FFE48A" opacity=".5"/><circle cx="-36" cy="-64" r="7" fill="#FFF8D0"/></g>`;

const space = (() => {
  const stars = Array.from({ length: 190 }, () => {
    // The fourth power keeps most stars small: a draw of 0.5 gives a radius of 1.5, while 0.9
    // gives 4.5. The upper limit is 6.2.
    const size = 1.2 + random() ** 4 * 5;
    return `<circle cx="${(random() * 2048) | 0}" cy="${(random() * 640) | 0}" r="${size.toFixed(1)}"/>`;
  });
  return `<linearGradient id="space" x2="0" y2="1"><stop stop-color="#1B1450"/><stop offset=".5" stop-color="#43308C"/><stop offset="1" stop-color="#B0609E"/></linearGradient><rect x="-40" y="-40" width="2130" height="760" fill="url(#space)"/>
<path d="M700 -60Q1100 160 1500 200T2100 420V560Q1700 380 1400 330T560 -60Z" fill="#C58AE0" opacity=".3" filter="url(#blur40)"/><g fill="#FFF8E4">${stars.join('')}</g>`;
})();

/** A plant from a humming seed, with its light. */
const bell = (x: number, y: number, size: number, lean: number) =>
  `<g transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${lean.toFixed(0)}) scale(${size.toFixed(2)})"><path d="M0 0Q-4 -40 0 -66Q6 -84 20 -80" stroke="#2F8A6E" stroke-width="6" fill="none" stroke-linecap="round"/><path d="M0 -4Q-30 -6 -36 -34Q-6 -32 0 -4Q4 -30 32 -30Q28 -6 0 -4Z" fill="#5FB87E" stroke="#2F7A62" stroke-width="2"/><path d="M6 -54Q4 -86 24 -86Q44 -86 42 -54L33 -62L24 -51L15 -62Z" fill="#F2FFFA" stroke="#4FBFB4" stroke-width="2.5"/><circle cx="24" cy="-46" r="5" fill="#5FE0D0"/></g>`;

/** A crater; the planted ones are flower beds. */
function crater(x: number, y: number, reach: number, planted = 0): string {
  // Half the height of the crater for its reach, seen at a slant: a reach of 150 gives 36. In this
  // function the name hides the imported layer helper, which can't be called here.
  const flat = reach * 0.24;
  // Five ellipses, each narrower than the last: light rim, its shade, inner rim, hollow and
  // bottom. Planting changes only the colours of the last two.
  const bowl = `<ellipse cx="${x}" cy="${y + reach * 0.05}" rx="${reach * 1.14}" ry="${flat * 1.3}" fill="#FFF8DC"/><ellipse cx="${x}" cy="${y + reach * 0.1}" rx="${reach * 1.12}" ry="${flat * 1.24}" fill="#D9B27E" opacity=".75"/><ellipse cx="${x}" cy="${y}" rx="${reach * 1.04}" ry="${flat * 1.1}" fill="#FFF3CC"/><ellipse cx="${x}" cy="${y}" rx="${reach * 0.92}" ry="${flat * 0.9}" fill="${planted ? '#6E4668' : '#D2A67C'}"/><ellipse cx="${x}" cy="${y + flat * 0.22}" rx="${reach * 0.84}" ry="${flat * 0.66}" fill="${planted ? '#8A5A78' : '#E8C692'}"/>`;
  if (!planted) return bowl;
  // Plants grow more slowly than their bed: reach 90 gives a scale of 0.78, reach 150 gives 1.13.
  const size = reach / 170 + 0.25;
  const plants = Array.from({ length: planted }, (_, i) => {
    // Steps of 0.618, wrapped at 1, put neighbours far apart without any random draw. The first
    // four plants land at -0.6, 0.64, -0.13 and -0.89 of the half width.
    const along = ((i * 0.618 + 0.2) % 1) * 2 - 1;
    // The height moves down the bed with the index, so later plants stand nearer and are painted
    // over earlier ones. The lean follows the side: the plant at -0.6 tips 9.6 degrees to the
    // left, and none goes beyond 16.
    return { x: x + along * reach * 0.74, y: y - flat * 0.5 + (i / planted) * flat * 1.15, lean: along * 16 };
  });
  const glow = `<ellipse cx="${x}" cy="${y - 46 * size}" rx="${reach * 1.05}" ry="${70 * size}" fill="#6CF0DC" opacity=".42" filter="url(#blur40)"/>`;
  // The glow lies over the soil but under the plants, so it doesn't veil them.
  return bowl + glow + plants.map(plant => bell(plant.x, plant.y, size, plant.lean)).join('');
}

const ground = (() => {
  const dust = Array.from({ length: 160 }, () => {
    // The height is drawn first because the size depends on it: specks are about 4.9 wide from the
    // centre at the top and 8.8 at the bottom, which makes the ground seem to come nearer.
    const y = 640 + random() * 500;
    return `<ellipse cx="${(random() * 2048) | 0}" cy="${y | 0}" rx="${(y / 130).toFixed(1)}" ry="${(y / 420).toFixed(1)}"/>`;
  });
  return `<linearGradient id="crust" x2="0" y2="1"><stop stop-color="#FFF6D4"/><stop offset=".35" stop-color="#F6DDA8"/><stop offset="1" stop-color="#D9A878"/></linearGradient>
<path d="M-40 610Q200 560 420 570T900 520Q1100 500 1400 540T2090 590V760H-40Z" fill="#D8B4A8"/><path fill="url(#crust)" d="M-40 664Q500 566 1024 566T2090 664V1200H-40Z"/><path d="M-40 668Q500 570 1024 570T2090 668" stroke="#FFFDF0" stroke-width="9" fill="none" opacity=".8"/><g fill="#C99A74" opacity=".5">${dust.join('')}</g>`;
})();

/** Footprints of big boots, from the house to every bed. */
const steps = Array.from({ length: 13 }, (_, i) => {
  // The track starts at the house, at x 1290, and goes 42 to the left with each step until 786. It
  // sways by 36 and sinks by 6 a step.
  const [x, y] = [1290 - i * 42, 905 + Math.sin(i / 2.4) * 36 + i * 6];
  // Every second print lies 20 lower, for the other foot.
  return `<ellipse cx="${x | 0}" cy="${(y + (i % 2) * 20) | 0}" rx="17" ry="7"/>`;
}).join('');

/** What comes out of the can takes its time to fall. */
const drops = Array.from({ length: 26 }, (_, i) => {
  const fall = i / 26;
  // Four streams spread by 0.5, 0.84, 1.18 and 1.52. The square root takes the water sideways
  // quickly at first, while the square in the height below lets it fall faster and faster. Drop 13
  // is halfway, with fall 0.5, and lands at x 894 and y 525 with scale 0.95.
  const x = 936 - 70 * Math.sqrt(fall) * (0.5 + (i % 4) * 0.34);
  return `<path transform="translate(${x | 0} ${(420 + fall * fall * 240 + fall * 90) | 0}) scale(${(0.7 + (i % 3) * 0.25).toFixed(2)})" d="M0 -15Q11 2 8 9Q0 18 -8 9Q-11 2 0 -15Z"/>`;
}).join('');

/**
 * The drops come after the bed at 860 and 800, so they fall in front of its plants. They have a
 * layer name of their own, apart from the ground. Nearer ground surfaces carry larger scales, 0.7
 * at y 700 and 1.1 at 1080.
 */
const moon: Place = {
  name: 'Garden on the moon',
  colours: ['coral', 'violet', 'teal', 'gold', 'cream'],
  light: {
    from: [900, 240],
    strength: 1,
    lamps: 0.25,
    washes: [
      ['multiply', pool(1000, 700, 1300, [0.3, '#F4EEFF', 1], [0.68, '#C4B4E8', 1], [1, '#6A5AB8', 1])],
      ['soft-light', pool(960, 640, 1000, [0, '#FFF0C8', 0.3], [1, '#B8A0FF', 0.1])],
      ['screen', pool(860, 760, 420, [0, '#5FE8D8', 0.22], [1, '#5FE8D8', 0])],
    ],
  },
  layers: [
    flat(space),
    flat(earth),
    surface('hang', 0, 150, 2048, { room: 400 }),
    flat(ground),
    flat(crater(330, 668, 90, 6), crater(640, 650, 70), crater(1760, 664, 110, 8), crater(1980, 720, 80)),
    surface('ground', 0, 700, 2048, { depth: 60, scale: [0.7, 0.7] }),
    thing('can-house', 1290, 860, { scale: 0.92 }),
    surface('wall', 900, 300, 800, { depth: 500 }),
    flat(crater(860, 800, 150, 11)),
    named('drops', flat(`<g fill="#BDF2FF" stroke="#5FB8E0" stroke-width="1.5" opacity=".95">${drops}</g>`)),
    flat(crater(120, 880, 130), crater(1930, 900, 150, 9)),
    flat(`<g fill="#B98A6C" opacity=".55">${steps}</g>`),
    surface('ground', 0, 860, 2048, { depth: 60, scale: [0.9, 0.9] }),
    surface('ground', 0, 1000, 2048, { depth: 60 }),
    surface('hang', 0, 150, 2048, { room: 900 }),
    flat(crater(560, 1110, 110)),
    surface('ground', 0, 1080, 2048, { depth: 70, scale: [1.1, 1.1] }),
  ],
};

export default moon;
