import Phaser from 'phaser';
import { afterEach, expect, test, vi } from 'vitest';
import { runLoader } from '../content/runLoader';
import { PATIENT } from './lostConnection';
import { stage } from './stage';

class NeededScene extends Phaser.Scene {
  constructor() {
    super({ loader: PATIENT });
  }
}
const NOBODY = 'http://127.0.0.1:1';
const { open } = XMLHttpRequest.prototype;

afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ['is given up elsewhere', Phaser.Scene, [0], ['wanted']],
  ['is waited for where the game needs it', NeededScene, [0], []],
  ['is waited for there, too, when only a proxy answers', NeededScene, [502], []],
  ['is waited for there, too, when the connection comes and goes', NeededScene, [200, 0], []],
  ['is given up there when the server answers', NeededScene, [200], ['wanted']],
])('a file that cannot be had for a long time %s', async (_, Type, answers, failed) => {
  const { load, cache } = await stage(Type);
  cache.json.remove('wanted');
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    const status = answers[tries % answers.length];
    if (!status) throw new TypeError('Failed to fetch');
    return new Response(null, { status });
  });
  let tries = 0;
  const isAway = () => tries < 50;
  const isProxyThere = () => answers[0] === 502 && tries % 2 === 0; // which cuts off other requests
  vi.spyOn(XMLHttpRequest.prototype, 'open').mockImplementation(function (this: XMLHttpRequest, method, url) {
    tries += 1;
    open.call(this, method, isAway() && !isProxyThere() ? NOBODY : url, true);
  });
  vi.spyOn(XMLHttpRequest.prototype, 'status', 'get').mockImplementation(() => (isAway() ? 502 : 200));
  load.json('wanted', URL.createObjectURL(new Blob(['{}'])));
  load.on(Phaser.Loader.Events.FILE_LOAD_RETRY, () => queueMicrotask(() => vi.runAllTimers()));
  expect(await runLoader(load)).toEqual(failed);
});

test.each([
  ['', Phaser.Scene, false],
  [', but is asked again where the game needs it', NeededScene, true],
])('a server that never answers holds nobody up for ever%s', async (_, Type, isAskedAgain) => {
  const { load } = await stage(Type);
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'setTimeout'] });
  const send = vi.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(() => {});
  load.json('silent', 'silent.json');
  const run = runLoader(load);
  vi.advanceTimersByTime(14_000);
  expect(load.isLoading()).toBe(true);
  vi.advanceTimersByTime(1100);
  expect([load.isLoading(), send.mock.calls.length]).toEqual(isAskedAgain ? [true, 2] : [false, 1]);
  if (isAskedAgain)
    run.catch(() => {}); // the test ends first
  else expect(await run).toEqual(['silent']);
});
