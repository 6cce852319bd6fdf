import { createServer, type IncomingMessage, request, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { buffer } from 'node:stream/consumers';

const wait = (time: number) => new Promise(done => setTimeout(done, time));

/** The way from a device to its server: some of what is said there comes late, some never. */
export class Road {
  /** Until the device has got through once. */
  isGood = true;
  /** Who has put the game away seldom hears an answer. */
  isAway = false;
  readonly counts = { asked: 0, late: 0, lost: 0, unanswered: 0 };
  private readonly gate = createServer((question, response) => {
    this.carry(question, response).catch(() => response.writeHead(502).end()); // so says a proxy without its server
  });

  private constructor(
    private readonly port: number,
    private readonly delay: number,
  ) {}

  /** To the server at this port. What is late comes up to so many milliseconds late, which is longer than games wait. */
  static async build(port: number, delay = 30_000) {
    const road = new Road(port, delay);
    await new Promise<void>(done => road.gate.listen(0, '127.0.0.1', done));
    return road;
  }

  get address() {
    return `http://127.0.0.1:${(this.gate.address() as AddressInfo).port}`;
  }

  close() {
    this.gate.close();
    this.gate.closeAllConnections();
  }

  private async carry(question: IncomingMessage, response: ServerResponse) {
    const { counts, isAway } = this;
    const chance = this.isGood ? 1 : Math.random();
    const body = await buffer(question);
    counts.asked++;
    if (chance < 0.03) this.lose('lost');
    if (chance < 0.08) {
      counts.late++;
      await wait(Math.random() * this.delay);
    }
    const answer = await this.ask(question, body);
    const data = await buffer(answer);
    if (chance < 0.12 || (isAway && chance < 0.7)) this.lose('unanswered');
    response.writeHead(answer.statusCode!, answer.headers).end(data);
  }

  private ask({ url: path, method, headers: { host: _, ...headers } }: IncomingMessage, body: Buffer) {
    const { port } = this;
    return new Promise<IncomingMessage>((resolve, reject) =>
      request({ port, path, method, headers }, resolve).once('error', reject).end(body),
    );
  }

  private lose(how: 'lost' | 'unanswered'): never {
    this.counts[how]++;
    throw new Error(how);
  }
}
