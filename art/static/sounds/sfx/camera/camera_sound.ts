import { effect, whoosh, wood } from '../../../../workshop/sound';

/** An old shutter opens and closes. */
export default effect({ length: 0.4, family: 'ui', volume: 0.25, low: 180, fade: 0.15 }, desk => {
  desk.add(wood('A5', { vel: 0.5 }));
  desk.add(whoosh(0.12, { peak: 2600 }), { at: 0.01, gain: -14 });
  desk.add(wood('E5', { vel: 0.5, bright: 0.3, seed: 2 }), { at: 0.085, room: 0.1 });
  desk.add(wood('A4', { vel: 0.35, bright: -0.5, seed: 3 }), { at: 0.14, gain: -6, room: 0.1 });
});
