import { brush, effect, shape, travel, whoosh } from '../../../workshop/sound';

/** Something light flies off: a flick, then air. It's played slower and faster, so nothing in it rings. */
export default effect({ length: 0.5, family: 'ui', low: 160, warm: 0.1, fade: 0.2 }, desk => {
  desk.add(shape(brush(0, { vel: 0.5 }), [0, 1], [0.07, 0, 2]), { at: 0.005, gain: 1, pan: -0.2 });
  desk.add(travel(whoosh(0.46, { seed: 3, from: 1300, peak: 3100, to: 700, at: 0.2, q: 0.8 }), 0.46, -0.2, 0.4));
  desk.add(whoosh(0.4, { seed: 8, from: 500, peak: 1600, to: 500, at: 0.3 }), { at: 0.03, gain: -9 });
});
