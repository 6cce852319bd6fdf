import { mkdtemp, rm, symlink } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { build, type PreviewOptions, preview } from 'vite';

interface Options extends PreviewOptions {
  /** Errors name the functions as the code does. */
  isReadable?: boolean;
}

const release = { configFile: false, base: './', appType: 'mpa', publicDir: false, logLevel: 'error' } as const;

/** Builds pages as they are released, into a folder for whoever serves them. */
export async function buildPage(input: string[], isReadable = false) {
  const outDir = await mkdtemp(join(tmpdir(), 'game-'));
  const rolldownOptions = { input };
  process.env.VITE_API_URL = ''; // whoever has set it for phones would else meet the players' server here
  await build({
    ...release,
    build: { minify: !isReadable, outDir, emptyOutDir: true, assetsDir: 'code', rolldownOptions },
  });
  await symlink(resolve('assets'), join(outDir, 'assets')); // a release copies them
  return outDir;
}

/** Builds pages as they are released and serves them, for tests and measurements. */
export async function servePage(input: string[], { isReadable, ...options }: Options = {}) {
  const outDir = await buildPage(input, isReadable);
  const place = { host: '127.0.0.1', port: 0 }; // some machines look up "localhost" for seconds
  const server = await preview({ ...release, build: { outDir }, preview: { ...place, ...options } });
  const close = async () => {
    await server.close();
    await rm(outDir, { recursive: true });
  };
  return { address: server.resolvedUrls!.local[0]!, close };
}
