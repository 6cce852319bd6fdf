import { celesta, effect, marimba } from '../../../../workshop/sound';

/** Found! One pure pitch that climbs with every find in a row: wood to touch, a small bell an octave up to shine. */
export default effect({ length: 1.2, family: 'found', volume: 0.5, low: 200, warm: 0.1, fade: 0.7 }, desk => {
  desk.add(marimba('A4', { vel: 0.75 }), { gain: -6, room: 0.12 });
  desk.add(celesta('A5', { vel: 0.6 }), { hall: 0.35 });
});
