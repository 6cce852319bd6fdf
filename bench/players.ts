import { Agent, request } from 'node:http';
import type { Player, Round } from './Crowd';

/** As large as after some months, and new in every line: the database skips what it holds already. */
const FILLERS = ['x', 'y'].map(sign => sign.repeat(25_000));

const agent = new Agent({ keepAlive: true });

/** A part of the crowd, in a process of its own: tells how many saves were answered. */
process.on('message', async ({ players, ports, time }: Round) => {
  const end = performance.now() + time;
  let saves = 0;
  await Promise.all(
    players.map(async (player, index) => {
      const bodies = FILLERS.map(filler => JSON.stringify({ ...player.progress, game_state: { filler } }));
      const port = ports[index % ports.length]!;
      for (; performance.now() < end; saves++) await save(player, port, bodies[saves % 2]!);
    }),
  );
  process.send!(saves);
});

function save({ headers }: Player, port: number, body: string) {
  return new Promise<void>((resolve, reject) => {
    const options = { host: '127.0.0.1', port, path: '/api/device/update/', method: 'PUT', agent, headers };
    request(options, response => {
      response.resume().once('end', () => (response.statusCode === 200 ? resolve() : reject(response.statusCode)));
    })
      .on('error', reject)
      .end(body);
  });
}
