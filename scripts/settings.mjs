// @ts-check
import { randomInt } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

const SIGNS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** @param {number} length */
const secret = length => Array.from({ length }, () => SIGNS[randomInt(SIGNS.length)]).join('');

// The game and its local server trust each other by secrets that exist only on this machine.
if (!existsSync('.env.local')) {
  const settings = readFileSync('.env.example', 'utf8')
    .replace(/^VITE_SECRET_KEY=$/m, `VITE_SECRET_KEY=${secret(63)}`)
    .replace(/^VITE_DOWNLOAD_KEY=$/m, `VITE_DOWNLOAD_KEY=${secret(32)}`);
  writeFileSync('.env.local', settings, { mode: 0o600 });
}
