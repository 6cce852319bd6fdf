import type { LevelMode } from '../core/LevelMode';

type PlayedModes = readonly { mode: Pick<LevelMode, 'index'>; timesPlayed: number }[];

type Step = [below: number, value: number];

/** The value of the first step that a level lies below, or else the last one. */
const valueAt = (level: number, steps: Step[], last: number) => steps.find(([below]) => level < below)?.[1] ?? last;

const LEVEL_TIMES: Step[] = [
  [25, 150],
  [50, 120],
  [75, 110],
];

/** Seconds for a whole level; players get used to it. */
export const levelTime = (globalLevel: number, fromDaily: boolean): number =>
  fromDaily ? 90 : valueAt(globalLevel, LEVEL_TIMES, 90);

/** Seconds for each item when they are asked for one at a time. */
export function oneItemTime(playedModes: PlayedModes): number {
  const timesPlayed = playedModes.find(played => played.mode.index === 1)?.timesPlayed ?? 0;
  const routine = Math.floor((timesPlayed - 1) / 5);
  return routine <= 0 ? 20 : Math.max(10, 19 - routine);
}

/** Silhouettes are hard: the levels begin with few of them. */
export function silhouetteLimit(globalLevel: number, count: number): number {
  const limit = globalLevel >= 400 ? count : 4 + 2 * Math.floor(globalLevel / 100);
  return Math.max(1, Math.min(limit, count));
}

/** Width of the strip beside the picture, where the screen is 1080 high; narrower on square screens. */
export function stripWidth(width: number, aspectRatio: number): number {
  return aspectRatio < 1.77 ? width / (1 + (1.77 - aspectRatio) / 2) : width;
}

interface Place {
  x: number;
  y: number;
}

/** The one whose centre is nearest; the earlier one when two are equally near. */
export function nearest<T extends Place>(places: readonly T[], { x, y }: Place): T | undefined {
  const distance = (place: T) => Math.hypot(place.x - x, place.y - y);
  return places.reduce<T | undefined>(
    (best, place) => (best && distance(best) <= distance(place) ? best : place),
    undefined,
  );
}

/** Small items are easier to hit than they are to see. */
export function hitSize(size: number, growth = 1): number {
  return size * growth + Math.max(0, Math.min(50, 150 - size));
}

/** How much larger a small item is drawn in the early levels. */
export function growthOf(width: number, height: number, screenHeight: number): number {
  const small = 0.08 * screenHeight;
  return 1 + 0.25 * (Number(width < small) + Number(height < small));
}
