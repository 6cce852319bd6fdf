import { bell, celesta, effect, glitter } from '../../../../workshop/sound';

/** The last spark goes out; also where dirt gives way to a clean leaf. */
export default effect({ length: 1, low: 250, fade: 0.5 }, desk => {
  const dust = ['A6', 'G6', 'E6', 'D6', 'C6'];
  desk.add(glitter(0.45, dust, { seed: 6, dense: 20, vel: 0.4, fade: way => 1 - way }), { gain: -5, hall: 0.3 });
  desk.add(celesta('A5', { vel: 0.5 }), { at: 0.02, hall: 0.25 });
  desk.add(bell('E6', { vel: 0.35 }), { at: 0.09, pan: 0.25, gain: -5, hall: 0.35 });
});
