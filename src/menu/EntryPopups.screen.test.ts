import { expect, test, vi } from 'vitest';
import { play } from '../engine/stage';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { popupStage, silenceLog } from '../ui/popups/popupStage';
import { EntryPopups } from './EntryPopups';

test('the wheel opens by itself, but not behind a reward that has waited', async () => {
  silenceLog();
  const { scene, game } = await popupStage({
    global: { global_level: 20 },
    flowerPackManager: {},
    walkthroughManager: {},
    claimUnconsumedGameProducts: (gui: Phaser.Scene) => new PopUpMessage({ scene: gui, messageText: 'For you' }),
  });
  const wheelComponent = { canCollect: true, onWheelClick: vi.fn() };
  const gui = Object.assign(scene, { checkForFBReward: vi.fn() });
  const menu = { game, gui, wheelComponent, flowerCycle: { state: 'PLAY' }, isAlive: true };
  const entry = new EntryPopups(menu as never).initPopUps();
  await play(1000);
  expect(wheelComponent.onWheelClick).not.toHaveBeenCalled();
  game.popUpManager.cancelAll();
  await entry;
  expect(wheelComponent.onWheelClick).toHaveBeenCalledOnce();
});
