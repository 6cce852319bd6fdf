import { EventEmitter } from 'eventemitter3';
import { expect, test, vi } from 'vitest';
import type { BaseScene } from './BaseScene';
import { FpsMeter } from './FpsMeter';
import { createDefaultPlayerData } from './save/defaultSave';

test('the average of the whole seconds is kept when the scene ends', () => {
  const { global } = createDefaultPlayerData();
  const loop = { framesThisSecond: 0 };
  const game = { trackFps: true, loop, playerData: { getGlobal: () => global, save: vi.fn() } };
  const events = new EventEmitter();
  new FpsMeter({ game, events } as unknown as BaseScene, 'levelAverageFps');
  for (const frames of [60, 58, 59, 20])
    for (loop.framesThisSecond = 1; loop.framesThisSecond <= frames; loop.framesThisSecond++) events.emit('update');
  events.emit('destroy');
  expect(global.performance.levelAverageFps).toBe(59);
  expect(events.listenerCount('update')).toBe(0);
});
