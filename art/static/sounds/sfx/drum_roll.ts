import { effect, random, snare } from '../../../workshop/sound';

/** What's in the chest? The roll swells for as long as it shakes, and breaks off when it opens. */
export default effect({ length: 1.6, family: 'foley', volume: 1.2, low: 130, fade: 0.12 }, desk => {
  const r = random('roll');
  for (let i = 0; i < 38; i++) {
    const side = i % 2 ? 1 : -1;
    const placing = { at: i / 25 + (i ? r.gauss(0.002) : 0), gain: side - 7, pan: side * 0.12, room: 0.15 };
    desk.add(snare(0, { vel: 0.15 + (i / 38) ** 1.5 * 0.6, seed: i }), placing);
  }
});
