import { ServerProcess } from '../../server/testing/ServerProcess';

const wait = (time: number) => new Promise(done => setTimeout(done, time));

/** One with its own database, or two that share a PostgreSQL. */
export async function startServers(isOnPostgres: boolean, settings: NodeJS.ProcessEnv = {}) {
  const postgres = isOnPostgres ? await startDatabase() : undefined;
  const start = () => ServerProcess.start({ ...settings, DATABASE_URL: postgres?.url ?? '' });
  const servers = [await start()];
  if (postgres) servers.push(await start());
  const remove = async () => {
    for (const server of servers) await server.remove();
    await postgres?.stop();
  };
  return { servers, remove };
}

/** Only who needs it loads it: from then on it takes Ctrl+C for itself. */
async function startDatabase() {
  const { startPostgres } = await import('../../server/testing/startPostgres');
  return startPostgres();
}

/** The server dies again and again, and comes back with what it has on disk. Gives back how often. */
export async function interrupt(server: ServerProcess, isOver: () => boolean) {
  let times = 0;
  for (; !isOver(); times++) {
    await wait(10_000 + Math.random() * 60_000);
    await server.kill();
    await wait(Math.random() ** 3 * 20_000);
    await server.start();
  }
  return times;
}
