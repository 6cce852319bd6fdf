import { coin, effect, marimba, wood } from '../../../workshop/sound';

/** A small latch: a clear, short pitch. It's slowed, layered and turned down for popups, cards and the wheel. */
export default effect({ length: 0.16, family: 'ui', volume: 0.5, low: 200, warm: 0.1, fade: 0.06 }, desk => {
  desk.add(wood('A5', { vel: 0.6 }));
  desk.add(marimba('A5', { vel: 0.6, dur: 0.05 }), { gain: -4 });
  desk.add(coin('A6', { vel: 0.3 }), { gain: -14 });
});
