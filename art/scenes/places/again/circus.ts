import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import circus from '../circus';

/** Sold out! The moths have come for the lights alone. */
export default again(circus, {
  name: 'Circus at night',
  mirrored: true,
  light: night([960, 300]),
  dyes: { coral: 'violet', gold: 'teal' },
  gone: ['podium', 'elephant-ballet'],
  guests: [
    surface('ground', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('clown-car', 480, 980, { on: 'ground', scale: 0.85 }),
    thing('lemur-ringmaster', 1030, 1000, { on: 'ground', scale: 0.8 }),
    thing('lion-strongman', 1570, 1020, { on: 'ground', scale: 0.85 }),
  ],
  tags: ['circus', 'fair', 'toys'],
  colours: ['violet', 'teal', 'gold', 'coral'],
});
