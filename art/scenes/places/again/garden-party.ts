import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { fireflies, nightSky } from '../../weather';
import gardenParty from '../garden-party';

/** The guests have gone home, all but those who come by night. */
export default again(gardenParty, {
  name: 'After the party',
  season: 'autumn',
  mirrored: true,
  light: night([1024, 480], fireflies),
  sky: nightSky([420, 150]),
  dyes: { rose: 'violet', coral: 'gold' },
  gone: ['lake-monster'],
  guests: [
    surface('table', 440, 742, 1160, { depth: 20, scale: [0.8, 0.8], fill: 0.8 }),
    surface('ground', 30, 900, 1980, { depth: 40, scale: [0.9, 0.9], fill: 0.25 }),
    thing('raccoon-sneak', 620, 980, { on: 'ground' }),
    thing('bear-asleep', 1440, 1010, { on: 'ground', scale: 0.95 }),
    thing('mole-astronomer', 1000, 1030, { on: 'ground', scale: 0.85 }),
  ],
  tags: ['party', 'kitchen', 'garden', 'stars'],
  colours: ['violet', 'gold', 'clay', 'cream'],
});
