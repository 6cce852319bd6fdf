import { solid } from '../../../../../scenes/place';
import { landscape } from '../../../../../valley/painter';
import { materials, randomFrom } from '../../../../../workshop/style';

const random = randomFrom(17);
const foot = 1200;

/** Low in the middle, where the button stands; high towards the sides. */
const height = (x: number) => 100 + 170 * Math.min(1, (Math.abs(x - 960) / 860) ** 1.6);

const blade = (x: number, high: number, fill: string) => {
  const lean = (random() - 0.5) * high * 0.7;
  const wide = 8 + random() * 7;
  return `<path fill="${fill}" d="M${x - wide} ${foot}Q${x - wide * 0.6} ${foot - high * 0.6} ${x + lean} ${foot - high}Q${x + wide * 0.9} ${foot - high * 0.5} ${x + wide} ${foot}Z"/>`.replace(
    /\.(\d)\d+/g,
    '.$1',
  );
};

const row = (step: number, size: number, fills: readonly string[]) => {
  const drawn: string[] = [];
  for (let x = -410; x < 2340; x += step * (0.5 + random()))
    drawn.push(blade(x, height(x) * size * (0.6 + random() * 0.5), fills[Math.floor(random() * fills.length)]!));
  return drawn.join('');
};

const heads = ['daisy-white', 'blossom-rose', 'daisy-gold', 'blossom-violet', 'blossom-coral'];
const blooms = (() => {
  const drawn: string[] = [];
  for (let x = -380; x < 2310; x += 46 + random() * 120) {
    if (Math.abs(x - 960) < 330 || Math.abs(x - 1790) < 130) continue; // button and garden gate
    const high = Math.min(222, height(x) * (0.74 + random() * 0.26));
    const sway = (random() - 0.5) * 30;
    drawn.push(
      `<path d="M${x} ${foot}Q${x} ${foot - high * 0.5} ${x + sway} ${foot - high}" stroke="#3F8A4E" stroke-width="6" fill="none"/><use href="#${heads[Math.floor(random() * 5)]}" transform="translate(${x + sway} ${foot - high}) scale(${(1.2 + random() * 0.5).toFixed(2)})"/>`,
    );
  }
  return drawn.join('');
})();

const [light, leaf, dark] = materials.leaf;
const [, pine, deep] = materials.pine;

export default landscape('grassBlades', {
  painted: [solid(row(17, 1, [pine, deep, dark])), solid(blooms), solid(row(26, 0.78, [leaf, dark, leaf, light]))],
});
