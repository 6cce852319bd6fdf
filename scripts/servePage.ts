import { mkdtemp, rm, symlink } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { build, type PreviewOptions, preview } from 'vite';

interface Options extends PreviewOptions {
  /** Errors name the functions as the code does. */
  isReadable?: boolean;
}

/** Builds pages as they are released and serves them, for tests and measurements. */
export async function servePage(input: string[], { isReadable = false, ...options }: Options = {}) {
  const outDir = await mkdtemp(join(tmpdir(), 'game-'));
  const config = {
    configFile: false,
    base: './',
    appType: 'mpa',
    publicDir: false,
    logLevel: 'error',
    build: { minify: !isReadable, outDir, emptyOutDir: true, assetsDir: 'code', rolldownOptions: { input } },
  } as const;
  await build(config);
  await symlink(resolve('assets'), join(outDir, 'assets')); // a release copies them
  const server = await preview({ ...config, preview: { port: 0, ...options } });
  const close = async () => {
    await server.close();
    await rm(outDir, { recursive: true });
  };
  return { address: server.resolvedUrls!.local[0]!, close };
}
