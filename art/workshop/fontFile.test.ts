import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { make } from './fontFile';
import { typeface } from './typeface';

const { parse }: typeof import('opentype.js') = createRequire(import.meta.url)('opentype.js');

test('French marks stand one blank from their word, and all letters are as they were', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'font-'));
  onTestFinished(() => rm(folder, { recursive: true }));
  await make({ fonts: '' }, folder);
  const font = parse(Uint8Array.from(await readFile(join(folder, 'boogaloo.ttf'))).buffer);
  expect(font.getAdvanceWidth('Oui\u00a0!')).toBe(font.getAdvanceWidth('Oui !'));
  expect(font.getAdvanceWidth('Où est la clé ?')).toBe(typeface().getAdvanceWidth('Où est la clé ?'));
});
