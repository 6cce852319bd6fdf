/*
 * Plays the claim popup on a staged scene against a hub of plain objects and follows, above all,
 * what is credited through updateResource and what still waits in the save. An entry must leave
 * the save once its rewards are paid, and stay when the popup goes before that. One helper makes
 * the popups and notes their events; play moves time on.
 */
import type Phaser from 'phaser';
import { beforeEach, expect, test, vi } from 'vitest';
import type { PendingReward } from '../../core/save/defaultSave';
import { play } from '../../engine/stage';
import type { Game } from '../../Game';
import { ClaimRewardPopup, type ClaimRewardPopupConfig } from './ClaimRewardPopup';
import { offerReward } from './offerReward';
import { untilClosing } from './popupEnds';
import { popupStage, silenceLog, tapOn } from './popupStage';

const coins = { type: 'coins', value: 30, texture: 'coin' };
const stars = { type: 'stars', value: 2, texture: 'star' };

const save = { rewardsToClaim: [] as PendingReward[] };
const updateResource = vi.fn();
const hub = {
  playerData: { getGlobal: () => save, save: vi.fn() },
  resourceManager: { hasResource: () => true, updateResource },
};
let scene: Phaser.Scene;
let game: Game;

beforeEach(async () => {
  silenceLog();
  // The hub hands out this very object, so only its list is replaced between tests.
  save.rewardsToClaim = [];
  // A full reset also drops a failure that a test queued with mockImplementationOnce.
  updateResource.mockReset();
  ({ scene, game } = await popupStage(hub));
});

function offer(config: Partial<ClaimRewardPopupConfig> = {}) {
  const popup = new ClaimRewardPopup({ scene, rewards: [coins, stars], ...config });
  const told: string[] = [];
  for (const event of ['cancel', 'destroy']) popup.on(event, () => told.push(event));
  return { popup, told };
}

test('a claimed reward is credited once and leaves the save', async () => {
  const { popup, told } = offer();
  expect(save.rewardsToClaim).toEqual([{ rewards: [coins, stars] }]);
  await play(500);
  // Two rewards start at -240 / 2 * 1 = -120 and stand 240 apart.
  expect(popup.rewardObjects.map(({ image }) => image.x)).toEqual([-120, 120]);
  tapOn(popup.btn_claim);
  tapOn(popup.btn_claim);
  await play(3000);
  expect([told, save.rewardsToClaim, game.inPopUp]).toEqual([['cancel', 'destroy'], [], false]);
  expect(updateResource.mock.calls).toEqual([
    ['stars', 2, undefined],
    ['coins', 30, undefined],
  ]);
});

test.each([
  ['a counter', () => updateResource.mockImplementationOnce(fail)],
  ['a listener', (popup: ClaimRewardPopup) => popup.once('cancel', fail)],
])('when %s fails, every reward is still paid once and the popup goes', async (_, breakSomething) => {
  const { popup, told } = offer();
  // offer has already put its own cancel listener on, so the event is noted before the broken one
  // throws.
  breakSomething(popup);
  await play(500);
  tapOn(popup.btn_claim);
  await play(3000);
  expect([told, popup.scene, game.popUpManager.activePopups]).toEqual([['cancel', 'destroy'], undefined, []]);
  expect(updateResource.mock.calls.map(([type]) => type)).toEqual(['stars', 'coins']);
});

test('a reward whose popup never opened is offered again, by one popup at a time', async () => {
  offer();
  offer({ rewards: [coins] });
  // Both popups wrote their entries in the constructor, so the rewards are kept although neither
  // has opened.
  game.popUpManager.destroyAll(true);
  expect([save.rewardsToClaim.length, updateResource.mock.calls.length]).toEqual([2, 0]);

  const [entry] = save.rewardsToClaim as [PendingReward];
  // The second finds the entry taken and goes without offering it; the two credits are the coins
  // and stars of the first.
  const again = [1, 2].map(() => offer({ rewards: entry.rewards, inGlobal: entry }).popup);
  await play(500);
  tapOn(again[0]!.btn_claim);
  await play(3000);
  expect(game.popUpManager.activePopups).toEqual([]);
  expect([save.rewardsToClaim.length, updateResource.mock.calls.length]).toEqual([1, 2]);
});

test('a popup that is taken away while its rewards fly keeps them for another time', async () => {
  const { popup } = offer({ shouldAddToManager: false });
  void popup.initialize();
  await play(500);
  tapOn(popup.btn_claim);
  // Each of the two rewards holds the flight for 500 ms, so after 300 ms nothing has been credited
  // yet.
  await play(300);
  popup.destroy();
  await play(1000);
  expect([save.rewardsToClaim.length, updateResource.mock.calls.length]).toEqual([1, 0]);
});

test.each([
  ['is held out by another popup', false],
  ['fails to open', true],
])('whoever waits for a reward that %s goes on, and it stays in the save', async (_, isBroken) => {
  const { popup } = offer({ rewards: [coins] });
  const [inGlobal] = save.rewardsToClaim;
  // Destroying it releases the entry, so the next popup can take it and gets as far as
  // registerRewards.
  if (isBroken) popup.destroy();
  const held = offerReward({ scene, rewards: [coins], inGlobal });
  if (isBroken) vi.spyOn(held, 'registerRewards').mockImplementation(fail);
  const goOn = vi.fn();
  void untilClosing(held).then(goOn);
  await play(500);
  expect([goOn.mock.calls.length, held.scene, save.rewardsToClaim]).toEqual([1, undefined, [inGlobal]]);
});

test('instant rewards belong to the player when the popup opens; one without rewards still closes', async () => {
  const instant = offer({ instantRegister: true });
  await play(20);
  expect([updateResource.mock.calls.length, save.rewardsToClaim]).toEqual([2, []]);
  const empty = offer({ rewards: [] });
  for (const { popup } of [instant, empty]) {
    await play(500);
    tapOn(popup.btn_claim);
    await play(2500);
  }
  // Still two: the claim press does not credit the instant rewards again, and the popup without
  // rewards adds none.
  expect([updateResource.mock.calls.length, game.popUpManager.activePopups]).toEqual([2, []]);
});

function fail(): never {
  throw new Error('out of order');
}
