/** Pictures of sound: the wave above, its spectrum below (50 Hz to 16 kHz, each line an A). */
import sharp from 'sharp';
import { lettered } from '../lettering';
import { scoreOf } from './notes';
import type { Song } from './Song';
import { clamp, decibelsOf, type Mono, rate, type Stereo } from './signal';
import { middleOf, spectrum } from './spectrum';

export interface Shown {
  title: string;
  sound: Stereo;
}

const width = 720;
const waveHeight = 70;
const height = 200;
const head = 24;
const lowest = 50;
const octaves = Math.log2(320);

const heat = [
  [8, 10, 24],
  [36, 22, 78],
  [112, 30, 110],
  [190, 55, 88],
  [240, 120, 50],
  [252, 205, 90],
  [255, 255, 225],
] as const;

/** From dark blue (quiet) to white (loud); `strength` from 0 to 1. */
function colourOf(strength: number): number[] {
  const place = clamp(strength, 0, 0.999) * (heat.length - 1);
  const [from, to] = [heat[Math.floor(place)]!, heat[Math.floor(place) + 1]!];
  return from.map((value, i) => value + (to[i]! - value) * (place % 1));
}

function spectrogram(sound: Stereo): Promise<Buffer> {
  const middle = middleOf(sound);
  const size = middle.length > rate * 8 ? 8192 : middle.length > rate ? 4096 : 2048;
  const pixels = Buffer.alloc(width * height * 3);
  for (let x = 0; x < width; x++) {
    const bins = spectrum(middle, Math.round(((x + 0.5) / width) * middle.length - size / 2), size);
    for (let y = 0; y < height; y++) {
      const [from, to] = [y, y + 1].map(row => (lowest * 2 ** ((octaves * row) / height) * size) / rate) as [
        number,
        number,
      ];
      const loudest = bins.subarray(Math.floor(from), Math.ceil(to)).reduce((most, value) => Math.max(most, value), 0);
      pixels.set(colourOf((decibelsOf(loudest) + 92) / 78), ((height - 1 - y) * width + x) * 3);
    }
  }
  return sharp(pixels, { raw: { width, height, channels: 3 } })
    .png()
    .toBuffer();
}

/** The outline of a channel, drawn to the sound's own peak. */
function wave(channel: Mono, peak: number, side: -1 | 1): string {
  const per = channel.length / width;
  const columns = Array.from({ length: width }, (_, x) => {
    const part = channel.subarray(Math.floor(x * per), Math.ceil((x + 1) * per));
    const level = part.reduce((most, value) => Math.max(most, Math.abs(value)), 0) / (peak || 1);
    return `L${x} ${(waveHeight / 2) * (1 + side * level)}`;
  });
  return `M0 ${waveHeight / 2}${columns.join('')}L${width} ${waveHeight / 2}Z`;
}

const text = (x: number, y: number, words: string, fill = '#FFDC96') =>
  `<text x="${x}" y="${y}" font-size="17" fill="${fill}">${words.replace(/[&<>]/g, ' ')}</text>`;

async function pictureOf({ title, sound }: Shown): Promise<Buffer> {
  const peak = Math.max(...sound.map(channel => channel.reduce((most, value) => Math.max(most, Math.abs(value)), 0)));
  const lines = [110, 220, 440, 880, 1760, 3520, 7040].map(pitch => {
    const y = head + waveHeight + height * (1 - Math.log2(pitch / lowest) / octaves);
    return `<path d="M0 ${y}H${width}" stroke="#8890A0" stroke-dasharray="2 6"/>${text(4, y - 3, `${pitch}`, '#AAB0C0')}`;
  });
  const caption = `${title}   ${(sound[0].length / rate).toFixed(2)} s   ${decibelsOf(peak).toFixed(0)} dB`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${head + waveHeight + height}">
<g transform="translate(0 ${head})"><path d="${wave(sound[0], peak, -1)}" fill="#8CCDEB"/><path d="${wave(sound[1], peak, 1)}" fill="#6EB496"/></g>
${lines.join('')}${text(4, 17, caption)}</svg>`;
  return sharp({ create: { width, height: head + waveHeight + height, channels: 3, background: '#121420' } })
    .composite([
      { input: await spectrogram(sound), left: 0, top: head + waveHeight },
      { input: Buffer.from(lettered(svg)), left: 0, top: 0 },
    ])
    .png()
    .toBuffer();
}

/** All sounds on one sheet, two in a row. */
export async function drawSounds(sounds: Shown[], file: string): Promise<void> {
  const gap = 12;
  const across = Math.min(2, sounds.length);
  const high = head + waveHeight + height + gap;
  const pictures = await Promise.all(sounds.map(pictureOf));
  await sharp({
    create: {
      width: across * (width + gap) + gap,
      height: Math.ceil(sounds.length / across) * high + gap,
      channels: 3,
      background: '#2A2C38',
    },
  })
    .composite(
      pictures.map((input, i) => {
        return { input, left: gap + (i % across) * (width + gap), top: gap + Math.floor(i / across) * high };
      }),
    )
    .png()
    .toFile(file);
}

const inks = ['#FFCD5A', '#78C8F0', '#F0826E', '#96DC8C', '#C896F0', '#F0AAD2', '#A0AABE', '#E6E6E6', '#8CA05A'];

/** A song as a piano roll: it should show waves and holes, not a wall. */
export async function drawScore(song: Song, file: string): Promise<void> {
  const { parts, chords, bars } = scoreOf(song);
  const keys = Object.values(parts).flatMap(notes => notes.map(note => note.key));
  const [low, high] = [Math.min(...keys) - 1, Math.max(...keys) + 1];
  const [beatWidth, row] = [Math.max(6, 1500 / (bars * song.beats)), 9];
  const bottom = 30 + (high - low) * row;
  const notes = Object.entries(parts).flatMap(([name, played], i) => {
    const ink = inks[i % inks.length]!;
    const blocks = played.map(
      ({ key, beat, beats, vel }) =>
        `<rect x="${beat * beatWidth}" y="${30 + (high - key) * row}" width="${beats * beatWidth - 1}" height="${row - 1}" fill="${ink}" opacity="${0.4 + 0.6 * vel}"/>`,
    );
    return [...blocks, text(10 + i * 110, bottom + 22, name, ink)];
  });
  const grid = Array.from({ length: bars + 1 }, (_, bar) => {
    return `<path d="M${bar * song.beats * beatWidth} 24V${bottom}" stroke="${bar % 4 ? '#30333F' : '#666C80'}"/>`;
  });
  const names = chords.map(({ name, beat }) => text(beat * beatWidth + 2, 18, name, '#AAB0C0'));
  const [w, h] = [Math.ceil(bars * song.beats * beatWidth), bottom + 32];
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}"><rect width="${w}" height="${h}" fill="#121420"/>${[...grid, ...notes, ...names].join('')}</svg>`;
  await sharp(Buffer.from(lettered(svg)))
    .png()
    .toFile(file);
}
