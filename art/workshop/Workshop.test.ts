import { spawnSync } from 'node:child_process';
import {
  existsSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  symlinkSync,
  unlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';

/** A small game of its own that borrows our workshop. */
let home: string;
const at = (path: string) => join(home, path);
const draw = (name: string, body: string) =>
  writeFileSync(
    at(`art/boot/images/${name}.svg`),
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8">${body}</svg>`,
  );

function build(...options: string[]) {
  const script = resolve('art/workshop/build.ts');
  const { status, stderr } = spawnSync(process.execPath, ['--import', 'tsx', script, 'boot', ...options], {
    cwd: home,
    encoding: 'utf8',
  });
  const stamp = (name: string) =>
    existsSync(at(`assets/${name}`)) ? readFileSync(at(`assets/${name}`)).toString('hex') : '';
  return { status, stderr, coin: stamp('boot/images/coin.png'), star: stamp('boot/images/star.png') };
}

beforeAll(() => {
  home = mkdtempSync(join(tmpdir(), 'workshop-'));
  mkdirSync(at('art/boot/images'), { recursive: true });
  mkdirSync(at('node_modules'));
  writeFileSync(at('package.json'), '{ "type": "module" }');
  for (const name of ['tsx', 'sharp', '@msgpack'])
    symlinkSync(resolve('node_modules', name), at(`node_modules/${name}`));
  for (const name of ['workshop', 'scenes', 'gardens', 'valley', 'collections'])
    symlinkSync(resolve('art', name), at(`art/${name}`));
  writeFileSync(at('art/atlases.json'), '{}');
});
afterAll(() => rmSync(home, { recursive: true }));

test('a build makes what changed, tells mistakes with their file, and forgets what is gone', () => {
  draw('coin', '<circle cx="4" cy="4" r="4" fill="gold"/>');
  draw('star', '<circle cx="4" cy="4" r="4" fill="red"/>');
  const first = build();
  expect(first.stderr).toBe('');
  expect(first.status).toBe(0);
  expect(JSON.parse(readFileSync(at('assets/bootAssets.json'), 'utf8')).images.files).toHaveLength(2);

  writeFileSync(at('assets/boot/images/coin.png'), 'as it was'); // would be drawn anew if it were looked at
  draw('star', '<circle cx="4" cy="4" r="4" fill="blue"/>');
  const second = build();
  expect(second.coin).toBe(Buffer.from('as it was').toString('hex'));
  expect(second.star).not.toBe(first.star);

  draw('coin', '<circle fill="url(#gold"/>');
  unlinkSync(at('art/boot/images/star.svg'));
  const third = build();
  expect(third.status).toBe(1);
  expect(third.stderr).toContain('art/boot/images/coin.svg: ');
  expect(third.star).toBe('');
});

test('a fresh clone begins with the files that were packed, and draws what has changed since', () => {
  draw('coin', '<circle cx="4" cy="4" r="4" fill="silver"/>');
  draw('star', '<circle cx="4" cy="4" r="4" fill="red"/>');
  const { coin, star } = build();
  writeFileSync(at('assets/boot/images/coin.png'), 'as it was packed');
  build('--pack');
  draw('star', '<circle cx="4" cy="4" r="4" fill="blue"/>');
  const clone = () => {
    for (const folder of ['assets', 'node_modules/.cache']) rmSync(at(folder), { recursive: true });
    return build();
  };
  const fresh = clone();
  expect(fresh.coin).toBe(Buffer.from('as it was packed').toString('hex'));
  expect(fresh.star).not.toBe(star);

  const archive = readFileSync(at('art/first-files.gz'));
  archive[archive.length >> 1]! ^= 1;
  writeFileSync(at('art/first-files.gz'), archive);
  expect(clone()).toMatchObject({ status: 0, coin, star: fresh.star });
});

test('the server hears what is whole, and nothing that it hands out changes unless it is asked for', () => {
  const conversation = 'content/chapters/chapter40/events/conversation1/data.json';
  const hold = (id: number) => {
    mkdirSync(at(`art/${dirname(conversation)}`), { recursive: true });
    writeFileSync(at(`art/${conversation}`), JSON.stringify({ id, characters: [], conversations: [] }));
  };
  const look = () => {
    const isWhole = JSON.parse(readFileSync(at('content/pieces.json'), 'utf8'))['chapters/chapter40'];
    return [isWhole, JSON.parse(readFileSync(at(conversation), 'utf8')).id];
  };
  hold(1);
  build('content/chapters/chapter40');
  expect(look()).toEqual([true, 1]);
  hold(2);
  build();
  expect(look()).toEqual([false, 1]);
  build('content/chapters/chapter40');
  expect(look()).toEqual([true, 2]);
});
