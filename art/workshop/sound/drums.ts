import { filter } from './filters';
import { wood } from './mallets';
import type { Touch } from './pluck';
import { add, hz, type Mono, noise, type Point, random, rate, scale, sec, shape, silence } from './signal';

type Note = string | number;
const turn = 2 * Math.PI;

const hit = (seconds: number, seed: string, ...points: Point[]) => shape(noise(sec(seconds), random(seed)), ...points);

/** Sines that die away from full strength: hertz, loudness, seconds to fade. */
function ringing(out: Mono, partials: readonly (readonly [number, number, number])[]): Mono {
  for (const [frequency, loudness, fade] of partials) {
    const loss = 10 ** (-3 / (fade * rate));
    let strength = loudness;
    for (let i = 0; i < out.length; i++) {
      out[i]! += strength * Math.sin((turn * frequency * i) / rate);
      strength *= loss;
    }
  }
  return out;
}

// The note of a drum counts for nothing but the timpani: all others have their own.

export function shaker(_: Note, { vel = 0.5, seed = 1 }: Touch = {}): Mono {
  const grains = hit(0.12, `sh${seed}`, [0, 0], [0.012, 0.6, 0.6], [0.022, 1], [0.12, 0, 2.5]);
  return scale(filter(filter(grains, 'band', 6200, 0.9), 'low', 9500), 0.7 * vel);
}

/** A light tap with the brush. */
export function brush(_: Note, { vel = 0.5, seed = 1 }: Touch = {}): Mono {
  const tap = hit(0.2, `br${seed}`, [0, 0], [0.002, 1], [0.03, 0.35, 2], [0.2, 0, 2]);
  return scale(filter(filter(tap, 'band', 2600, 0.5), 'low', 7000), vel);
}

/** The brush drawn round the skin. */
export function swish(_: Note, { vel = 0.5, dur = 0.4, seed = 1 }: Touch = {}): Mono {
  const air = noise(sec(dur + 0.1), random(`sw${seed}`), 'pink');
  shape(air, [0, 0], [dur * 0.6, 1, 0.8], [dur + 0.1, 0, 1.5]);
  return scale(filter(filter(air, 'band', 3200, 0.6), 'high', 900), 0.6 * vel);
}

/** A soft hand on a wooden box. */
export function thump(_: Note, { vel = 0.6, seed = 1 }: Touch = {}): Mono {
  let phase = 0;
  const skin = silence(0.28).map((_value, i) => {
    phase += (turn * (78 + 70 * Math.exp(-i / rate / 0.018))) / rate;
    return Math.sin(phase);
  });
  shape(skin, [0, 0], [0.003, 1], [0.28, 0, 4]);
  const knock = hit(0.04, `th${seed}`, [0, 0], [0.001, 1], [0.04, 0, 3]);
  return scale(add(skin, filter(knock, 'band', 480, 1), 0, 0.9), 0.75 * vel);
}

export function clap(_: Note, { vel = 0.6, seed = 1 }: Touch = {}): Mono {
  const r = random(`cl${seed}`);
  const hands = silence(0.22);
  for (const at of [0, r.range(0.008, 0.012), r.range(0.018, 0.024)]) {
    add(hands, hit(0.15, `${seed}${at}`, [0, 0], [0.001, 1], [0.012, 0.3, 2], [0.15, 0, 3]), sec(at), 0.6);
  }
  return scale(filter(filter(hands, 'band', 1500, 0.9), 'low', 6000), 3 * vel);
}

export function snare(_: Note, { vel = 0.6, seed = 1 }: Touch = {}): Mono {
  const wires = hit(0.2, `sn${seed}`, [0, 0], [0.001, 1], [0.2, 0, 3.5]);
  filter(filter(wires, 'high', 1200), 'low', 4200);
  return scale(add(wires, wood(196, { vel, seed }), 0, 1.2), 0.5 * vel);
}

export function cymbal(_: Note, { vel = 0.6, dur = 2, seed = 1 }: Touch = {}): Mono {
  const r = random(`cy${seed}`);
  const wash = hit(dur, `cy${seed}`, [0, 0], [0.004, 1], [0.15, 0.5, 2], [dur, 0, 3]);
  filter(filter(wash, 'high', 3200), 'low', 7000);
  const metal = silence(dur);
  for (let k = 0; k < 24; k++) {
    const [frequency, phase, strength] = [r.range(900, 7500), r() * turn, r.range(0.2, 1)];
    for (let i = 0; i < metal.length; i++) metal[i]! += strength * Math.sin((turn * frequency * i) / rate + phase);
  }
  shape(metal, [0, 0], [0.006, 1], [dur * 0.8, 0, 3]);
  return scale(add(wash, metal, 0, 0.05), 0.5 * vel);
}

export function triangle(_: Note, { vel = 0.5 }: Touch = {}): Mono {
  const steel = ringing(silence(1.4), [
    [4180, 1, 1.4],
    [5230, 0.5, 0.9],
    [6890, 0.5, 0.7],
    [9100, 0.2, 0.4],
  ]);
  return scale(shape(steel, [0, 0], [0.0006, 1], [1.3, 1], [1.4, 0]), 0.12 * vel);
}

export function timpani(note: Note, { vel = 0.6, seed = 1 }: Touch = {}): Mono {
  const pitch = hz(note);
  const skin = ringing(silence(1.8), [
    [pitch, 1, 1.8],
    [pitch * 1.5, 0.5, 1.2],
    [pitch * 1.99, 0.35, 0.9],
    [pitch * 2.44, 0.15, 0.6],
  ]);
  const felt = hit(0.05, `ti${seed}`, [0, 0], [0.002, 1], [0.05, 0, 3]);
  add(skin, filter(felt, 'low', 600), 0, 0.8);
  return scale(shape(skin, [0, 0], [0.003, 1], [1.6, 1], [1.8, 0]), 0.4 * vel);
}
