import { brush, clap, cymbal, shaker, snare, swish, thump, timpani, triangle } from './drums';
import { pad, strings } from './ensemble';
import { bell, celesta, coin, glock, marimba, musicbox, vibes, wood } from './mallets';
import { piano } from './piano';
import { bass, guitar, harp, pizzicato, ukulele } from './pluck';
import { cello, clarinet, flute, horn, oboe, trumpet, violin, whistle } from './singing';

/** Play whole phrases in one breath or bow. */
export const singers = { cello, clarinet, flute, horn, oboe, trumpet, violin, whistle };
/** Know one pitch only. */
export const drums = { brush, clap, cymbal, shaker, snare, swish, thump, triangle };
const tuned = {
  bass,
  bell,
  celesta,
  coin,
  glock,
  guitar,
  harp,
  marimba,
  musicbox,
  pad,
  piano,
  pizzicato,
  strings,
  timpani,
  ukulele,
  vibes,
  wood,
};
/** Play note by note. */
export const players = { ...tuned, ...drums };

export type Singer = keyof typeof singers;
export type Player = keyof typeof players;
export type Instrument = Singer | Player;

export const isSinger = (name: string): name is Singer => Object.hasOwn(singers, name);
export const isPlayer = (name: string): name is Player => Object.hasOwn(players, name);
export const isDrum = (name: string) => Object.hasOwn(drums, name);
