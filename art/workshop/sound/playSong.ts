import { chorus, Desk, type Placing } from './Desk';
import { isSinger, type Player, players, type Singer, singers } from './instruments';
import { type Note, scoreOf } from './notes';
import type { Part, Song } from './Song';
import { hertzOfKey, type Sound, type Stereo } from './signal';

const tail = 6; // seconds in which the last notes may ring

/** Plays a song as the rules of its family want it. */
export function playSong(song: Song): Stereo {
  const { family, volume, loop, air, length } = song;
  return onDesk(song).finish({
    family,
    volume,
    loop,
    body: -3,
    air,
    warm: 0.2,
    low: 35,
    fade: length && Math.min(1.2, length * 0.35),
  });
}

/** One part alone, dry and as loud as it is in the mix. */
export const playPart = (song: Song, name: string): Stereo => onDesk(song, name).dry;

function onDesk(song: Song, only?: string): Desk {
  const { parts, length } = scoreOf(song);
  const desk = new Desk(song.length ?? length, tail);
  for (const [name, notes] of Object.entries(parts)) {
    const part = song.parts[name];
    if (!part || (only && name !== only)) continue;
    const { gain, hall, room } = part;
    const pan = part.pan / 100;
    if (!part.chorus) {
      playOn(desk, name, part, notes, { gain, hall, room, pan });
      continue;
    }
    const own = new Desk(desk.length, tail);
    playOn(own, name, part, notes, { pan });
    desk.add(chorus(own.dry, { mix: part.chorus }), { gain, hall, room });
  }
  return desk;
}

function playOn(desk: Desk, name: string, { instrument }: Part, notes: Note[], placing: Placing): void {
  if (isSinger(instrument)) singOn(desk, name, instrument, notes, placing);
  else strikeOn(desk, instrument, notes, placing);
}

/** Notes that sound the same are made once; three in turn, so that they don't rattle. */
function strikeOn(desk: Desk, player: Player, notes: Note[], placing: Placing): void {
  const made = new Map<string, Sound>();
  notes.forEach((note, i) => {
    const vel = Math.round(note.vel * 25) / 25;
    const dur = Math.ceil(note.dur * 20) / 20;
    const seed = i % 3;
    const name = [note.key, vel, dur, seed].join();
    const sound = made.get(name) ?? players[player](hertzOfKey(note.key), { vel, dur, seed });
    made.set(name, sound);
    desk.add(sound, { ...placing, at: note.at });
  });
}

/** One breath at a time: notes that follow each other without a rest. */
function singOn(desk: Desk, name: string, singer: Singer, notes: Note[], placing: Placing): void {
  let phrase: Note[] = [];
  const sing = () => {
    const [first] = phrase;
    if (!first) return;
    const line = phrase.map(({ key, at, dur, vel, short }) => {
      return { note: hertzOfKey(key), at: at - first.at, dur: dur * (short ? 1 : 0.985), vel, slur: !short };
    });
    const sound = singers[singer](line, { seed: `${name}${first.at.toFixed(2)}` });
    desk.add(sound, { ...placing, at: first.at });
    phrase = [];
  };
  notes.forEach((note, i) => {
    const last = notes[i - 1];
    if (last && note.beat > last.beat + last.beats + 0.01) sing();
    if (last && !note.short && phrase.length) last.dur = Math.max(0.04, note.at - last.at);
    phrase.push(note);
  });
  sing();
}
