import { expect } from 'vitest';
import type { MainMenuScene } from '../src/menu/MainMenuScene';
import { test } from './journey';
import type { Thing } from './screens';

const TOMORROW = Date.now() + 86_400_000;
const REWARD = { name: 'coins', iconKey: 'coin', value: 15 };

/** The last level of a chapter is next: with it, the first flower gets its last can of water, and a task is done. */
const SAVE = {
  ...{ global_level: 23, current_chapter: 1, current_level: 3, currentFlowerGrowth: 200, lastTimeSurpriseCollected: 0 },
  resources: { coins: 0, stars: 0, suns: 100, water: 70 },
  reviewPopUpShown: true, // else the grown flower brings a question that nobody here answers
  dailyObjectives: { duration: TOMORROW, objectives: [{ id: 0, requirements: { item_found: 3 }, reward: REWARD }] },
  walkthrough: ['menuWalkthrough', 'levelWalkthroughOne'].map((name, id) => ({ id, name, isDone: true })),
};

test('a day at home: wheel, pinata, a level and its task are paid; the flower is picked and the next one comes up', async ({
  player,
}) => {
  const { page } = await player.open({ save: SAVE });
  const coins = () => page.evaluate(() => globalThis.game.playerData.getGlobal().resources.coins);
  const flower = () =>
    page.evaluate(() => {
      const { flower } = globalThis.game.scene.getScene('mainMenu') as MainMenuScene;
      const { name, grow } = flower!.flowerData;
      return [name, grow];
    });
  /** Does something that pays, and waits until the coins are there. */
  const earn = async (act: () => Promise<unknown>) => {
    const before = await coins();
    await act();
    await page.waitForFunction(had => globalThis.game.playerData.getGlobal().resources.coins > had, before);
  };

  await player.start();
  await earn(async () => {
    await player.tap(({ valley }) => valley?.wheelComponent?.layer?.spin_btn); // it has opened by itself
    await player.claim();
  });
  await player.bigButtonSays('PLAY');
  await earn(async () => {
    await player.tap(({ valley }) => valley?.pinata);
    await player.claim();
  });
  await player.bigButtonSays('PLAY');

  await player.play();
  await player.levelIsOpen();
  await player.findAll();
  await player.claim();
  await player.press('Claim');
  await player.press('To Valley ✿');

  await player.bigButtonSays('GROW');
  await earn(async () => {
    await player.tap(({ valley }) => valley?.gui.objectivesButton);
    await player.tap(({ goals }) => goals?.slides[0]?.cards[0]?.collect_btn);
  });
  await player.tap(({ goals }) =>
    (goals?.list as Thing[] | undefined)?.find(({ config }) => config?.texture === 'btn_cancel'),
  );
  await player.bigButtonSays('GROW');
  await player.play();
  await player.bigButtonSays('PICK');
  expect(await flower()).toEqual(['Iris', 300]);

  await player.play();
  await player.tap(({ things }) => things.find(({ label }) => label === 'Continue')); // under the photo
  await player.cancel(); // the garden can wait
  await player.bigButtonSays('PLAY');
  expect(await flower()).toEqual(['Tulip', 70]);
  expect(player.errors).toEqual([]);
});
