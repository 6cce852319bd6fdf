/*
 * Looks on disk for the drawing that each goal's iconKey names; the path is relative, so the
 * working directory must contain art.
 */
import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { AchievementDefinitions, DailyTaskDefinitions } from './definitions';

test('every goal has its drawing', () => {
  const icons = [...DailyTaskDefinitions(Math.random), ...AchievementDefinitions].map(({ iconKey }) => iconKey);
  const isMissing = (icon: unknown) => !existsSync(`art/static/images/objectives/items/${icon}.svg`);
  expect(icons.filter(isMissing)).toEqual([]);
});
