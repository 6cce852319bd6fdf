import { expect, test } from 'vitest';
import { TimelineLogger } from './TimelineLogger';

test('only the last screens are kept, oldest first', () => {
  const timeline = new TimelineLogger(2);
  for (const screen of ['Boot', 'MainMenu', 'Level']) timeline.log(screen);
  expect(timeline.getLogs()).toBe('MainMenu,Level');
});
