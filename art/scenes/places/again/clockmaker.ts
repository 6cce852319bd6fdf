import { again } from '../../again';
import { night } from '../../lights';
import { surface, thing } from '../../place';
import clockmaker from '../clockmaker';

/** Now the clocks may do as they like. */
export default again(clockmaker, {
  name: 'Clockmaker after midnight',
  mirrored: true,
  light: night([900, 400]),
  dyes: { coral: 'teal', gold: 'sky' },
  gone: ['tortoise-clockmaker'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('clocks-run', 640, 1000, { scale: 0.85 }),
    thing('dormouse-dome', 1080, 990, { scale: 0.95 }),
    thing('badger-cocoa', 1560, 1020, { scale: 0.95 }),
  ],
  tags: ['clocks', 'home', 'tool'],
  colours: ['teal', 'gold', 'plum', 'cream'],
});
