import type { Browser } from 'playwright';
import type { BootScene } from '../src/content/BootScene';

const ROUNDS = 5;

/**
 * The two waits of a start: for its button, and from there to the menu. Each as a multiple of the time in which the
 * browser fetches and decodes the same files, all at once, on a page that does nothing else.
 */
export async function timeLoading(browser: Browser, address: string) {
  const waits: Record<'button' | 'menu' | 'buttonFiles' | 'menuFiles', number[]> = {
    button: [],
    menu: [],
    buttonFiles: [],
    menuFiles: [],
  };
  for (let round = 0; round < ROUNDS; round++) {
    const page = await browser.newPage({ viewport: { width: 800, height: 360 } }); // little to draw
    const files: string[] = [];
    page.on('request', request => request.url().startsWith(address) && files.push(request.url()));
    await page.goto(`${address}?device=android`, { waitUntil: 'commit' });
    waits.button.push(await page.evaluate(waitForButton));
    const firstFiles = files.splice(0);
    waits.menu.push(await page.evaluate(waitForMenu));
    await page.close();
    waits.buttonFiles.push(await timeFiles(browser, firstFiles));
    waits.menuFiles.push(await timeFiles(browser, files));
  }
  const ratio = (times: number[], alone: number[]) => Math.min(...times) / Math.min(...alone);
  return { button: ratio(waits.button, waits.buttonFiles), menu: ratio(waits.menu, waits.menuFiles) };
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

async function timeFiles(browser: Browser, files: string[]) {
  const page = await browser.newPage();
  await page.goto(files.find(file => file.endsWith('.json'))!); // any page of the same address will do
  const time = await page.evaluate(async urls => {
    const audio = new AudioContext();
    const start = performance.now();
    await Promise.all(
      urls.map(async url => {
        const answer = await fetch(url);
        if (!answer.ok) return;
        if (/\.(png|webp|jpg)$/.test(url)) await createImageBitmap(await answer.blob());
        else if (/\.(mp3|ogg)$/.test(url)) await audio.decodeAudioData(await answer.arrayBuffer());
        else await answer.text();
      }),
    );
    return performance.now() - start;
  }, files);
  await page.close();
  return time;
}
