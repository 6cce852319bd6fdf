import { OggVorbisDecoder } from '@wasm-audio-decoders/ogg-vorbis';
import { MPEGDecoder } from 'mpg123-decoder';
import { createMp3Encoder, createOggEncoder } from 'wasm-media-encoders';
import type { AudioFormat } from './formats';
import { clickAt } from './judge';
import { type Mono, rate, type Stereo } from './signal';

/** How a sound is written: `quality` from 0 (best) to 9, for songs 6, for effects 5. */
export interface Writing {
  loop: boolean;
  quality: number;
}

/** The sound as a file of the game. */
export async function writeAudio(sound: Stereo, format: AudioFormat, { loop, quality }: Writing): Promise<Buffer> {
  const write: Write = (part, { finer, level }) => {
    const leveled = level === 1 ? part : changed(part, channel => channel.map(value => value * level));
    return format === 'ogg' ? ogg(leveled, 8 - quality + finer) : mp3(leveled, quality - finer, loop);
  };
  return loop ? smoothest(sound, write, format) : write(sound, { finer: 0, level: 1 });
}

interface Variant {
  /** So much more quality than asked for. */
  finer: number;
  level: number;
}
type Write = (sound: Stereo, variant: Variant) => Promise<Buffer>;
const changed = ([left, right]: Stereo, change: (channel: Mono) => Mono): Stereo => [change(left), change(right)];

const variants = Array.from({ length: 40 }, (_, i) => ({
  finer: 0.25 * Math.floor(i / 8),
  level: 1 - 0.004 * (i % 8),
}));
const smooth = 5; // dB by which the seam may stand out

/**
 * A codec's small errors differ on both sides of a loop's seam and can leave a tick. Hair-fine changes of level, and a
 * little more quality, give other errors: we try them on the loop's ends alone, until the seam is smoother than the
 * music around it.
 */
async function smoothest(sound: Stereo, write: Write, format: AudioFormat): Promise<Buffer> {
  const clickOf = async (bytes: Buffer) => clickAt(await readAudio(bytes, format), 0, true);
  const ends = changed(sound, endsOf);
  let best = { variant: variants[0]!, click: Number.POSITIVE_INFINITY };
  for (const variant of variants) {
    const click = await clickOf(await write(ends, variant));
    if (click < best.click) best = { variant, click };
    if (click > smooth) continue;
    const whole = await write(sound, variant);
    if ((await clickOf(whole)) < smooth) return whole; // seldom other than its ends
  }
  return write(sound, best.variant);
}

const frameSize = 1152; // samples in a frame of mp3
const grid = 8 * frameSize; // blocks of ogg fit into it as well

/** The first and last seconds of a loop. Frames begin where they do in the whole, so they are coded alike. */
function endsOf(channel: Mono): Mono {
  const end = 10 * grid;
  const left = Math.floor((channel.length - 2 * end) / grid) * grid;
  if (left <= 0) return channel;
  const out = new Float32Array(channel.length - left);
  out.set(channel.subarray(0, end));
  out.set(channel.subarray(end + left), end);
  return out;
}

type Encoder = Awaited<ReturnType<typeof createMp3Encoder>> | Awaited<ReturnType<typeof createOggEncoder>>;

function encode(encoder: Encoder, [left, right]: Stereo): Buffer {
  const parts: Buffer[] = [];
  const piece = 65536;
  for (let i = 0; i < left.length; i += piece) {
    parts.push(Buffer.from(encoder.encode([left.slice(i, i + piece), right.slice(i, i + piece)]).slice()));
  }
  parts.push(Buffer.from(encoder.finalize().slice()));
  return Buffer.concat(parts);
}

const encoderDelay = 1105; // silent samples before the sound, once decoded

/**
 * An mp3 that tells its exact start and length. A loop gets a run-in and a run-out of itself, both of the same length,
 * for players that ignore what the file tells: its true start is then (whole - loop) / 2 for every one of them.
 */
async function mp3(sound: Stereo, quality: number, loop: boolean): Promise<Buffer> {
  const { length } = sound[0];
  const framesOfLoop = Math.ceil((length + 2 * (encoderDelay + 1700)) / frameSize);
  const runIn = loop ? Math.floor((framesOfLoop * frameSize - length) / 2) - encoderDelay : 0;
  const wrapped = (channel: Mono) => {
    const out = new Float32Array(length + 2 * runIn + 610);
    for (let i = 0; i < out.length; i++) out[i] = channel[(i - runIn + length) % length]!;
    return out;
  };
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: rate, channels: 2, vbrQuality: quality, outputSampleRate: rate });
  const body = encode(encoder, loop ? [wrapped(sound[0]), wrapped(sound[1])] : sound);
  const frames = framesIn(body);
  const delay = 576 + runIn;
  const padding = frames.length * frameSize - delay - length;
  if (padding < 0 || padding > 4095) throw new Error(`the mp3 has ${padding} samples too many`);
  return Buffer.concat([tagFrame(body, frames, quality, delay, padding), body]);
}

