import { expect, test } from 'vitest';
import { play, tap } from '../engine/stage';
import { silenceLog } from '../ui/popups/popupStage';
import { gardenStage } from './gardenStage';

test('after a break every button comes back, however soon the player taps', async () => {
  silenceLog();
  const { gui } = (await gardenStage()).garden;
  await play(100);
  const shown = () => [gui.btn_home, gui.btn_play_level, gui.btn_gardenShop].map(({ alpha }) => alpha);
  for (const rest of [50, 1500]) {
    gui.takeBreak();
    await play(rest);
    if (rest > 1000) expect(shown()).toEqual([0, 0, 0]);
    tap(640, 300);
    await play(1000);
    expect([...shown(), gui.visibilityCounter]).toEqual([1, 1, 1, 0]);
  }
});
