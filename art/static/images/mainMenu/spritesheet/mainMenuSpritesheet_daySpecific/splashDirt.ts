import { flat, solid, thing } from '../../../../../scenes/place';
import { landscape } from '../../../../../valley/painter';
import { randomFrom } from '../../../../../workshop/style';

const random = randomFrom(6);

const mound = `<linearGradient id="earth" x2="0" y2="1"><stop stop-color="#B57F5E"/><stop offset=".3" stop-color="#8A5A48"/><stop offset="1" stop-color="#55343A"/></linearGradient><path filter="url(#ink-m)" fill="url(#earth)" d="M676 930C686 880 744 862 796 840C846 814 900 802 960 802C1020 802 1074 814 1124 840C1176 862 1234 880 1244 930C1234 984 1090 1010 960 1010C830 1010 686 984 676 930Z"/>`;
/** Fresh earth: clods that catch the light. */
const clods = Array.from({ length: 42 }, () => {
  const [angle, out] = [random() * 6.28, Math.sqrt(random())];
  const [x, y] = [960 + Math.cos(angle) * out * 236, 892 + Math.sin(angle) * out * 70].map(Math.round) as [
    number,
    number,
  ];
  const size = Math.round(6 + random() * 8);
  return `<ellipse cx="${x}" cy="${y + 3}" rx="${size}" ry="${size * 0.6}" fill="#4E3035"/><ellipse cx="${x}" cy="${y}" rx="${size}" ry="${size * 0.56}" fill="${random() < 0.5 ? '#C08C68' : '#A06C52'}"/>`;
}).join('');
/** Where the flower stands the earth is loose and dark. */
const hollow = '<ellipse cx="960" cy="832" rx="78" ry="15" fill="#3F242C" opacity=".7" filter="url(#blur4)"/>';

/** A ring of pebbles, larger to the front. */
const pebbles = Array.from({ length: 25 }, (_, i) => {
  const angle = Math.PI * (1.04 + (i / 24) * -1.08);
  const [x, y] = [960 + Math.cos(angle) * 286, 926 + Math.sin(angle) * 78].map(Math.round);
  const size = Math.round(16 + random() * 7 + Math.sin(angle) * 5);
  return `<ellipse filter="url(#ink-s)" cx="${x}" cy="${y}" rx="${size}" ry="${size * 0.72}" fill="url(#${['stone', 'cream', 'stone', 'tin'][i % 4]})"/>`;
}).join('');

const tuft = (x: number, y: number, size: number, bloom: string) =>
  `<use href="#herb-leaf" transform="translate(${x} ${y}) scale(${size})"/><use href="#blossom-${bloom}" transform="translate(${x - 14 * size} ${y - 22 * size}) scale(${size})"/><use href="#blossom-${bloom}" transform="translate(${x + 18 * size} ${y - 8 * size}) scale(${size * 0.8})"/>`;

export default landscape('dirt', {
  painted: [
    solid(mound),
    flat(clods, hollow),
    solid(pebbles),
    solid(tuft(700, 896, 0.9, 'rose'), tuft(760, 862, 0.6, 'white')),
    solid(tuft(1220, 896, 0.9, 'violet'), tuft(1164, 862, 0.6, 'gold')),
    thing('sign-plant', 818, 868, { on: 'ground', scale: 0.8, turn: -5 }),
    thing('ladybird', 1096, 850, { on: 'ground', scale: 0.34 }),
  ],
});
