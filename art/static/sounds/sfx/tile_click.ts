import { brush, effect, filter, wood } from '../../../workshop/sound';

/** A wooden tile is set down on cloth. */
export default effect({ length: 0.1, family: 'touch', low: 150, warm: 0.1, fade: 0.04 }, desk => {
  desk.add(wood('D5', { vel: 0.5, bright: -0.6 }));
  desk.add(filter(brush(0, { vel: 0.25 }), 'low', 1800), { gain: -12 });
});