const kilobits = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];

/** Where the frames of an mp3 begin. */
function framesIn(body: Buffer): number[] {
  const starts: number[] = [];
  for (let at = 0; at + 4 <= body.length; ) {
    const [sync, version, size] = [body[at]!, body[at + 1]!, body[at + 2]!];
    if (sync !== 255 || (version & 224) !== 224) throw new Error('the mp3 has lost its frames');
    starts.push(at);
    at += Math.floor((144000 * kilobits[size >> 4]!) / rate) + ((size >> 1) & 1);
  }
  return starts;
}

/** A silent frame before the others, in the layout that players read: number of frames, length, start and end. */
function tagFrame(body: Buffer, frames: number[], quality: number, delay: number, padding: number): Buffer {
  const tag = Buffer.alloc(Math.floor((144000 * 64) / rate));
  const whole = body.length + tag.length;
  tag.set([0xff, 0xfb, 0x50, (body[3]! & 0xf0) | 4]);
  let at = 36;
  at += tag.write('Xing', at, 'latin1');
  at = tag.writeUInt32BE(15, at);
  at = tag.writeUInt32BE(frames.length, at);
  at = tag.writeUInt32BE(whole, at);
  for (let i = 0; i < 100; i++) {
    const place = frames[Math.floor((i / 100) * frames.length)]!;
    at = tag.writeUInt8(Math.min(255, Math.floor((256 * place) / body.length)), at);
  }
  at = tag.writeUInt32BE(Math.round(100 - 10 * quality), at);
  at += tag.write('LAME3.100', at, 'latin1');
  tag.set([4, 160], at);
  at += 10; // eight bytes of loudness, which nobody reads
  tag.set([4, 0, delay >> 4, ((delay & 15) << 4) | (padding >> 8), padding & 255], at);
  at += 9;
  at = tag.writeUInt32BE(whole, at) + 2;
  tag.writeUInt16BE(checksum(tag.subarray(0, at)), at);
  return tag;
}

function checksum(bytes: Buffer): number {
  let sum = 0;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit++) sum = sum & 1 ? (sum >> 1) ^ 0xa001 : sum >> 1;
  }
  return sum;
}

async function ogg(sound: Stereo, quality: number): Promise<Buffer> {
  const encoder = await createOggEncoder();
  encoder.configure({ sampleRate: rate, channels: 2, vbrQuality: quality });
  return numbered(encode(encoder, sound));
}

/** The encoder numbers each stream by chance. All get number 1, so that the same sound gives the same file. */
function numbered(bytes: Buffer): Buffer {
  for (let page = 0; page < bytes.length; ) {
    const segments = bytes[page + 26]!;
    const content = page + 27 + segments;
    const end = bytes.subarray(page + 27, content).reduce((sum, size) => sum + size, content);
    bytes.writeUInt32LE(1, page + 14);
    bytes.writeUInt32LE(0, page + 22);
    bytes.writeUInt32LE(pageChecksum(bytes.subarray(page, end)), page + 22);
    page = end;
  }
  return bytes;
}

function pageChecksum(page: Buffer): number {
  let sum = 0;
  for (const byte of page) {
    sum ^= byte << 24;
    for (let bit = 0; bit < 8; bit++) sum = sum < 0 ? (sum << 1) ^ 0x04c11db7 : sum << 1;
  }
  return sum >>> 0;
}

/** Decodes a file as a player will. */
export async function readAudio(bytes: Uint8Array, format: AudioFormat): Promise<Stereo> {
  const { channelData, sampleRate, errors } = await (format === 'ogg' ? decodeOgg(bytes) : decodeMp3(bytes));
  const [problem] = errors;
  if (problem) throw new Error(`the ${format} cannot be read: ${problem.message}`);
  if (sampleRate !== rate) throw new Error(`the ${format} has ${sampleRate} samples a second, not ${rate}`);
  const [left, right = left] = channelData;
  if (!left || !right) throw new Error(`the ${format} is silent`);
  return [left, right];
}

async function decodeOgg(bytes: Uint8Array) {
  const decoder = new OggVorbisDecoder();
  await decoder.ready;
  const decoded = await decoder.decodeFile(bytes);
  decoder.free();
  return decoded;
}

async function decodeMp3(bytes: Uint8Array) {
  const decoder = new MPEGDecoder();
  await decoder.ready;
  const decoded = decoder.decode(bytes);
  decoder.free();
  return decoded;
}
