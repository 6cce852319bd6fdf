/** A, C, D, E and G, in half tones above A: they fit all songs of the mini-games. */
const STEPS = [0, 3, 5, 7, 10];

/** The speed nearest to `rate` at which a sound on A rings with the song. */
export function inTune(rate: number): number {
  const wished = 12 * Math.log2(rate);
  const octave = 12 * Math.floor(wished / 12);
  const steps = [...STEPS, 12].map(step => octave + step);
  const nearest = steps.reduce((best, step) => (Math.abs(step - wished) < Math.abs(best - wished) ? step : best));
  return 2 ** (nearest / 12);
}
