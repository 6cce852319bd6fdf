import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { readAudio, writeAudio } from './audioFile';
import type { Effect } from './effect';
import type { Family } from './families';
import type { AudioFormat } from './formats';
import { judge } from './judge';
import { playSong } from './playSong';
import { readSong } from './Song';
import { rate, type Stereo } from './signal';

/** A sound of the game: its place without ending, and the song or effect it comes from. */
export interface SoundOrder {
  source: string;
  sound: string;
  format: AudioFormat;
}

interface Played {
  sound: Stereo;
  family: Family;
  volume: number;
  loop: boolean;
  quality: number;
}

/** Plays a source: a `.song`, or a module whose default export is an effect. */
export async function play(source: string): Promise<Played> {
  if (source.endsWith('.song')) {
    const song = readSong(await readFile(source, 'utf8'));
    const { family, volume, loop, quality = loop ? 6 : 5 } = song;
    return { sound: playSong(song), family, volume, loop, quality };
  }
  const { default: effect }: { default?: Effect } = await import(pathToFileURL(resolve(source)).href);
  if (!effect?.play) throw new Error('its default export must be an effect');
  const { family = 'fx', volume = 1, loop = false, quality = loop ? 7 : 5 } = effect;
  return { sound: effect.play(), family, volume, loop, quality };
}

/** Writes the sound's file, once its decoded sound is within the rules. */
export async function make({ source, sound: place, format }: SoundOrder, assets: string): Promise<void> {
  const { sound, family, volume, loop, quality } = await play(source);
  const bytes = await writeAudio(sound, format, { loop, quality });
  const faults = judge(await readAudio(bytes, format), { family, volume, loop, seconds: sound[0].length / rate });
  if (faults.length) throw new Error(`as ${format}: ${faults.join('; ')}`);
  const file = join(assets, `${place}.${format}`);
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, bytes);
}
