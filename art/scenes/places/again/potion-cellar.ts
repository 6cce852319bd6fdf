import { again } from '../../again';
import { morning } from '../../lights';
import { surface, thing } from '../../place';
import potionCellar from '../potion-cellar';

/** The witch has a day off. Her guests tidy up, as they understand it. */
export default again(potionCellar, {
  name: 'Potion cellar by day',
  mirrored: true,
  light: morning([900, 380]),
  dyes: { violet: 'moss', teal: 'coral', plum: 'oak' },
  gone: ['mouse-giant', 'llama-witch'],
  guests: [
    surface('floor', 60, 900, 1920, { depth: 40, scale: [0.85, 0.85], fill: 0.2 }),
    thing('guinea-pig-lab', 470, 1010, { scale: 0.85 }),
    thing('dog-hoover', 1060, 1020, { scale: 0.75 }),
    thing('frog-captain', 1580, 1030),
  ],
  tags: ['potion', 'kitchen'],
  colours: ['moss', 'gold', 'coral', 'cream'],
});
