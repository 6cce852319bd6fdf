import { add, rate as perSecond, type Stereo, sec, silentPair } from './signal';

/** How the game plays a sound; the names are the engine's. */
export interface Playing {
  volume?: number;
  rate?: number;
  /** Hundredths of a half tone. */
  detune?: number;
  pan?: number;
  delay?: number;
}

/** Sounds as they are heard when the game plays them together: each faster or slower, softer, aside, later. */
export function asPlayed(voices: readonly (readonly [Stereo, Playing])[]): Stereo {
  const heard = voices.map(([sound, { rate = 1, detune = 0, delay = 0, volume = 1, pan = 0 }]) => {
    return { at: sec(delay), sound: panned(faster(sound, rate * 2 ** (detune / 1200)), pan), volume };
  });
  const out = silentPair(Math.max(...heard.map(({ at, sound }) => at + sound[0].length)) / perSecond);
  for (const { at, sound, volume } of heard)
    out.forEach((channel, side) => void add(channel, sound[side]!, at, volume));
  return out;
}

const faster = (sound: Stereo, times: number): Stereo => {
  const change = (channel: Float32Array) =>
    Float32Array.from({ length: Math.floor(channel.length / times) }, (_, i) => {
      const place = Math.floor(i * times);
      const [here, next] = [channel[place]!, channel[place + 1] ?? 0];
      return here + (i * times - place) * (next - here);
    });
  return [change(sound[0]), change(sound[1])];
};

/** As browsers do it: one side moves over to the other. */
function panned([left, right]: Stereo, pan: number): Stereo {
  if (!pan) return [left, right];
  const angle = ((pan < 0 ? pan + 1 : pan) * Math.PI) / 2;
  const [stays, moves] = pan < 0 ? [left, right] : [right, left];
  const [kept, moved] = pan < 0 ? [Math.cos(angle), Math.sin(angle)] : [Math.sin(angle), Math.cos(angle)];
  const near = stays.map((value, i) => value + moves[i]! * kept);
  const far = moves.map(value => value * moved);
  return pan < 0 ? [near, far] : [far, near];
}
