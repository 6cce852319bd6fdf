import { createServer } from 'vite';
import type { TestProject } from 'vitest/node';
import { servePage } from '../scripts/servePage';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the released game can be played. */
    address: string;
  }
}

/** Serves the game to all journeys; its pictures and sounds are built when it asks for them. */
export default async function serve({ provide }: TestProject) {
  const workshop = await createServer({ server: { port: 0 }, logLevel: 'error', optimizeDeps: { noDiscovery: true } });
  await workshop.listen();
  const game = await servePage(['index.html'], { proxy: { '/assets': workshop.resolvedUrls!.local[0]! } });
  provide('address', game.address);
  return () => Promise.all([workshop.close(), game.close()]);
}
