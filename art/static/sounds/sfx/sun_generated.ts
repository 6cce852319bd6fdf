import { effect, harp, marimba, vibes } from '../../../workshop/sound';

/** A ray of sun becomes a thing that one can pick up. */
export default effect({ length: 0.7, volume: 0.6, low: 200, fade: 0.35 }, desk => {
  desk.add(marimba('E5', { vel: 0.5 }), { room: 0.2 });
  desk.add(vibes('A5', { vel: 0.55 }), { at: 0.07, gain: -1, room: 0.3 });
  desk.add(harp('A4', { vel: 0.4 }), { at: 0.07, gain: -6, room: 0.25 });
});
