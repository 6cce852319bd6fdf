import { flat, solid, thing } from '../../../../../scenes/place';
import { landscape } from '../../../../../valley/painter';
import { randomFrom } from '../../../../../workshop/style';

const random = randomFrom(6);

const mound = `<path filter="url(#ink-m)" fill="url(#soil)" d="M640 936C650 880 716 862 770 836C826 806 890 796 960 796C1030 796 1094 806 1150 836C1204 862 1270 880 1280 936C1270 1000 1100 1024 960 1024C820 1024 650 1000 640 936Z"/>`;
/** Fresh earth: clods that catch the light. */
const clods = Array.from({ length: 46 }, () => {
  const [angle, out] = [random() * 6.28, Math.sqrt(random())];
  const [x, y] = [960 + Math.cos(angle) * out * 280, 892 + Math.sin(angle) * out * 76];
  const size = 7 + random() * 9;
  return `<ellipse cx="${x.toFixed(0)}" cy="${(y + 3).toFixed(0)}" rx="${size.toFixed(1)}" ry="${(size * 0.6).toFixed(1)}" fill="#45292E"/><ellipse cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${size.toFixed(1)}" ry="${(size * 0.56).toFixed(1)}" fill="${random() < 0.5 ? '#9A6A52' : '#855743'}"/>`;
}).join('');
/** Where the flower stands the earth is loose and dark. */
const hollow = '<ellipse cx="960" cy="830" rx="86" ry="17" fill="#3F242C" opacity=".75" filter="url(#blur4)"/>';

/** A ring of pebbles, larger to the front. */
const pebbles = Array.from({ length: 27 }, (_, i) => {
  const angle = Math.PI * (1.04 + (i / 26) * -1.08);
  const [x, y] = [960 + Math.cos(angle) * 322, 930 + Math.sin(angle) * 86];
  const size = 17 + random() * 7 + Math.sin(angle) * 5;
  return `<ellipse filter="url(#ink-s)" cx="${x.toFixed(0)}" cy="${y.toFixed(0)}" rx="${size.toFixed(1)}" ry="${(size * 0.72).toFixed(1)}" fill="url(#${['stone', 'cream', 'stone', 'tin'][i % 4]})"/>`;
}).join('');

const tuft = (x: number, y: number, size: number, bloom: string) =>
  `<use href="#herb-leaf" transform="translate(${x} ${y}) scale(${size})"/><use href="#blossom-${bloom}" transform="translate(${x - 14 * size} ${y - 22 * size}) scale(${size})"/><use href="#blossom-${bloom}" transform="translate(${x + 18 * size} ${y - 8 * size}) scale(${size * 0.8})"/>`;

export default landscape('dirt', {
  painted: [
    solid(mound),
    flat(clods, hollow),
    solid(pebbles),
    solid(
      tuft(668, 900, 0.9, 'rose'),
      tuft(730, 866, 0.6, 'white'),
      tuft(1252, 900, 0.9, 'violet'),
      tuft(1194, 866, 0.6, 'gold'),
    ),
    thing('sign-plant', 800, 866, { on: 'ground', scale: 0.8, turn: -5 }),
    thing('ladybird', 1110, 846, { on: 'ground', scale: 0.34 }),
  ],
});
