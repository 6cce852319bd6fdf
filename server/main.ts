import { existsSync } from 'node:fs';
import { mkdir, readFile } from 'node:fs/promises';
import { createServer } from './createServer';
import { drawContent } from './drawContent';
import { readToldId } from './readToldId';
import { readSettings } from './settings';

const SETTINGS = '.env.local';
/** Longer than any game waits for an answer. */
const LONGEST_STOP = 8000;

if (existsSync(SETTINGS)) process.loadEnvFile(SETTINGS);
const settings = readSettings(process.env);
await mkdir(settings.dataFolder, { recursive: true });
const { server, devices } = await createServer(settings);

const [option, told, file] = process.argv.slice(2);
if (option === '--force') await force(told, file);
else await serve(option === '--beside-workshop'); // which draws the content when the game itself is done

/** For support: gives a player another state. */
async function force(told?: string, file?: string) {
  try {
    if (!told || !file) throw new Error('it takes an id and a file');
    const device = readToldId(told, Number(process.env.VITE_DEVICE_ID_SHIFT) || 1);
    const changed = await devices.force(device, JSON.parse(await readFile(file, 'utf8')));
    console.log(`Devices that go on with this state: ${changed}`);
  } catch (error) {
    console.error(`Nothing has changed: ${(error as Error).message}`);
    process.exitCode = 1;
  }
  await server.close();
}

async function serve(isBesideWorkshop: boolean) {
  if (settings.drawsContent && !isBesideWorkshop) {
    const stopDrawing = drawContent();
    server.addHook('onClose', async () => stopDrawing());
  }
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, stop);
  const address = await server.listen({ port: settings.port, host: '127.0.0.1' });
  if (!isBesideWorkshop) console.log('The game and its server:', address);
}

/** Whoever has asked still gets the answer; a long download begins anew elsewhere. */
function stop() {
  setTimeout(() => process.exit(), LONGEST_STOP).unref();
  void server.close();
}
