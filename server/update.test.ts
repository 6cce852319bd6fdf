import { execFileSync } from 'node:child_process';
import { readFile, rm, utimes, writeFile } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import { expect, test } from 'vitest';
import { makeContent } from './testing/makeContent';
import { startServer } from './testing/startServer';

test('after an update each page, new or still open, gets the code and the files that were released with it', async () => {
  const folder = await makeContent({ 'assets/a.json': 0 });
  const write = (file: string, text: string) => writeFile(join(folder, file), text);
  /** Gives the addresses that the page knows. */
  const release = async (drawing: string, time: number) => {
    await write('assets/a.json', drawing);
    await utimes(join(folder, 'assets/a.json'), time, time);
    const build = [resolve('node_modules/vite/bin/vite.js'), 'build', '--config', resolve('vite.config.ts')];
    execFileSync(process.execPath, build, { cwd: folder, stdio: 'ignore' });
    const page = await readFile(join(folder, 'dist/index.html'), 'utf8');
    const [, code, times] = /src="\.(.+?)".+FILE_TIMES = (.+?)<\/script>/s.exec(page)!;
    return { code: code!, drawing: `/assets/a.json?${JSON.parse(times!)['a.json']}` };
  };
  await write('index.html', '<script type="module" src="/main.js"></script>');
  await write('main.js', 'console.log("old")');
  const twin = await release('"drawn by another server"', 1000);
  const last = await release('"old"', 2000);
  expect(last.code).toBe(twin.code);
  await write('main.js', 'console.log("new")');
  const next = await release('"new"', 3000);
  expect(await release('"new"', 4000)).toEqual(next); // drawn by another server, or built again, which takes nobody's files

  const { baseURL, stop } = await startServer({ gameFolder: join(folder, 'dist') });
  const ask = async (file: string) => {
    const answer = await fetch(new URL(file, baseURL));
    return [await answer.text(), answer.headers.get('Cache-Control')];
  };
  const forEver = 'public, max-age=31536000, immutable';
  expect(await ask(last.code)).toEqual([expect.stringContaining('old'), 'public, max-age=0']);
  expect(await ask(last.drawing)).toEqual(['"old"', forEver]);
  expect(await ask(next.drawing)).toEqual(['"new"', forEver]);
  expect(await ask(twin.drawing)).toEqual(['"new"', 'public, max-age=300']);
  await stop();
  await rm(folder, { recursive: true });
});
