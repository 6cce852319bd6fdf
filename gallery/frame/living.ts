import type Phaser from 'phaser';

interface Clockwork {
  _active: unknown[];
  _pendingInsertion: unknown[];
}

/** What keeps running or taking memory in a scene. */
export interface Living {
  tweens: number;
  timers: number;
  listeners: number;
  textures: string[];
}

export function countLiving({ tweens, time, events, input, game, scale, textures }: Phaser.Scene): Living {
  const clock = time as unknown as Clockwork; // the engine counts its timers only in private
  const emitters = [events, input, game.events, game.input.events, scale, textures];
  return {
    tweens: tweens.getTweens().length,
    timers: clock._active.length + clock._pendingInsertion.length,
    listeners: emitters
      .flatMap(emitter => emitter.eventNames().map(name => emitter.listenerCount(name)))
      .reduce(sum, 0),
    textures: textures.getTextureKeys(),
  };
}

/** Textures that wait for their next use are no loss. */
const KEPT = /^(dynamicTexture|print)_/;

/** What came on top of `before`. */
export function compareLiving(now: Living, before: Living): Living {
  return {
    tweens: now.tweens - before.tweens,
    timers: now.timers - before.timers,
    listeners: now.listeners - before.listeners,
    textures: now.textures.filter(key => !before.textures.includes(key) && !KEPT.test(key)),
  };
}

const sum = (a: number, b: number) => a + b;
