import { type Browser, chromium } from 'playwright';
import { test as base, inject } from 'vitest';
import { Player } from './player';
import { drawOnlyWhenWatched } from './torture/inPage';

/** A test with a phone for its player. Whatever it opens is closed again, however it ends. */
export const test = base
  .extend('settings', { scope: 'file' }, () => inject('chromium'))
  .extend('browser', { scope: 'file' }, async ({ settings }, { onCleanup }) => {
    const browser = await chromium.launch(settings);
    onCleanup(() => browser.close());
    return browser;
  })
  .extend('locale', 'en-US')
  .extend('phone', async ({ browser, locale }, { onCleanup }) => {
    const phone = await newPhone(browser, locale);
    onCleanup(async () => {
      await phone.unrouteAll({ behavior: 'ignoreErrors' });
      await phone.close();
    });
    return phone;
  })
  .extend('player', async ({ phone }) => new Player(await phone.newPage(), inject('address')));

/** It is put away with its browser. */
export async function newPhone(browser: Browser, locale?: string) {
  const phone = await browser.newContext({ viewport: { width: 800, height: 360 }, hasTouch: true, locale });
  phone.setDefaultTimeout(400_000); // of each step: the machine may be busy
  await phone.addInitScript(hurry);
  await phone.addInitScript(waitForBusyMachine);
  await phone.addInitScript(drawOnlyWhenWatched);
  return phone;
}

/** Runs in the page: each frame brings the game as far as on a slow phone, and the journey is over sooner. */
function hurry() {
  const nextFrame = requestAnimationFrame.bind(globalThis);
  globalThis.requestAnimationFrame = callback => nextFrame(time => callback(time * 4));
}

/** Runs in the page. Where the game gives up a request after seconds, the machine that serves it may only be busy. */
function waitForBusyMachine() {
  const { setTimeout, setInterval } = globalThis;
  const patience = (ms = 0) => (ms < 1000 ? ms : ms * 30);
  const { timeout } = AbortSignal;
  AbortSignal.timeout = ms => timeout.call(AbortSignal, patience(ms));
  Object.assign(globalThis, {
    setTimeout: (act: () => void, ms?: number, ...more: []) => setTimeout(act, patience(ms), ...more),
    setInterval: (act: () => void, ms?: number, ...more: []) => setInterval(act, patience(ms), ...more),
  });
}
