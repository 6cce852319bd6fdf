import { createServer, type IncomingMessage, request, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { pipeline } from 'node:stream';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { RestApi } from '../src/services/api/RestApi';
import { SyncStatus } from '../src/services/api/SyncStatus';
import { ServerProcess } from './testing/ServerProcess';
import { createSave, startGame } from './testing/startServer';

const PLAYER = '10000000000000183';

/** Always the same numbers. */
let seed = 7;
const random = (below: number) => {
  seed = (seed * 48271) % 2147483647;
  return seed % below;
};
const wait = (time: number) => new Promise(later => setTimeout(later, time));

let server: ServerProcess;
beforeAll(async () => {
  server = await ServerProcess.start();
});
afterAll(async () => {
  line.close();
  await server.remove();
});

/** A bad line: requests take their time, also when the game has long been closed, and the answer may not come back. */
const line = createServer((incoming: IncomingMessage, answer: ServerResponse) => {
  const { method, url: path, headers } = incoming;
  const { port } = server;
  const host = '127.0.0.1';
  const isCut = random(5) === 0;
  const options = { host, port, path, method, headers: { ...headers, host: `${host}:${port}` } };
  const outgoing = request(options, response => {
    if (isCut) answer.destroy();
    else pipeline(response, answer.writeHead(response.statusCode!, response.headers), () => {}); // breaks off with it
  });
  outgoing.on('error', () => answer.destroy());
  setTimeout(() => incoming.pipe(outgoing), random(15));
}).listen(0, '127.0.0.1');

/** The furthest level of which a game was told that it is safe. */
let safeLevel = 1;

/** Its save stays when the game is closed. */
class Phone {
  save = createSave();

  constructor(private readonly id: string) {}

  async play(levels: number) {
    const client = server.createClient(this.id, (line.address() as AddressInfo).port);
    await this.settle(client).catch(() => {}); // then without the server
    for (let played = 0; played < levels; played++) {
      const level = this.save.current_level + 1;
      this.save = { ...this.save, current_level: level };
      const upload = client.save(this.save, 1, level, 0).then(
        () => {
          safeLevel = Math.max(safeLevel, level);
        },
        () => {},
      );
      if (random(3)) await upload; // else the next level, or the end of the game, comes sooner
    }
  }

  /** The phone is lost; what does its successor get back? */
  async replace() {
    this.save = createSave();
    await this.settle(server.createClient(this.id));
    return this.save.current_level;
  }

  /** Takes over or chooses whatever is further. */
  private async settle(client: RestApi) {
    const decision = await startGame(client, this.save, PLAYER);
    if ('data' in decision) {
      this.save = decision.data;
      return;
    }
    const { server_data: there, local_data: here } = decision;
    const isHere = here.level > there.level;
    this.save = (isHere ? here : there).game_state;
    if (decision.status === SyncStatus.CHOICE) await client.setState(this.save, 1, this.save.current_level, 0);
    else if (isHere) await client.synchronize(decision.local_data, decision.server_data);
    else await client.synchronize(decision.server_data, decision.local_data);
  }
}

test('whatever breaks off, no level is lost that was said to be safe', async () => {
  const phones = [new Phone('phone'), new Phone('tablet')];
  for (let interruption = 0; interruption < 100; interruption++) {
    const phone = phones[random(2)]!;
    const game = phone.play(1 + random(4));
    if (interruption % 20 === 9) {
      await wait(random(40));
      await server.kill();
      await server.start();
    }
    await game;
    if (random(2)) continue;
    await wait(30); // what is still on its way arrives
    expect(await phone.replace()).toBeGreaterThanOrEqual(safeLevel);
  }
  expect(safeLevel).toBeGreaterThan(50);
});
