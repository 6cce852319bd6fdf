import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { fireflies } from '../../weather';
import reef from '../reef';

/** When the sun has set, the sea puts its own lights on. */
export default again(reef, {
  name: 'Reef by night',
  mirrored: true,
  light: night([1024, 420], fireflies),
  gone: ['shark-lesson', 'turtle-coach', 'fish-family'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('octopus-drums', 480, 960, { on: 'ground', scale: 0.8 }),
    thing('clam-pearl', 1080, 990, { on: 'ground', scale: 0.85 }),
    thing('chest-gold', 1580, 1000, { on: 'ground', scale: 0.9 }),
  ],
  tags: ['reef', 'sea'],
  colours: ['violet', 'coral', 'gold', 'teal'],
});
