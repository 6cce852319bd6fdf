import { type ChildProcess, spawn, spawnSync } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { findFreePort } from './findFreePort';
import { createClient } from './startServer';

const SECRET = 'secret'.repeat(10);
const KEYS = { VITE_SECRET_KEY: SECRET, VITE_DOWNLOAD_KEY: SECRET, SIGNING_KEY: 'ab'.repeat(32) };
/** Also where .env.local is that of a server in the world. */
const ALONE = { DATABASE_URL: '', PUBLIC_ADDRESS: '' };
const COMMAND = ['--import', 'tsx', 'server/main.ts'];

/** The server as it runs in the world: a process that can be killed, and comes back with what it has stored. */
export class ServerProcess {
  private process?: ChildProcess;

  private constructor(
    readonly port: number,
    private readonly folder: string,
    /** Beside those that all servers have here. They count from the next start. */
    readonly settings: NodeJS.ProcessEnv,
  ) {}

  static async start(settings: NodeJS.ProcessEnv = {}) {
    const folder = await mkdtemp(join(tmpdir(), 'game-server-'));
    const server = new ServerProcess(await findFreePort(), folder, settings);
    await server.start();
    return server;
  }

  private get env() {
    const places = { DATA_FOLDER: this.folder, CONTENT_FOLDER: join(this.folder, 'content') }; // else it would begin to draw
    return { ...process.env, ...KEYS, ...ALONE, API_PORT: String(this.port), ...places, ...this.settings };
  }

  async start() {
    this.process = spawn(process.execPath, COMMAND, { env: this.env, stdio: ['ignore', 'pipe', 'inherit'] });
    await new Promise(isListening => this.process!.stdout!.once('data', isListening));
  }

  /** What it says to one of its options for operators. */
  run(...options: string[]) {
    return spawnSync(process.execPath, [...COMMAND, ...options], { env: this.env, encoding: 'utf8' }).output.join('');
  }

  async kill() {
    const hasEnded = new Promise(ended => this.process!.once('exit', ended));
    this.process!.kill('SIGKILL');
    await hasEnded;
  }

  async remove() {
    await this.kill();
    await rm(this.folder, { recursive: true });
  }

  createClient(device: string, port = this.port) {
    return createClient(device, `http://127.0.0.1:${port}/api/`, SECRET);
  }
}
