import { accessSync, constants, existsSync } from 'node:fs';
import { mkdir, readFile } from 'node:fs/promises';
import type { FastifyInstance } from 'fastify';
import { createServer } from './createServer';
import { drawContent } from './drawContent';
import { movePlayers } from './movePlayers';
import { readToldId } from './readToldId';
import { readSettings } from './settings';
import { tellTrouble } from './tellTrouble';

const SETTINGS = '.env.local';
/** Longer than any game waits for an answer. */
const LONGEST_STOP = 8000;

if (existsSync(SETTINGS)) {
  accessSync(SETTINGS, constants.R_OK); // says so when another user may not read it; the next line would say it isn't there
  process.loadEnvFile(SETTINGS);
}
const settings = readSettings(process.env);
await mkdir(settings.dataFolder, { recursive: true, mode: 0o700 }); // players' progress is nobody else's business

const [option, told, file] = process.argv.slice(2);
if (option === '--force') await change(() => force(told, file));
else if (option === '--move') await change(() => movePlayers(settings));
else await serve(option === '--beside-workshop').catch(giveUp); // the workshop draws the content when the game itself is done

/** Says what has become of it. */
async function change(make: () => Promise<string>) {
  try {
    console.log(await make());
  } catch (error) {
    console.error(`Nothing has changed: ${(error as Error).message}`);
    process.exitCode = 1;
  }
}

/** For support: gives a player another state. */
async function force(told?: string, file?: string) {
  if (!told || !file) throw new Error('it takes an id and a file');
  const ids = readToldId(told, Number(process.env.VITE_DEVICE_ID_SHIFT) || 1);
  const state = JSON.parse(await readFile(file, 'utf8'));
  const { server, devices } = await createServer(settings);
  const changed = await devices
    .find(ids)
    .then(device => devices.force(device, state))
    .finally(() => server.close());
  return `Devices that go on with this state: ${changed}`;
}

async function serve(isBesideWorkshop: boolean) {
  let server: FastifyInstance | undefined;
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => stop(server));
  ({ server } = await createServer({ ...settings, waitsForDatabase: true }));
  if (settings.drawsContent && !isBesideWorkshop) {
    const stopDrawing = drawContent();
    server.addHook('onClose', async () => stopDrawing());
  }
  const address = await server.listen({ port: settings.port, host: '127.0.0.1' });
  if (!isBesideWorkshop) console.log('The game and its server:', address);
}

function giveUp(error: Error) {
  tellTrouble(error);
  process.exit(1);
}

/** Whoever has asked still gets the answer; a long download begins anew elsewhere. */
function stop(server?: FastifyInstance) {
  if (!server) process.exit(); // it is still starting
  setTimeout(() => process.exit(), LONGEST_STOP).unref();
  void server.close();
}
