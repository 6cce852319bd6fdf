import { expect, test } from 'vitest';
import { readAudio, writeAudio } from './audioFile';
import { Desk } from './Desk';
import { judge } from './judge';
import { momentLoudness, truePeak, wholeLoudness } from './loudness';
import { wind } from './nature';
import { harp } from './pluck';
import { rate, type Stereo, scale, tone } from './signal';
import { spectrum } from './spectrum';

test('the meters agree with the standard', () => {
  const sine = tone(997, 5);
  expect(wholeLoudness([sine, new Float32Array(sine.length)])).toBeCloseTo(-3.01, 1);
  const betweenSamples = Float32Array.from({ length: rate }, (_, i) => Math.sin((Math.PI / 2) * i + Math.PI / 4));
  expect(Math.abs(truePeak([betweenSamples, betweenSamples]))).toBeLessThan(0.3);
});

/** An evening's bed that closes to a loop. */
function bed(): Stereo {
  const desk = new Desk(4, 4)
    .bed(wind(6, { tone: 1200 }), { over: 2 })
    .add(harp('C5'), { at: 3.5, gain: -20, hall: 0.4 });
  return desk.finish({ family: 'ambience', loop: true, warm: 0, low: 300 });
}

test('a loop keeps its exact length and closes without a click, as mp3 and as ogg', async () => {
  const loop = bed();
  const seconds = loop[0].length / rate;
  for (const format of ['mp3', 'ogg'] as const) {
    const played = await readAudio(await writeAudio(loop, format, { loop: true, quality: 7 }), format);
    expect(played[0].length).toBe(loop[0].length);
    expect(judge(played, { family: 'ambience', loop: true, seconds })).toEqual([]);
  }
});

test('the build hears what a player would', () => {
  const chime = new Desk(0.6).add(harp('A5')).finish({ family: 'fx' });
  const expected = { family: 'fx', loop: false, seconds: 0.6 } as const;
  const faults = (sound: Stereo, more = {}) => judge(sound, { ...expected, ...more }).join('; ');
  const each = (change: (channel: Float32Array, side: number) => Float32Array) => chime.map(change) as Stereo;
  expect(faults(chime)).toBe('');
  expect(momentLoudness(chime)).toBeCloseTo(-22, 0);
  expect(faults(each(channel => scale(channel.slice(), 0.5)))).toContain('loudness');
  expect(faults(each(channel => scale(channel.slice(), 20).map(value => Math.max(-1, Math.min(1, value)))))).toContain(
    'clipped',
  );
  expect(faults(each((channel, side) => scale(channel.slice(), side ? 1 : -1)))).toContain('mono');
  expect(
    faults(
      each(channel => channel.slice(0, 9000)),
      { seconds: 9000 / rate },
    ),
  ).toContain('ends with a jump');
  expect(faults(each(channel => Float32Array.of(...new Float32Array(900), ...channel)))).toContain('silence first');
  expect(faults(chime, { seconds: 1 })).toContain('length');
  expect(faults(chime, { volume: 0.5 })).toContain('want -16.0');
  expect(faults(chime, { family: 'music' })).toContain('thin: only');
  const cut = bed().map(channel => channel.slice(0, 150_001)) as Stereo;
  expect(faults(cut, { family: 'ambience', loop: true, seconds: 150_001 / rate })).toContain('clicks at the seam');
});

test('the spectrum of a moment that begins before the sound holds what is already heard', () => {
  expect(Math.max(...spectrum(tone(440, 0.2), -900, 2048))).toBeGreaterThan(0.1);
});
