import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import sweetFactory from '../sweet-factory';

/** The kettle is empty. Now everybody washes up, and brushes. */
export default again(sweetFactory, {
  name: 'Sweet factory in the morning',
  mirrored: true,
  light: morning([900, 330]),
  dyes: { violet: 'teal', rose: 'gold', plum: 'wood' },
  gone: ['hippo-stirring', 'choc-kettle'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('croc-brushing', 430, 1010, { scale: 0.95 }),
    thing('mice-taffy', 1080, 1000, { scale: 0.75 }),
    thing('bear-asleep', 1600, 1030, { scale: 0.85 }),
  ],
  tags: ['sweets', 'kitchen'],
  colours: ['teal', 'rose', 'gold', 'white'],
});
