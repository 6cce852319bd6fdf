import type { GlobalSave } from '../../core/save/defaultSave';

type Record = GlobalSave['minigames']['match3'];

const POINTS = 15;
const HIGHEST_TARGET = 90;
const clamp = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value));

/** Columns that suit the screen's shape. */
export function columnsFor(columns: number, aspectRatio: number): number {
  if (aspectRatio > 2.1) return columns + 1;
  if (aspectRatio < 1.4) return columns - 2;
  return aspectRatio < 1.6 ? columns - 1 : columns;
}

/** How long an idle player waits for the first hint, in ms. */
export const firstHintDelay = (wins: number) => clamp(1000 * wins + 3000, 4000, 6000);

/** Each hint that was needed makes the next one wait longer. */
export const nextHintDelay = (delay: number) => clamp(delay + 1000, 5000, 30_000);

/** After a win the next run asks for more, and once the board grows. */
export function countWin(record: Record) {
  record.wins++;
  record.target_score = clamp(POINTS * (record.wins + 1), POINTS, HIGHEST_TARGET);
  if (record.wins !== 10) return;
  record.horizontal++;
  record.vertical++;
}
