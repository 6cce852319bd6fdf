import { type Browser, chromium } from 'playwright';
import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { Player } from './player';
import { signInAsAnna } from './signInAsAnna';

let browser: Browser;
beforeAll(async () => {
  browser = await chromium.launch(inject('chromium'));
});
afterAll(() => browser.close());

async function turnOn(device: 'android' | 'ios', global_level: number) {
  const context = await browser.newContext({ viewport: { width: 800, height: 450 }, hasTouch: true });
  await context.addInitScript(signInAsAnna);
  const walkthrough = [{ id: 0, name: 'menuWalkthrough', isDone: true }];
  const place = { current_chapter: 2, current_level: global_level - 3, global_level };
  const save = { ...place, walkthrough, localization: 'en' };
  return new Player(await context.newPage(), inject('address')).open({ device, save });
}

/** Presses what has this label, wherever it stands, once all around it is fully there. */
const press = (player: Player, label: string) =>
  player.tap(`() => {
    const all = list => list.flatMap(object => [object, ...all(object.list ?? [])]);
    const isShown = object => !object || (object.alpha > 0.99 && isShown(object.parentContainer));
    return all(game.scene.getScenes(true).flatMap(({ children }) => children.list))
      .find(object => object.label?.trim() === ${JSON.stringify(label)} && isShown(object));
  }`);

async function signIn(player: Player) {
  await press(player, 'Login with Facebook');
  await player.page.waitForFunction(() => globalThis.game.facebook.id && globalThis.game.inPopUp);
  await player.page.waitForTimeout(500);
  await player.page.touchscreen.tap(20, 20);
}

const isReady = ({ page }: Player) => page.waitForFunction(() => globalThis.game.api?.isReady());
const level = ({ page }: Player) => page.evaluate(() => globalThis.game.playerData.getGlobal().current_level);

test('one garden follows its player: to a second device that joins in the middle of the game, and back', async () => {
  const phone = await turnOn('android', 6);
  await signIn(phone);
  await phone.page.waitForFunction(() => !globalThis.game.inPopUp);
  await phone.start();
  await isReady(phone);

  const tablet = await turnOn('ios', 4);
  await tablet.start();
  await tablet.bigButtonSays('PLAY');
  await tablet.tap(() => (globalThis.game.scene.getScene('Gui') as unknown as { settings: never }).settings);
  await signIn(tablet);
  await press(tablet, 'Choose'); // the server's comes first
  await tablet.confirm();
  await tablet.page.waitForFunction(() => !globalThis.game.scene.getScene('mainMenu'));
  await tablet.isHome();
  expect(await level(tablet)).toBe(3);

  await tablet.page.evaluate(() => {
    const { api, playerData } = globalThis.game;
    const global = Object.assign(playerData.getGlobal(), { current_chapter: 3 });
    return api!.save(global, 3, 3, 0);
  });
  await phone.page.reload();
  await phone.firstScreen();
  await phone.start();
  await isReady(phone);
  expect(await phone.page.evaluate(() => globalThis.game.playerData.getGlobal().current_chapter)).toBe(3);
  expect([...phone.errors, ...tablet.errors]).toEqual([]);
});
