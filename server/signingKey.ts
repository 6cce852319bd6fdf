import { randomBytes } from 'node:crypto';
import { readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { ifMissing } from './ifMissing';
import type { ServerSettings } from './settings';

const LENGTH = 32;

/** The key behind all tokens: the one given, else one of this machine's own, made at the first start. */
export async function openSigningKey({ signingKey, dataFolder }: ServerSettings) {
  if (signingKey) return Buffer.from(signingKey, 'hex');
  const file = join(dataFolder, 'signing.key');
  const key = await readFile(file).catch(ifMissing(() => makeKey(file)));
  if (key.length !== LENGTH) throw new Error(`${file} is damaged: delete it, and a new one is made.`);
  return key;
}

async function makeKey(file: string) {
  const key = randomBytes(LENGTH);
  await writeFile(`${file}.new`, key, { mode: 0o600 });
  await rename(`${file}.new`, file); // never half a key
  return key;
}
