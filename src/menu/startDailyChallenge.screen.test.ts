import { expect, test, vi } from 'vitest';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { popupStage, silenceLog } from '../ui/popups/popupStage';
import { startDailyChallenge } from './startDailyChallenge';

test.each([
  ['a phone fetches them', false, true, true],
  ['a phone without a connection tells why', false, false, false],
  ['a desktop, which fetches nothing, tells why', true, true, false],
])('where levels of the day are missing, %s', async (_, isDesktop, isOnline, isFetched) => {
  silenceLog();
  const { scene: gui, game } = await popupStage({
    dailyChallengeManager: { setForDay() {}, isLocked: () => false, isMissing: () => true },
    notificationManager: { removeLocal() {} },
    deviceType: { isDesktop: () => isDesktop },
    network: { isOnline: () => isOnline },
  });
  const menu = { game, gui, goToScene: vi.fn() };
  await startDailyChallenge(menu as never);
  const isExplained = game.popUpManager.activePopups[0] instanceof PopUpMessage;
  expect([menu.goToScene.mock.calls.length > 0, isExplained]).toEqual([isFetched, !isFetched]);
  game.popUpManager.destroyAll();
});
