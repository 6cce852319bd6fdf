/*
 * Asks a real dev server for `%zz`, which `decodeURIComponent` refuses: the request must fall
 * through to a plain 404.
 */
import { createServer } from 'vite';
import { expect, test } from 'vitest';
import { workshop } from './vitePlugin';

test('a page that asks for an unreadable address does not end the server', async () => {
  const server = await createServer({ configFile: false, appType: 'mpa', logLevel: 'silent', plugins: [workshop()] });
  await server.listen(0);
  expect((await fetch(`${server.resolvedUrls!.local[0]}assets/%zz`)).status).toBe(404);
  await server.close();
});
