// @ts-check
import { spawn } from 'node:child_process';
import { connect, createServer } from 'node:net';
import { createServer as createPage } from 'vite';

/** @param {number} port @returns {Promise<number>} */
const findFreePort = port =>
  new Promise(resolve => {
    const probe = createServer()
      .once('error', () => resolve(findFreePort(port + 1))) // another copy of the game is running
      .listen(port, '127.0.0.1', () => probe.close(() => resolve(port)));
  });

/** @param {number} port @returns {Promise<void>} */
const untilAnswered = port =>
  new Promise(resolve => {
    const call = connect(port, '127.0.0.1', () => resolve(void call.destroy()));
    call.once('error', () => setTimeout(() => resolve(untilAnswered(port)), 100));
  });

// The game's page with the game's server beside it; both follow the code as it changes.
const port = await findFreePort(Number(process.env.API_PORT ?? 5180));
process.env.API_PORT = String(port); // the page's settings and the server read it
process.env.VITE_API_URL = ''; // whoever has set it for phones still plays with the server beside the page
const main = ['server/main.ts', '--beside-workshop'];
const server = spawn(process.execPath, ['--import', 'tsx', '--watch', '--watch-preserve-output', ...main], {
  stdio: ['ignore', 'inherit', 'inherit'], // the keyboard is the page's
});
process.on('exit', () => server.kill());
process.on('SIGINT', () => process.exit());
const page = await createPage({ logLevel: 'warn' });
await Promise.all([page.listen(), untilAnswered(port)]);
console.log(`\nPlay at ${page.resolvedUrls?.local[0]}`);
