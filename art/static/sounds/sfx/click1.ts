/*
 * Layers a G5 on wood with the same pitch on marimba, turned down by 5.
 */
import { effect, marimba, wood } from '../../../workshop/sound';

/** A piece is picked up. */
export default effect({ length: 0.16, family: 'ui', volume: 0.5, low: 150, warm: 0.1, fade: 0.07 }, desk => {
  desk.add(wood('G5', { vel: 0.55, bright: -0.4 }));
  desk.add(marimba('G5', { vel: 0.5, dur: 0.04 }), { gain: -5 });
});
