import { Desk, type Finish } from './Desk';
import type { AudioFormat } from './formats';
import type { Stereo } from './signal';

/** What a sound must be like. */
export interface EffectRules extends Finish {
  /** Seconds. */
  length: number;
  /** Which files the game wants, on a line of its own; mp3 when left out. */
  formats?: AudioFormat[];
  /** Of the files: 0 is best, 9 smallest. */
  quality?: number;
}

export interface Effect extends EffectRules {
  play(): Stereo;
}

/** An effect: what it must be like, and what to put on the desk. */
export const effect = (rules: EffectRules, make: (desk: Desk) => void): Effect => ({
  ...rules,
  play: () => {
    const desk = new Desk(rules.length, rules.loop ? 4 : 0.5);
    make(desk);
    return desk.finish(rules);
  },
});
