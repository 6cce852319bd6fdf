import { effect, marimba, wood } from '../../../workshop/sound';

/** A soft tap on wood, dry. The most played sound of all: short, dull, quiet. */
export default effect({ length: 0.15, family: 'ui', low: 120, warm: 0.1 }, desk => {
  desk.add(wood('A5', { vel: 0.45, bright: -1 }));
  desk.add(marimba('A5', { vel: 0.5, dur: 0.03 }), { gain: -7 });
});
