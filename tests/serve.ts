import { cp, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createServer } from 'vite';
import type { TestProject } from 'vitest/node';
import { servePage } from '../scripts/servePage';
import { createServer as createGameServer } from '../server/createServer';
import { readSettings } from '../server/settings';
import { startFacebook } from '../server/testing/startFacebook';
import { annasToken } from './signInAsAnna';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the released game can be played. */
    address: string;
  }
}

/** Nobody listens or looks: playing all songs into files and painting all cards would take minutes. */
const STAND_INS = [
  [/assets\/.+\.(mp3|ogg).*/, 'assets/boot/sounds/sfx/button_press.mp3'],
  [/assets\/dynamic\/collection\/.+\.webp.*/, 'assets/static/images/badge/novice-badge.webp'],
] as const;

/** Serves the game to all journeys; its pictures and sounds are built when it asks for them. */
export default async function serve({ provide }: TestProject) {
  const workshop = await createServer({ server: { port: 0 }, logLevel: 'error', optimizeDeps: { noDiscovery: true } });
  await workshop.listen();
  const rewrite = (path: string) => STAND_INS.reduce((name, [all, one]) => name.replace(all, one), path);
  const target = workshop.resolvedUrls!.local[0]!;
  const server = await startGameServer();
  const game = await servePage(['index.html'], { proxy: { '/assets': { target, rewrite }, '/api': server.proxy } });
  provide('address', game.address);
  return () => Promise.all([workshop.close(), game.close(), server.close()]);
}

/**
 * With the keys that are built into the page, and records of its own. Without any content of its own it has one new
 * chapter. Like a server in the world it is reached under another name, and asks Facebook who has signed in.
 */
export async function startGameServer(content?: string) {
  process.loadEnvFile('.env.local');
  const dataFolder = await mkdtemp(join(tmpdir(), 'game-server-'));
  const contentFolder = content ?? join(dataFolder, 'content');
  if (!content) await addChapter(join(contentFolder, 'chapters/chapter9'));
  const folders = { dataFolder, contentFolder };
  const facebook = await startFacebook(annasToken);
  const settings = { ...readSettings(process.env), ...folders, databaseUrl: undefined, ...facebook.settings };
  const app = {
    VITE_FACEBOOK_APP_ID: settings.facebookAppId,
    VITE_FACEBOOK_CLIENT_TOKEN: 'public',
    VITE_PRIVACY_POLICY_URL: 'https://game.example/privacy',
  };
  Object.assign(process.env, app); // for the page that is built next: else it had no buttons for them
  const { server } = await createGameServer(settings, facebook.places);
  const target = await server.listen({ port: 0, host: '127.0.0.1' });
  const { host } = new URL(settings.publicAddress);
  const close = async () => {
    await server.close();
    facebook.close();
    await rm(dataFolder, { recursive: true });
  };
  return { proxy: { target, headers: { host } }, close };
}

/** Something new on the server, quickly made: the first chapter under another number. */
async function addChapter(folder: string) {
  await cp('assets/dynamic/chapters/chapter1', folder, { recursive: true });
  const config = JSON.parse(await readFile(`${folder}/data.json`, 'utf8'));
  await writeFile(`${folder}/data.json`, JSON.stringify({ ...config, chapter: 9 }));
}
