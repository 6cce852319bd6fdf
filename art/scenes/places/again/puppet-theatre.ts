import { again } from '../../again';
import { evening } from '../../lights';
import { surface, thing } from '../../place';
import puppetTheatre from '../puppet-theatre';

/** Between two plays there is time for another one. */
export default again(puppetTheatre, {
  name: 'Behind the curtain',
  mirrored: true,
  light: evening([1024, 240]),
  dyes: { coral: 'teal', brick: 'plum' },
  gone: ['spider-puppeteer', 'threads'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('puppet-dayoff', 460, 960, { scale: 0.9 }),
    thing('rabbit-magician', 1040, 990, { scale: 0.72 }),
    thing('sloth-prompter', 1580, 1010, { scale: 0.95 }),
  ],
  tags: ['puppets', 'music', 'circus'],
  colours: ['teal', 'gold', 'coral', 'cream'],
});
