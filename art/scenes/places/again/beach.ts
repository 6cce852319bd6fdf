import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import { nightSky, withoutSun } from '../../weather';
import beach from '../beach';

/** A concert for the moon. The piano came by boat. */
export default again(beach, {
  name: 'Beach by moonlight',
  mirrored: true,
  light: night([1200, 620]),
  sky: nightSky([1380, 190]),
  redrawn: { sky: withoutSun },
  dyes: { sky: 'violet', coral: 'gold' },
  gone: ['row-boat', 'sandcastle', 'deck-chair', 'parasol', 'net-rack', 'haze'],
  guests: [
    surface('ground', 560, 800, 1440, { depth: 40, scale: [0.8, 0.8], fill: 0.25 }),
    thing('grand-piano', 1120, 940, { on: 'ground', scale: 0.66 }),
    thing('wolf-serenade', 1640, 930, { on: 'ground', scale: 0.95 }),
    thing('campfire', 640, 960, { on: 'ground' }),
    thing('lantern', 1400, 980, { on: 'ground' }),
  ],
  tags: ['beach', 'sea', 'music'],
  colours: ['violet', 'gold', 'teal', 'cream'],
});
