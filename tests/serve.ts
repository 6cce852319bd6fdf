import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, createServer, preview } from 'vite';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the released game can be played. */
    address: string;
  }
}

/** Serves the game as it is released to all journeys; pictures and sounds are built when it asks for them. */
export default async function serve({ provide }: TestProject) {
  const page = { configFile: false, base: './', appType: 'mpa', publicDir: false, logLevel: 'error' } as const;
  const outDir = join(tmpdir(), `game-journey-${process.pid}`);
  await build({ ...page, build: { outDir, assetsDir: 'code' } });
  const workshop = await createServer({ server: { port: 0 }, logLevel: 'error', optimizeDeps: { noDiscovery: true } });
  await workshop.listen();
  const proxy = { '/assets': workshop.resolvedUrls!.local[0]! };
  const game = await preview({ ...page, build: { outDir, assetsDir: 'code' }, preview: { port: 0, proxy } });
  provide('address', game.resolvedUrls!.local[0]!);
  return () => Promise.all([workshop.close(), game.close()]);
}
