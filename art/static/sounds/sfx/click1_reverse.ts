import { effect, marimba, sec, wood } from '../../../workshop/sound';

/** The same piece, but backwards: no, it stays where it was. */
export default effect({ length: 0.16, family: 'touch', low: 150, warm: 0.1, fade: 0.05 }, desk => {
  desk.add(wood('G5', { vel: 0.55, bright: -0.4 }).slice(0, sec(0.045)).reverse());
  desk.add(marimba('D5', { vel: 0.5, dur: 0.05, bright: -1 }), { at: 0.045, gain: -3 });
});
