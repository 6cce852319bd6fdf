/**
 * Eyes for the ears: `npx tsx art/workshop/sound/look.ts out.png art/boot/sounds/sfx/button_press.ts …`.
 * Draws sounds (sources, or built files, `@2-5` for a few seconds of them) and says what the build would refuse. Of a
 * song it also draws the score, and tells what a teacher of harmony would mark. `--over song` adds how far the effects
 * stand out of that song: under 10 dB they drown.
 */
import { readFile } from 'node:fs/promises';
import { readAudio } from './audioFile';
import { balanceOf, marksOn } from './harmony';
import { judge } from './judge';
import { readSong } from './Song';
import { rate, type Stereo } from './signal';
import { play } from './sounding';
import { drawScore, drawSounds, type Shown } from './soundPicture';
import { clearance } from './spectrum';

const words = process.argv.slice(2);
const at = words.indexOf('--over');
const [, over] = at < 0 ? [] : words.splice(at, 2);
const [target, ...files] = words;
if (!target || !files.length) {
  console.error('look.ts out.png sound.ts song.song built.mp3@2-5 … [--over song]');
  process.exit(1);
}

async function soundOf(file: string): Promise<Stereo> {
  const built = /\.(mp3|ogg)$/.exec(file)?.[1];
  if (built) return readAudio(await readFile(file), built === 'ogg' ? 'ogg' : 'mp3');
  const { sound, ...expected } = await play(file);
  const faults = judge(sound, { ...expected, seconds: sound[0].length / rate });
  console.log(`${file}: ${faults.join('; ') || 'within the rules'}`);
  return sound;
}

const song = over ? await soundOf(over) : undefined;
const shown: Shown[] = [];
for (const word of files) {
  const [file = '', span] = word.split('@');
  const [from, to] = span?.split('-').map(Number) ?? [];
  const [left, right] = await soundOf(file);
  const cut = (channel: Float32Array) => channel.slice((from ?? 0) * rate, to && to * rate);
  const sound: Stereo = [cut(left), cut(right)];
  shown.push({ title: file.split('/').at(-1) ?? '', sound });
  if (song) console.log(`  stands out of the song by ${clearance(sound, song).toFixed(0)} dB`);
  if (!file.endsWith('.song')) continue;
  const score = readSong(await readFile(file, 'utf8'));
  console.log([score.title, ...marksOn(score), balanceOf(score)].join('\n'));
  await drawScore(score, target.replace(/\.png$/, `-${score.title.replace(/\W+/g, '-').toLowerCase()}.png`));
}
await drawSounds(shown, target);
