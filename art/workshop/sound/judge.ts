/** Ears for the build: measures a finished sound and says in words what to mend. */
import { type Family, loudnessFor, rulesOf } from './families';
import { filter } from './filters';
import { momentLoudness, truePeak, wholeLoudness } from './loudness';
import { type Mono, rate, type Stereo, sec } from './signal';
import { brightness, edges, middleOf, roughness } from './spectrum';

export interface Expected {
  family: Family;
  /** At which the game plays it. */
  volume?: number;
  loop: boolean;
  seconds: number;
}

const limits = {
  peak: -1, // dB true peak, decoded
  length: 0.02, // seconds off
  start: 0.012, // silence before an effect: the finger feels it
  end: 0.3, // silence after a sound
  click: 9, // dB by which a jump may stand out
  edge: -30, // dB under the sound's peak where it starts and ends
  mono: 3.3, // dB lost when both sides become one; two noises of their own lose 3
  small: 7, // dB lost on a speaker without bass
};

export function judge(sound: Stereo, expected: Expected): string[] {
  const { family, volume, loop, seconds } = expected;
  const rules = rulesOf(family);
  const target = loudnessFor(family, volume);
  const loudness = rules.measure === 'whole' ? wholeLoudness(sound, loop) : momentLoudness(sound);
  const peak = truePeak(sound);
  const bright = brightness(sound);
  const { bass, air } = rules.bass ? edges(sound) : { bass: 100, air: 100 };
  const rough = rules.rough === undefined ? 0 : roughness(sound);
  const length = sound[0].length / rate;
  const middle = middleOf(sound);
  const small = filter(filter(middle.slice(), 'high', 350), 'high', 350);
  const now = momentLoudness(sound);
  const lostIn = (channel: Mono) => now - momentLoudness([channel, channel]);
  const [lostInMono, lostOnPhone] = [lostIn(middle), lostIn(small)];
  const complaints: [boolean, string][] = [
    [
      Math.abs(loudness - target) > rules.tolerance,
      `loudness ${loudness.toFixed(1)}, want ${target.toFixed(1)} ± ${rules.tolerance}`,
    ],
    [peak > limits.peak, `true peak ${peak.toFixed(1)} dB`],
    [isClipped(sound), 'clipped'],
    [offset(sound) > 0.002, `DC ${offset(sound).toFixed(4)}`],
    [
      Math.abs(length - seconds) > (loop ? 0.00003 : limits.length),
      `length ${length.toFixed(3)} s, want ${seconds.toFixed(3)}`,
    ],
    [bright > rules.bright, `harsh: the spectrum's centre is at ${bright.toFixed(0)} Hz`],
    [rough > (rules.rough ?? 0), `rough: ${rough.toFixed(2)}`],
    [bass < (rules.bass ?? 0), `thin: only ${bass.toFixed(1)}% of it lies under 250 Hz`],
    [air < (rules.air ?? 0), `dull: only ${air.toFixed(1)}% of it lies over 4 kHz`],
    [lostInMono > limits.mono, `loses ${lostInMono.toFixed(1)} dB in mono`],
    [lostOnPhone > limits.small, `loses ${lostOnPhone.toFixed(1)} dB on a phone's speaker`],
    ...(loop ? seamFaults(sound, rules.seam ?? 9) : edgeFaults(sound, peak, family)),
  ];
  return complaints.filter(([wrong]) => wrong).map(([, text]) => text);
}

function seamFaults(sound: Stereo, most: number): [boolean, string][] {
  const click = clickAt(sound, 0, true);
  const step = seamStep(sound);
  return [
    [click > limits.click, `clicks at the seam, ${click.toFixed(0)} dB`],
    [Math.abs(step) > most, `loudness steps ${step.toFixed(1)} dB at the seam`],
  ];
}

function edgeFaults(sound: Stereo, peak: number, family: Family): [boolean, string][] {
  const { start, end } = pauses(sound);
  const edge = Math.max(...sound.map(channel => Math.max(Math.abs(channel[0]!), Math.abs(channel.at(-1) ?? 0))));
  const jump = 20 * Math.log10(edge + 1e-5) - peak;
  return [
    [jump > limits.edge, `starts or ends with a jump (${jump.toFixed(0)} dB)`],
    [start > limits.start && !['win', 'jingle'].includes(family), `${(start * 1000).toFixed(0)} ms of silence first`],
    [end > limits.end, `${end.toFixed(2)} s of silence last`],
  ];
}

/** Seconds below -60 dB at each end. */
function pauses(sound: Stereo): { start: number; end: number } {
  const { length } = sound[0];
  const first = Math.min(...sound.map(channel => channel.findIndex(isHeard)).map(i => (i < 0 ? length : i)));
  const last = Math.max(...sound.map(channel => channel.findLastIndex(isHeard)));
  return { start: first / rate, end: (length - 1 - last) / rate };
}
const isHeard = (value: number) => Math.abs(value) > 0.001;

/** A click is a burst of highs that nothing around it explains: how many decibels it stands out. Over 9 is heard. */
export function clickAt(sound: Stereo, at: number, loop = false): number {
  const inOne = (channel: Mono) => {
    const { length } = channel;
    const get = (i: number) => channel[loop ? (i + 2 * length) % length : i] ?? 0;
    const jolt = (i: number) => Math.abs(get(i + 1) - 3 * get(i) + 3 * get(i - 1) - get(i - 2));
    let [here, near, power] = [0, 0, 0];
    for (let k = -3; k <= 3; k++) here = Math.max(here, jolt(at + k));
    for (let k = 8; k < 1200; k++) {
      near = Math.max(near, jolt(at + k), jolt(at - k));
      power += (get(at + k) ** 2 + get(at - k) ** 2) / 2400;
    }
    return 20 * Math.log10((here + 1e-7) / (near + 0.03 * Math.sqrt(power) + 1e-6));
  };
  return Math.max(...sound.map(inOne));
}

/** By how many decibels the loudness steps where the loop closes, 60 ms on either side. */
function seamStep(sound: Stereo): number {
  const width = sec(0.06);
  const power = (from: number, to?: number) =>
    sound.reduce((sum, channel) => channel.subarray(from, to).reduce((all, value) => all + value ** 2, sum), 1e-9);
  return 10 * Math.log10(power(0, width) / power(-width));
}

const offset = (sound: Stereo) =>
  Math.max(...sound.map(channel => Math.abs(channel.reduce((sum, value) => sum + value, 0) / channel.length)));

const isClipped = (sound: Stereo) =>
  sound.some(channel => channel.some((value, i) => Math.abs(value) > 0.999 && Math.abs(channel[i - 1] ?? 0) > 0.999));
