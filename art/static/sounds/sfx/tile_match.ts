import { celesta, effect, marimba } from '../../../workshop/sound';

/** They belong together! One friendly note that the game plays higher and higher, the cards five times over. */
export default effect({ length: 0.8, family: 'found', volume: 1.25, low: 200, warm: 0.1, fade: 0.5 }, desk => {
  desk.add(marimba('A4', { vel: 0.85 }), { room: 0.12 });
  desk.add(celesta('A4', { vel: 0.55 }), { gain: -5, room: 0.2 });
});
