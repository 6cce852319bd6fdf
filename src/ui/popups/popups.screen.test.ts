/*
 * Runs real popups on a stage, first in a long random sequence and then one by one for their
 * layout. In the random test every promised reward has its own name, the stub hub notes each name
 * it credits, and the two lists are compared at the end. Save and paid list live outside the
 * tests, so what one test leaves there the next one finds.
 */
import Phaser from 'phaser';
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { PendingReward } from '../../core/save/defaultSave';
import { play, tap } from '../../engine/stage';
import type { Game } from '../../Game';
import { ClaimRewardPopup } from './ClaimRewardPopup';
import { ExplanationPopup } from './ExplanationPopup';
import { PopUpConfirm } from './PopUpConfirm';
import { PopUpLoading } from './PopUpLoading';
import { PopUpMessage } from './PopUpMessage';
import type { PopupAbstract } from './PopupAbstract';
import { popupStage, silenceLog } from './popupStage';

const save = { rewardsToClaim: [] as PendingReward[] };
const paid: string[] = [];
type Spot = [x: number, y: number];
const yes: Spot = [182, 123];
const onlyButton: Spot = [160, 123];
/** The places of buttons, the panel's middle, and beside it. */
const spots: Spot[] = [yes, onlyButton, [138, 123], [226, 60], [160, 90], [5, 5]];
const hub = {
  responsiveValue: 1 / 6,
  playerData: { getGlobal: () => save, save() {} },
  resourceManager: { hasResource: () => true, updateResource: (type: string) => paid.push(type) },
};

let scene: Phaser.Scene;
let game: Game;

beforeEach(async () => {
  silenceLog();
  ({ scene, game } = await popupStage(hub));
  scene.scale.resize(320, 180); // a quarter of the stage: every tap draws the screen
});
afterEach(() => scene.scale.resize(1280, 720));

test('two hundred popups and a restless player leave an empty queue and every reward paid once', async () => {
  // The fixed seed gives the same sequence in every run, so a failure can be repeated. One more or
  // one fewer draw changes all that follow.
  const chance = new Phaser.Math.RandomDataGenerator(['restless']);
  const isLikely = (share: number) => chance.frac() < share;
  const promised: string[] = [];
  const promise = () => {
    // The number is the count so far, so names run from seed 0 upwards and none comes twice. A
    // double payment then shows up as a duplicate and a lost one as a gap.
    promised.push(`seed ${promised.length}`);
    return { type: promised.at(-1)!, value: 1, texture: 'coin' };
  };
  const look = { scene, glowStyle: 'none' };
  const randomLook = () => ({ ...look, shouldAddToManager: isLikely(0.8), shouldAnimateCreation: isLikely(0.8) });
  const kinds: (() => PopupAbstract)[] = [
    () => new PopUpMessage({ ...randomLook(), messageText: 'Hello' }),
    () => new PopUpConfirm({ ...randomLook(), messageText: 'Hello', hasOneOption: isLikely(0.5) }),
    () => new PopUpLoading(scene, isLikely(0.5)).once('open', makeCloseable),
    () => new ClaimRewardPopup({ ...look, rewards: [promise(), promise()] }),
  ];
  for (let i = 0; i < 200; i++) {
    const popup = chance.pick(kinds)();
    // Waits 0 to 300 ms in steps of 20, so taps and removals also hit popups that are still
    // opening or closing.
    await play(20 * chance.between(0, 15));
    for (let taps = chance.between(0, 2); taps > 0; taps--) tap(...chance.pick(spots));
    if (isLikely(0.1)) popup.destroy();
    if (isLikely(0.05)) game.popUpManager.destroyAll(true);
  }
  // Clears up until no popup is open and no reward waits. The taps alternate between the two
  // button places, as popups have one button or two. A popup that could not be closed would keep
  // this loop running.
  for (let turn = 0; game.inPopUp || save.rewardsToClaim.length; turn++) {
    if (!game.inPopUp) offerAgain();
    tap(...(turn % 2 ? yes : onlyButton));
    await play(500);
  }
  expect([game.popUpManager.activePopups, scene.children.length]).toEqual([[], 0]);
  // Sorted, because rewards are credited in another order than they were promised.
  expect(paid.toSorted()).toEqual(promised.toSorted());
});

/** As the main menu does with what was promised and never claimed. */
function offerAgain() {
  // The entry itself is passed along, not a copy, since RewardClaim recognises entries by
  // identity.
  for (const entry of save.rewardsToClaim) new ClaimRewardPopup({ scene, rewards: entry.rewards, inGlobal: entry });
}

/**
 * A plain function, because the emitter calls it with the popup as this.
 */
function makeCloseable(this: PopUpLoading) {
  this.makeCloseable();
}

test('an explanation keeps clear of flower, close button and picture, and needs no picture', async () => {
  // Back to full size, as this test measures distances and has no need of the small screen.
  scene.scale.resize(1280, 720);
  const words = 'Find the difference between 2 scenes, and then read on for a while, as there is more to know!';
  for (const explanationTexture of ['coin', undefined]) {
    const popup = new ExplanationPopup({ scene, explanationTexture, messageText: words });
    await play(500);
    const { explanationText: text, explanationImage: picture, panel } = popup;
    // Positions count from the panel's middle, so its top is at minus half its height. On a panel
    // 400 high the text must start below -160; if it is 100 high, its centre must lie below -110.
    expect(text.y - text.height / 2).toBeGreaterThan(40 - panel.height / 2);
    if (picture) expect(text.y + text.height / 2).toBeLessThanOrEqual(picture.y - picture.displayHeight / 2);
    popup.destroy();
  }
  // The other way round: the picture sits above the middle and the text is placed beneath it.
  const under = { explanationTexture: 'coin', explanationImageY: -80, messageTextY: 150 };
  const popup = new ExplanationPopup({ scene, ...under, messageText: 'Sign in!' });
  await play(500);
  const { explanationText, explanationImage: picture } = popup;
  expect(explanationText.y).toBeGreaterThan(picture!.y + picture!.displayHeight / 2);
});
