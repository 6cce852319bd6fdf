import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createDefaultPlayerData, type GlobalSave } from '../../src/core/save/defaultSave';
import { RestApi } from '../../src/services/api/RestApi';
import { createServer } from '../createServer';
import type { ServerSettings } from '../settings';
import type { FACEBOOK } from '../signInCheck';

const KEYS = { secretKey: 'secret'.repeat(10), downloadKey: 'download'.repeat(4), signingKey: 'ab'.repeat(32) };

interface TestSettings extends Partial<ServerSettings> {
  /** Who stands in for it. */
  facebook?: typeof FACEBOOK;
}

/** The real server on a free port, and games that talk to it. */
export async function startServer({ facebook, ...settings }: TestSettings = {}) {
  const dataFolder = await mkdtemp(join(tmpdir(), 'game-server-'));
  const folders = { dataFolder, contentFolder: join(dataFolder, 'content'), gameFolder: join(dataFolder, 'game') };
  const needed = { ...KEYS, ...folders, port: 0, offersUnpublished: false };
  const parts = await createServer({ ...needed, ...settings }, facebook);
  const { server } = parts;
  const requests: string[] = [];
  server.server.on('request', ({ method, url }) => requests.push(`${method} ${url?.replace('/api', '')}`));
  const baseURL = `${await server.listen({ port: 0, host: '127.0.0.1' })}/api/`;
  const stop = async () => {
    await server.close();
    await rm(dataFolder, { recursive: true });
  };
  return { ...parts, dataFolder, baseURL, requests, stop, createClient: (id: string) => createClient(id, baseURL) };
}

export function createClient(device_id: string, baseURL: string, secret_key = KEYS.secretKey, timeout = 60_000) {
  const names = { audience_claim: 'verdalune', call_name: 'Verdalune' };
  return new RestApi({ device_id, baseURL, secret_key, ...names, platform: 'desktop', timeout });
}

/** A save that stands at this level, with some coins. */
export function createSave(current_chapter = 1, current_level = 1, coins = 0): GlobalSave {
  const { global } = createDefaultPlayerData('en', 0);
  return { ...global, current_chapter, current_level, resources: { ...global.resources, coins } };
}

/** Starts the game on a device with this save. */
export async function startGame(client: RestApi, save: GlobalSave, facebookId: string | null = null) {
  return client.init(save.current_chapter, save.current_level, 0, save, facebookId);
}
