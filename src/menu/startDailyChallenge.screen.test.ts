import { expect, test, vi } from 'vitest';
import { noQueues } from '../services/downloads/missingContent';
import { PopUpMessage } from '../ui/popups/PopUpMessage';
import { popupStage, silenceLog } from '../ui/popups/popupStage';
import { startDailyChallenge } from './startDailyChallenge';

test.each([
  ['a phone fetches them', false, true, [], true],
  ['a phone without a connection tells why', false, false, [], false],
  ['a phone that has tried in vain tries again', false, true, [9], true],
  ['a desktop, which fetches nothing, tells why', true, true, [], false],
])('where levels of the day are missing, %s', async (_, isDesktop, isOnline, failed, isFetched) => {
  silenceLog();
  const day = { getLevel: () => 1, sourceOf: () => ({ fromChapter: 9 }), getQueue: () => [9] };
  const { scene: gui, game } = await popupStage({
    dailyChallengeManager: { ...day, setForDay() {}, isLocked: () => false, isMissing: () => true },
    chapterManager: { getChaptersQueue: () => [], isOffered: () => true, isChapterOnDevice: () => true },
    flowerPackManager: { getPacksQueue: () => [] },
    collection: { registry: { getSegmentIdsForDownload: () => [] } },
    failedDownloads: { ...noQueues(), chapterVersionsQueue: failed },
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
