import { beforeEach, expect, test, vi } from 'vitest';
import { play } from '../engine/stage';
import type { Game } from '../Game';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { popupStage, silenceLog } from '../ui/popups/popupStage';
import { EntryPopups } from './EntryPopups';

const wheelComponent = { canCollect: true, onWheelClick: vi.fn() };
const flowerCycle = { state: 'PLAY', plantNewFlower: vi.fn() };
const offerReward = vi.fn((gui: Phaser.Scene) => new PopUpMessage({ scene: gui, messageText: 'For you' }));
let game: Game;
let entry: Promise<void>;

beforeEach(() => {
  silenceLog();
  vi.clearAllMocks();
});

async function comeHome(news: Partial<Game> = {}) {
  const stage = await popupStage({
    global: { global_level: 20 },
    flowerPackManager: {},
    walkthroughManager: {},
    claimUnconsumedGameProducts: offerReward,
    ...news,
  });
  game = stage.game;
  const gui = Object.assign(stage.scene, { checkForFBReward: vi.fn() });
  const menu = { game, gui, wheelComponent, flowerCycle, isAlive: true };
  entry = new EntryPopups(menu as never).initPopUps();
  await play(1000);
}

test('the wheel opens by itself, but not behind a reward that has waited', async () => {
  await comeHome();
  expect(wheelComponent.onWheelClick).not.toHaveBeenCalled();
  game.popUpManager.cancelAll();
  await entry;
  expect(wheelComponent.onWheelClick).toHaveBeenCalledOnce();
});

test('a reward waits until the seed of new flowers has sprouted', async () => {
  let sprout = () => {};
  flowerCycle.plantNewFlower.mockReturnValue(new Promise<void>(resolve => (sprout = resolve)));
  await comeHome({ showNewFlowersPopUp: true });
  game.popUpManager.cancelAll();
  await play(1000);
  expect([flowerCycle.plantNewFlower.mock.calls.length, offerReward.mock.calls.length]).toEqual([1, 0]);
  sprout();
  await play(1000);
  expect(offerReward).toHaveBeenCalledOnce();
  game.popUpManager.cancelAll();
  await entry;
});
