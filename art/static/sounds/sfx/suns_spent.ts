import { effect, harp, vibes, whoosh } from '../../../workshop/sound';

/** The same warm light goes back down, to do something useful. */
export default effect({ length: 1, volume: 0.6, low: 200, fade: 0.4 }, desk => {
  desk.add(whoosh(0.5, { from: 1800, peak: 2200, to: 500, at: 0.1 }), { gain: -21 });
  ['C6', 'A5', 'G5', 'E5', 'C5', 'A4'].forEach((note, i) => {
    const placing = { at: i * 0.06, pan: 0.3 - i * 0.1, room: 0.25 };
    desk.add(harp(note, { vel: 0.55 }), placing);
    desk.add(vibes(note, { vel: 0.4 }), { ...placing, gain: -7 });
  });
});
