import { beforeEach, expect, test, vi } from 'vitest';
import { play } from '../../engine/stage';
import type { Button } from '../../ui/buttons/Button';
import { silenceLog } from '../../ui/popups/popupStage';
import { endStage } from './endStage';
import { NegativeEndScene } from './NegativeEndScene';

beforeEach(silenceLog);

test('who goes home while the suns for another try still fly is at home, and has paid for the next one', async () => {
  const { config, game, held } = await endStage();
  const end = new NegativeEndScene({ ...config, levelCompleted: false });
  const restartScene = vi.fn(() => end.destroy());
  Object.assign(end.scene, { restartScene });
  await play(6000);
  const replay = (end.list as Button[]).find(({ label }) => label === 'Replay')!;
  const before = held('suns');
  const tries = [];
  for (const transitioning of [true, false]) {
    replay.buttonCallback!();
    Object.assign(game.transition, { transitioning });
    await play(3000);
    tries.push([restartScene.mock.calls.length, before - held('suns')]);
    Object.assign(game.transition, { transitioning: false });
  }
  expect(tries).toEqual([
    [0, 70],
    [1, 70],
  ]);
});
