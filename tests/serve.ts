import { createServer } from 'vite';
import type { TestProject } from 'vitest/node';
import { servePage } from '../scripts/servePage';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the released game can be played. */
    address: string;
  }
}

/** Stands for every sound: nobody listens, and playing all songs into files takes minutes. */
const ONE_SOUND = 'assets/boot/sounds/sfx/button_press.mp3';

/** Serves the game to all journeys; its pictures and sounds are built when it asks for them. */
export default async function serve({ provide }: TestProject) {
  const workshop = await createServer({ server: { port: 0 }, logLevel: 'error', optimizeDeps: { noDiscovery: true } });
  await workshop.listen();
  const rewrite = (path: string) => path.replace(/assets\/.+\.(mp3|ogg)$/, ONE_SOUND);
  const target = workshop.resolvedUrls!.local[0]!;
  const game = await servePage(['index.html'], { proxy: { '/assets': { target, rewrite } } });
  provide('address', game.address);
  return () => Promise.all([workshop.close(), game.close()]);
}
