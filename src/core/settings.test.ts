import { build, type Rolldown } from 'vite';
import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => vi.unstubAllEnvs());

test.each([
  ['players', '', ['secret']],
  ['testers', 'true', ['download', 'secret', 'test device']],
])('a release for %s holds no key but its own', async (_, testServer, expected) => {
  const values = { SECRET_KEY: 'secret', DOWNLOAD_KEY: 'download', TEST_DEVICE_ID: 'test device' };
  for (const [name, value] of Object.entries(values)) vi.stubEnv(`VITE_${name}`, `<${value}>`);
  vi.stubEnv('VITE_TEST_SERVER', testServer);
  const input = { input: 'src/core/settings.ts', preserveEntrySignatures: 'strict' } as const;
  const [release] = [await build({ logLevel: 'error', build: { write: false, rolldownOptions: input } })].flat();
  const [{ code }] = (release as Rolldown.RolldownOutput).output;
  expect(code.match(/(?<=<)[\w ]+(?=>)/g)?.sort()).toEqual(expected);
});
