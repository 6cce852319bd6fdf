import type { Target } from '../player';
import type { Screens } from '../screens';
import type { Life } from './Life';

const HOME = ['btn_home_day', 'btn_home_night'];

/** Two chapters bring the first flower, and with it a garden. */
async function childhood(life: Life) {
  await life.picture('start');
  await life.playTo(7, 'No'); // the garden can wait
}

async function firstGarden(life: Life) {
  await life.press('seeGarden');
  await life.press(...HOME);
  await life.playTo(7);
}

/** The wheel turns for whoever comes back the next day. */
async function nextDay(life: Life) {
  await life.playTo(10);
  await life.rest(15);
  await life.playTo(16);
}

async function smallThings(life: Life) {
  await life.press('btn_objectives');
  await life.press('btn_cancel');
  await life.press('settingsButton');
  await life.press('btn_cancel');
}

/** A night's suns lie in the garden, which has to be tended. */
async function harvest(life: Life) {
  const level = await life.level();
  await life.rest(9);
  await life.playTo(level);
  await life.press('seeGarden');
  await life.player.tap(({ garden }) => garden?.gui.btn_collectSuns);
}

async function gardening(life: Life) {
  await harvest(life);
  await life.press('btn_gardenShop');
  await life.player.tap(({ garden }) => garden?.gui.flowerShop?.sections[0]?.cards[0]?.btn_buy);
  await life.press('btn_plant');
  await life.player.page.waitForFunction(() => !globalThis.game.flowerIsBeingPlanted);
  await life.press('flowerpediaButton');
  await life.press('btn_cancel');
  await life.press(...HOME);
}

/** The pinata and the first picture card, and all three small games. */
async function youth(life: Life) {
  await life.playTo(31);
  await life.press('btn_collections');
  await life.press('btn_cancel');
}

/** Something that stands in the valley leads away from it. */
async function follow(life: Life, thing: (open: Screens) => Target | undefined) {
  await life.player.tap(thing);
  await life.player.page.waitForFunction(() => !globalThis.game.scene.isActive('mainMenu'));
}

/** A small game that was declined at the end of a level waits in the valley. */
async function playFromBasket(life: Life, level: number) {
  await life.playTo(level, 'No');
  await follow(life, ({ valley }) => valley?.minigames?.button);
  await life.playTo(level);
}

async function middleAge(life: Life) {
  await harvest(life);
  await life.press(...HOME);
  await playFromBasket(life, 36);
}

/** The package's story ends after level 38, and goes on by download. */
async function newChapters(life: Life) {
  await playFromBasket(life, 41);
  await life.playTo(50);
}

/** The gnome has five more levels every day. */
async function dailyChallenge(life: Life) {
  await harvest(life);
  await life.press(...HOME);
  await life.playTo(50);
  await follow(life, ({ valley }) => valley?.challenge?.titleText); // on his sign
  await life.playTo(51);
  await playFromBasket(life, 52);
}

/** The phone is lost, and the life goes on where the player signs in again. */
async function secondDevice(life: Life) {
  const level = await life.level();
  await life.rest(1);
  await life.press('Login with Facebook');
  await life.playTo(level);
  await life.changeDevice();
  await life.press('Login with Facebook');
  await life.press('Choose'); // the server's garden comes first
  await life.press('Yes');
  await life.press('PLAY');
  if ((await life.level()) !== level) throw new Error('The second device knows nothing of the first.');
}

async function oldAge(life: Life) {
  await life.playTo(60);
}

/** In the order in which a player comes by. */
export const stations = [
  ...[childhood, firstGarden, nextDay, smallThings, gardening, youth],
  ...[middleAge, newChapters, dailyChallenge, secondDevice, oldAge],
];
