import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import tulipMill from '../tulip-mill';

/** The grass has turned to straw. */
const mown = (art: string) =>
  [
    ['#A9CF6C', '#E6D08A'],
    ['#5E9E58', '#BC9E5C'],
    ['#B9D878', '#E6D08A'],
    ['#6CAA5C', '#B8985A'],
    ['#3F7F50', '#8A6A44'],
  ].reduce((drawn, [green, straw]) => drawn.replaceAll(green!, straw!), art);

/** Even the tulips wear the colours of the leaves. The mill grinds tea. */
export default again(tulipMill, {
  name: 'Tulip mill in autumn',
  season: 'autumn',
  mirrored: true,
  light: evening([720, 190]),
  sky: newSky('#8FA0DC', '#FFD0A8', '#FFE8BC', 0.85),
  gone: ['belt'],
  redrawn: { bank: mown, lawn: mown },
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('scarecrow', 1500, 1010, { on: 'ground', scale: 0.9 }),
    thing('goat-shirt', 560, 1012, { on: 'ground', scale: 0.9 }),
    thing('leaf-heap', 1040, 1014, { on: 'ground' }),
  ],
  tags: ['farm', 'forest', 'market'],
  colours: ['coral', 'gold', 'brick', 'cream'],
});
