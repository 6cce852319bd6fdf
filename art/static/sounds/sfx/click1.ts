import { effect, wood } from '../../../workshop/sound';

/** A piece is picked up. */
export default effect({ length: 0.12, family: 'ui', low: 150, warm: 0.1, fade: 0.05 }, desk => {
  desk.add(wood('G5', { vel: 0.55, bright: -0.4 }));
});
