import { existsSync } from 'node:fs';
import { mkdir, readFile } from 'node:fs/promises';
import { createServer } from './createServer';
import { drawContent } from './drawContent';
import { readToldId } from './readToldId';
import { readSettings } from './settings';

const SETTINGS = '.env.local';

if (existsSync(SETTINGS)) process.loadEnvFile(SETTINGS);
const settings = readSettings(process.env);
await mkdir(settings.dataFolder, { recursive: true });
const { server, devices } = await createServer(settings);

const [option, told, file] = process.argv.slice(2);
if (option === '--force' && told && file) {
  const device = readToldId(told, Number(process.env.VITE_DEVICE_ID_SHIFT) || 1);
  const changed = await devices.force(device, JSON.parse(await readFile(file, 'utf8')));
  console.log(`${changed} devices go on with this state.`);
  await server.close();
} else {
  const isBesideWorkshop = option === '--beside-workshop'; // which draws the content when the game itself is done
  if (settings.drawsContent && !isBesideWorkshop) {
    const stopDrawing = drawContent();
    server.addHook('onClose', async () => stopDrawing());
  }
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, () => void server.close());
  const address = await server.listen({ port: settings.port, host: '127.0.0.1' });
  if (!isBesideWorkshop) console.log('The game and its server:', address);
}
