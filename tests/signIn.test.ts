import type { Browser } from 'playwright';
import { expect, inject } from 'vitest';
import { newPhone, test } from './journey';
import { Player } from './player';
import type { Thing } from './screens';
import { signInAsAnna } from './signInAsAnna';

async function turnOn(browser: Browser, device: 'android' | 'ios', global_level: number) {
  const phone = await newPhone(browser);
  await phone.addInitScript(signInAsAnna);
  const walkthrough = [{ id: 0, name: 'menuWalkthrough', isDone: true }];
  const place = { current_chapter: 1, current_level: global_level - 3, global_level };
  const save = { ...place, walkthrough, localization: 'en' };
  return new Player(await phone.newPage(), inject('address')).open({ device, save });
}

/** Presses what has this label, wherever it stands, once all around it is fully there. */
const press = (player: Player, label: string) =>
  player.tap(({ things }, wanted) => {
    const all = (list: Thing[]): Thing[] => list.flatMap(thing => [thing, ...all((thing.list ?? []) as Thing[])]);
    const isShown = (thing: Thing | null): boolean =>
      !thing || (thing.alpha > 0.99 && isShown(thing.parentContainer as Thing | null));
    return all(things).find(thing => thing.label?.trim() === wanted && isShown(thing));
  }, label);

async function signIn(player: Player) {
  await press(player, 'Login with Facebook');
  await player.page.waitForFunction(() => {
    const { facebook, input, scene } = globalThis.game;
    const things = scene.getScenes(true).flatMap(({ children }) => children.list as { closeable?: boolean }[]);
    return facebook.id && input.enabled && things.some(({ closeable }) => closeable);
  });
  await player.page.touchscreen.tap(20, 20);
}

const isReady = ({ page }: Player) => page.waitForFunction(() => globalThis.game.api?.isReady());
const level = ({ page }: Player) => page.evaluate(() => globalThis.game.playerData.getGlobal().current_level);

test('one garden follows its player: to a second device that joins in the middle of the game, and back', async ({
  browser,
}) => {
  const phone = await turnOn(browser, 'android', 6);
  await signIn(phone);
  await phone.page.waitForFunction(() => !globalThis.game.inPopUp);
  await phone.start();
  await isReady(phone);

  const tablet = await turnOn(browser, 'ios', 4);
  await tablet.start();
  await tablet.bigButtonSays('PLAY');
  await tablet.tap(({ display }) => display?.settings);
  await signIn(tablet);
  await press(tablet, 'Choose'); // the server's comes first
  const valley = await tablet.page.evaluateHandle(() => globalThis.game.scene.getScene('mainMenu'));
  await tablet.confirm();
  await tablet.page.waitForFunction(before => globalThis.game.scene.getScene('mainMenu') !== before, valley); // it opens anew
  await tablet.isHome();
  expect(await level(tablet)).toBe(3);

  const { page } = phone;
  const question = '**/device/read/**';
  /** The phone was only put away meanwhile. It follows, wherever its player left it and whatever is pressed at once. */
  const goOnWithTablet = async (press = async () => {}) => {
    const coins = await tablet.page.evaluate(async () => {
      const { api, playerData } = globalThis.game;
      const global = playerData.getGlobal();
      global.resources.coins += 100;
      await api!.save(global, global.current_chapter, global.current_level, 0);
      return global.resources.coins;
    });
    await page.evaluate(() => {
      for (let i = 0; i < 2; i++) document.dispatchEvent(new Event('resume')); // some phones say so twice
    });
    await press();
    await page.waitForFunction(wanted => globalThis.game.playerData.getGlobal().resources.coins === wanted, coins);
    await phone.isHome();
  };
  await goOnWithTablet();
  await page.route(question, route => route.abort(), { times: 3 }); // it wakes before its connection does
  await goOnWithTablet();
  await page.evaluate(() => globalThis.game.changeScene('gardenScene'));
  await phone.see(({ garden }) => garden?.growPoints);
  await goOnWithTablet();
  await phone.bigButtonSays('PLAY');
  let answer = () => {};
  const isPressed = new Promise<void>(resolve => {
    answer = resolve;
  });
  await page.route(question, route => isPressed.then(() => route.continue()));
  await goOnWithTablet(async () => {
    await phone.play();
    answer();
  });
  expect([...phone.errors, ...tablet.errors]).toEqual([]);
});

test('who has won a level with a garden that is out of date hears of the new one before the next level', async ({
  player,
}) => {
  const walkthrough = [{ id: 0, name: 'menuWalkthrough', isDone: true }];
  const { page } = await player.openValley({ global_level: 10, resources: { suns: 100 }, walkthrough });
  await player.toLevel();
  const refusal = { status: 409, json: { data: null, status: 'Refused', message: 'Progress has changed' } };
  await page.route('**/device/update/', route => route.fulfill(refusal), { times: 1 });
  await player.findAll();
  await player.claim();
  await Promise.all([page.waitForRequest('**/device/read/**'), player.press('Continue')]);
  await player.levelIsOpen();
  await isReady(player);
});
