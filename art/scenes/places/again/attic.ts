import { again } from '../../again';
import { morning, shafts } from '../../lights';
import { surface, thing } from '../../place';
import { newSky } from '../../weather';
import attic from '../attic';

/** Sun through the round window: the attic is a workshop for rockets. */
export default again(attic, {
  name: 'Attic by day',
  mirrored: true,
  light: morning([1010, 430], shafts('#FFF0B8', 0.2, 'M860 330H1160L1480 1152H480Z')),
  sky: newSky('#7CC4F0', '#C8ECF4', '#FFF2C8', 0.95),
  dyes: { violet: 'teal', plum: 'wood' },
  gone: ['armchair'],
  guests: [
    thing('carton-rocket', 1030, 880, { scale: 0.95 }),
    surface('floor', 300, 900, 1500, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('mole-astronomer', 1620, 1000, { scale: 0.9 }),
    thing('beaver-diner', 480, 1010, { scale: 0.95 }),
  ],
  tags: ['stars', 'toys', 'toy', 'tool'],
  colours: ['teal', 'coral', 'gold', 'white'],
});
