import { expect, onTestFinished, test, vi } from 'vitest';
import { play } from '../engine/stage';
import { popupStage } from '../ui/popups/popupStage';
import { openBrowser } from './openBrowser';

test('a page that nobody has set up yet opens no empty window, but tells the player', async () => {
  const { scene, game } = await popupStage();
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  onTestFinished(() => void open.mockRestore());

  void openBrowser(game, '', scene);
  await play(20);

  expect(open).not.toHaveBeenCalled();
  expect(game.popUpManager.activePopups).toHaveLength(1);
});
