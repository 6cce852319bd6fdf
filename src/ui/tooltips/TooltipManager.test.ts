import { beforeEach, expect, test, vi } from 'vitest';
import { type QueuedTooltip, TooltipManager } from './TooltipManager';

const display = { visibilityCounter: 0 };
const walkthroughManager = { runningWalkthrough: false };
const getScene = (key: string) => (key === 'Gui' ? display : null);
const game = { isFree: true, scene: { getScene }, walkthroughManager };
const scene = { time: { delayedCall: (delay: number, run: () => void) => ({ remove: stop(setTimeout(run, delay)) }) } };
const stop = (timer: ReturnType<typeof setTimeout>) => () => clearTimeout(timer);
let manager: TooltipManager;
let shown: string[];

/** Queues, hides and ends like the real one. */
class Tip implements QueuedTooltip {
  scene?: typeof scene = scene;
  isActive = true;
  isInitialized = false;
  constructor(
    readonly name: string,
    readonly delay = 100,
    isPriority = false,
  ) {
    manager.addToQueue(this, isPriority);
    if (manager.tooltipIsActive) return;
    manager.tooltipIsActive = true;
    manager.showNext();
  }
  async initialize() {
    this.isInitialized = true;
    shown.push(this.name);
    if (this.name === 'broken') throw new Error('no picture');
  }
  async hideAndDestroy() {
    this.isActive = false;
    manager.showNext();
    this.destroy();
  }
  destroy() {
    this.isActive = false;
    this.scene = undefined;
    manager.tooltipIsActive = false;
    manager.remove(this);
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  Object.assign(game, { isFree: true });
  display.visibilityCounter = 0;
  manager = new TooltipManager(game);
  shown = [];
});

test('one tooltip at a time, each after its delay, an urgent one first', async () => {
  const first = new Tip('first');
  new Tip('second');
  await vi.advanceTimersByTimeAsync(99);
  expect(shown).toEqual([]);
  await vi.advanceTimersByTimeAsync(1000);
  expect(shown).toEqual(['first']);
  const urgent = new Tip('urgent', 0, true);
  await first.hideAndDestroy();
  await vi.advanceTimersByTimeAsync(1000);
  expect(shown).toEqual(['first', 'urgent']);
  await urgent.hideAndDestroy();
  await vi.advanceTimersByTimeAsync(100);
  expect(shown).toEqual(['first', 'urgent', 'second']);
});

test.each([
  ['something else is open', (taken: boolean) => Object.assign(game, { isFree: !taken })],
  ['the display is hidden', (taken: boolean) => Object.assign(display, { visibilityCounter: Number(taken) })],
  ['a lesson has the screen', (taken: boolean) => Object.assign(walkthroughManager, { runningWalkthrough: taken })],
])('while %s a tooltip waits', async (_, take) => {
  take(true);
  new Tip('tip');
  await vi.advanceTimersByTimeAsync(1199);
  take(false);
  expect(shown).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(shown).toEqual(['tip']);
});

test('a busy player gets four more seconds', async () => {
  new Tip('tip');
  await vi.advanceTimersByTimeAsync(90);
  manager.postpone();
  await vi.advanceTimersByTimeAsync(4099);
  expect(shown).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(shown).toEqual(['tip']);
});

test.each([
  ['was shown by its owner', (tip: Tip) => tip.initialize(), ['upcoming']],
  ['was hidden by its owner', (tip: Tip) => tip.hideAndDestroy(), ['next']],
  ['went down with its scene', (tip: Tip) => tip.destroy(), ['next']],
  ['failed to show', (tip: Tip) => Object.assign(tip, { name: 'broken' }), ['broken', 'next']],
])('when the tooltip whose turn it is %s', async (_, meanwhile, expected) => {
  const upcoming = new Tip('upcoming');
  new Tip('next');
  await meanwhile(upcoming);
  await vi.advanceTimersByTimeAsync(1000);
  expect(shown).toEqual(expected);
  expect([manager.tooltipIsActive, manager.nextTooltipActivating]).toEqual([true, false]);
});

test('an emptied queue shows nothing late', async () => {
  new Tip('old');
  manager.hideAndRemoveAll();
  await vi.advanceTimersByTimeAsync(50);
  new Tip('new');
  await vi.advanceTimersByTimeAsync(99);
  expect(shown).toEqual([]);
  await vi.advanceTimersByTimeAsync(1000);
  expect(shown).toEqual(['new']);
});
