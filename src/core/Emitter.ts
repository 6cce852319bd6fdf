import type Phaser from 'phaser';

/** An event's name, and the arguments that come with it. */
export type EventPayloads<Events> = { [Name in keyof Events]: unknown[] };

/** The engine's emitter, which takes only the events of its table, each with its own payload. */
export interface Emitter<Events extends EventPayloads<Events>>
  extends Omit<Phaser.Events.EventEmitter, 'on' | 'once' | 'off' | 'emit'> {
  on<Name extends keyof Events>(event: Name, listener: Listener<Events[Name]>, context?: unknown): this;
  once<Name extends keyof Events>(event: Name, listener: Listener<Events[Name]>, context?: unknown): this;
  off<Name extends keyof Events>(event: Name, listener?: Listener<Events[Name]>, context?: unknown): this;
  emit<Name extends keyof Events>(event: Name, ...payload: Events[Name]): boolean;
}

type Listener<Payload extends unknown[]> = (...payload: Payload) => void;
