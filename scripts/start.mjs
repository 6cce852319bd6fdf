// @ts-check
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';

/** @param {number} port @returns {Promise<number>} */
const findFreePort = port =>
  new Promise(resolve => {
    const probe = createServer()
      .once('error', () => resolve(findFreePort(port + 1))) // another copy of the game is running
      .listen(port, '127.0.0.1', () => probe.close(() => resolve(port)));
  });

// The game's page with the game's server beside it; both follow the code as it changes.
const port = await findFreePort(Number(process.env.API_PORT ?? 5180));
const env = { ...process.env, API_PORT: String(port) };
const main = ['server/main.ts', '--beside-workshop'];
const server = spawn(process.execPath, ['--import', 'tsx', '--watch', '--watch-preserve-output', ...main], {
  env,
  stdio: ['ignore', 'inherit', 'inherit'], // the keyboard is the page's
});
const page = spawn(process.execPath, ['node_modules/vite/bin/vite.js', ...process.argv.slice(2)], {
  env,
  stdio: 'inherit',
});
for (const signal of /** @type {const} */ (['SIGINT', 'SIGTERM'])) process.on(signal, () => page.kill(signal));
page.on('exit', code => {
  server.kill();
  process.exitCode = code ?? 0;
});
