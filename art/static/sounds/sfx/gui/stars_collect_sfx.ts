import { celesta, effect, glitter, glock, travel } from '../../../../workshop/sound';

/** Stars fly to the counter: a run of small bells that hurries at the end. */
export default effect({ length: 1.8, low: 250, air: -2, fade: 0.5 }, desk => {
  const run = ['A5', 'C6', 'D6', 'E6', 'D6', 'E6', 'G6', 'A6', 'G6', 'A6', 'C7'];
  run.forEach((note, i) => {
    const at = i * 0.125 - i * i * 0.003;
    const pan = i / 10 - 0.5;
    desk.add(celesta(note, { vel: 0.4 + i * 0.015 }), { at, pan, hall: 0.25 });
    if (i % 3 === 1) desk.add(glock(note, { vel: 0.35 }), { at, pan: -pan, gain: -7, hall: 0.3 });
  });
  const dust = ['E6', 'G6', 'A6', 'C7', 'D7'];
  desk.add(travel(glitter(1.1, dust, { seed: 3, dense: 16, vel: 0.3 }), 1.1), { at: 0.1, gain: -9, hall: 0.3 });
});
