/*
 * Counts how many saves a second one or more servers answer. `start` begins a game for every
 * player at one server and deals the players out to forked processes. For a count, each process
 * gets its players and the ports, and tells how many saves were answered. The processes outlive a
 * count, so `leave` has to end them.
 */
import { type ChildProcess, fork } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import type { ServerProcess } from '../server/testing/ServerProcess';
import { createSave, startGame } from '../server/testing/startServer';

const PLAYERS = 256;
/** Processes of players: one alone would be slower than two servers. */
const PARTS = 4;
const TIME = 1000;

export interface Player {
  headers: HeadersInit;
  progress: object;
}

export interface Round {
  players: Player[];
  ports: number[];
  time: number;
}

/** Players of whom each saves again as soon as the last save is answered. */
export class Crowd {
  private constructor(private readonly parts: { process: ChildProcess; players: Player[] }[]) {}

  static async start(server: ServerProcess) {
    const { log } = console;
    console.log = () => {}; // games tell much about their start
    const players = await Promise.all(Array.from({ length: PLAYERS }, (_, index) => startPlayer(server, index)));
    console.log = log;
    const program = fileURLToPath(new URL('players.ts', import.meta.url));
    return new Crowd(
      Array.from({ length: PARTS }, (_, part) => ({
        process: fork(program),
        players: players.filter((_, index) => index % PARTS === part),
      })),
    );
  }

  /** Saves a second, by these servers together. */
  async countSaves(...servers: ServerProcess[]) {
    // Each process deals its 64 players out to the ports in turn: with two servers, 32 save to
    // each.
    const ports = servers.map(({ port }) => port);
    const counts = this.parts.map(
      ({ process, players }) =>
        new Promise<number>(done => {
          // Listens before it asks, and only once, so that the next count doesn't settle this
          // promise again.
          process.once('message', done as (saves: unknown) => void);
          process.send({ players, ports, time: TIME } satisfies Round);
        }),
    );
    // 6000 answers in 1000 ms make 6000 a second; another TIME would still give a rate per second.
    return ((await Promise.all(counts)).reduce((sum, count) => sum + count) / TIME) * 1000;
  }

  leave() {
    for (const { process } of this.parts) process.kill();
  }
}

async function startPlayer(server: ServerProcess, index: number): Promise<Player> {
  const client = server.createClient(`player${index}`);
  await startGame(client, createSave());
  const { device_id: device_uid, user_id } = client;
  const progress = { device_uid, user_id, chapter: 1, level: 1, percent: 0, sync: null };
  return { headers: client.getHeaders(), progress };
}
