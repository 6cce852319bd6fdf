import Phaser from 'phaser';
import { type Living, sceneOf } from '../engine/isAlive';

/** Who holds something of the hub, and by its own end lets go of it. */
export type Holder = Phaser.Game | Living;

const { SLEEP, SHUTDOWN, DESTROY } = Phaser.Scenes.Events;

/** False for what is gone or asleep already: it would hold for ever. */
export function isThere(holder: Holder): boolean {
  if (holder instanceof Phaser.Game) return true;
  const scene = sceneOf(holder);
  return scene !== undefined && scene.sys.settings.status < Phaser.Scenes.SLEEPING;
}

/** Calls back when the holder can't let go any more. Gives the way to stop waiting for that. */
export function whenGone(holder: Holder, callback: () => void): () => void {
  if (holder instanceof Phaser.Game) return () => {};
  const ends: [Phaser.Events.EventEmitter, string][] = [SLEEP, SHUTDOWN, DESTROY].map(event => [
    sceneOf(holder)!.sys.events, // asleep, nothing that it waits for would ever come
    event,
  ]);
  if (!(holder instanceof Phaser.Scene)) ends.push([holder, Phaser.GameObjects.Events.DESTROY]);
  for (const [emitter, event] of ends) emitter.once(event, callback);
  return () => {
    for (const [emitter, event] of ends) emitter.off(event, callback);
  };
}
