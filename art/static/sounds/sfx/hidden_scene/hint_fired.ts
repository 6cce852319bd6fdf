import { bell, effect, glitter, travel, whoosh } from '../../../../workshop/sound';

/** Dust flies from left to right and lights up: look here. It's played at any pitch, so only octaves and fifths ring. */
export default effect({ length: 1.4, low: 250 }, desk => {
  const dust = ['A4', 'E5', 'A5', 'E6', 'A6', 'E7'];
  const rise = (way: number) => 0.3 + 0.7 * way;
  desk.add(travel(whoosh(0.75, { from: 600, peak: 3600, to: 2200, at: 0.75 }), 0.75), { gain: -10, hall: 0.2 });
  desk.add(travel(glitter(0.65, dust, { seed: 4, dense: 20, vel: 0.5, fade: rise }), 0.7), { gain: -2, hall: 0.25 });
  desk.add(bell('A5', { vel: 0.5 }), { at: 0.68, pan: 0.35, gain: -2, hall: 0.35 });
});
