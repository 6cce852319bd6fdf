import { effect, marimba, thump, wood } from '../../../workshop/sound';

/** A small clay pot touches down; played faster, many of them rattle. */
export default effect({ length: 0.2, family: 'small', volume: 0.12, low: 130, warm: 0.1, fade: 0.06 }, desk => {
  desk.add(wood('A5', { vel: 0.6, bright: -1 }));
  desk.add(marimba('E5', { vel: 0.5, dur: 0.08, bright: -1 }));
  desk.add(thump(0, { vel: 0.3 }), { gain: -10 });
});
