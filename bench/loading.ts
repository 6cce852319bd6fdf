import type { Browser } from 'playwright';
import type { BootScene } from '../src/content/BootScene';

const ROUNDS = 5;

/** One of the waits of a start, and what is fetched meanwhile. */
export interface Wait {
  seconds: number;
  /** The same in a browser that has only just opened. */
  first: number;
  files: number;
  megabytes: number;
  /** As a multiple of the time in which the browser fetches and decodes the same files, all at once. */
  ratio: number;
}

/** The two waits of a start: for its button, and from there to the menu. */
export async function timeLoading(browser: Browser, address: string): Promise<{ button: Wait; menu: Wait }> {
  const waits: Record<'button' | 'menu', (Fetched & { wait: number })[]> = { button: [], menu: [] };
  for (let round = 0; round < ROUNDS; round++) {
    const page = await browser.newPage({ viewport: { width: 800, height: 360 } }); // little to draw
    const files: string[] = [];
    const isWaitedFor = (url: string) => url.startsWith(address) && !/\/sounds\/(music|ambience)\//.test(url);
    page.on('request', request => isWaitedFor(request.url()) && files.push(request.url()));
    await page.goto(`${address}?device=android`, { waitUntil: 'commit' });
    const button = await page.evaluate(waitForButton);
    const firstFiles = files.splice(0);
    const menu = await page.evaluate(waitForMenu);
    const menuFiles = [...new Set(files)]; // some were fetched ahead, and then asked for again
    await page.close();
    waits.button.push({ wait: button, ...(await fetchAlone(browser, firstFiles)) });
    waits.menu.push({ wait: menu, ...(await fetchAlone(browser, menuFiles)) });
  }
  return { button: summary(waits.button), menu: summary(waits.menu) };
}

function summary(rounds: (Fetched & { wait: number })[]): Wait {
  const [{ wait: first, files, bytes }] = rounds as [Fetched & { wait: number }];
  const quickest = (of: 'wait' | 'alone') => Math.min(...rounds.map(round => round[of]));
  return {
    seconds: quickest('wait') / 1000,
    first: first / 1000,
    files,
    megabytes: bytes / 1e6,
    ratio: quickest('wait') / quickest('alone'),
  };
}

function waitForButton() {
  return new Promise<number>(done => {
    const look = setInterval(() => {
      const boot = globalThis.game?.scene.getScene('boot') as BootScene | undefined;
      if (!boot?.play) return;
      clearInterval(look);
      done(performance.now());
    }, 1);
  });
}

function waitForMenu() {
  const start = performance.now();
  (globalThis.game.scene.getScene('boot') as BootScene).changeScene();
  return new Promise<number>(done => {
    const look = setInterval(() => {
      if (!globalThis.game.scene.getScene('mainMenu')) return;
      clearInterval(look);
      done(performance.now() - start);
    }, 1);
  });
}

interface Fetched {
  /** Milliseconds that fetching and decoding takes by itself. */
  alone: number;
  files: number;
  bytes: number;
}

async function fetchAlone(browser: Browser, files: string[]): Promise<Fetched> {
  const page = await browser.newPage();
  await page.goto(files.find(file => file.endsWith('.json'))!); // any page of the same address will do
  const { alone, bytes } = await page.evaluate(async urls => {
    const audio = new AudioContext();
    const start = performance.now();
    const sizes = urls.map(async url => {
      const answer = await fetch(url);
      if (!answer.ok) return 0;
      const file = await answer.blob();
      if (/\.(png|webp|jpg)$/.test(url)) await createImageBitmap(file);
      else if (/\.(mp3|ogg)$/.test(url)) await audio.decodeAudioData(await file.arrayBuffer());
      return file.size;
    });
    const bytes = (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0);
    return { alone: performance.now() - start, bytes };
  }, files);
  await page.close();
  return { alone, bytes, files: files.length };
}
