import { EventEmitter } from 'eventemitter3';
import { beforeEach, expect, test, vi } from 'vitest';
import { PopUpManager } from './PopUpManager';
import { PopupEvents } from './PopupEvents';

let story: string[];
let queue: PopUpManager;

class Popup extends EventEmitter {
  scene: object | undefined = {};
  canOpen = true;
  constructor(
    readonly name: string,
    private readonly build: () => unknown = () => {},
  ) {
    super();
  }
  initialize() {
    story.push(`${this.name} opens`);
    return this.build();
  }
  onCancel() {
    this.emit(PopupEvents.CANCEL);
    this.destroy();
  }
  destroy() {
    if (!this.scene) return;
    story.push(`${this.name} ends`);
    this.emit(PopupEvents.DESTROY);
    this.scene = undefined;
  }
}

function add(name: string, build?: () => unknown) {
  const popup = new Popup(name, build);
  queue.addToQueue(popup);
  return popup;
}

/** A popup opens when its constructor has run. */
const opening = () => Promise.resolve();

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  story = [];
  queue = new PopUpManager();
  const { ALL_POPUPS_CLEARED, ALL_POPUPS_DESTROYED } = queue.events;
  queue.emitter.on(ALL_POPUPS_CLEARED, () => story.push('clear'));
  queue.emitter.on(ALL_POPUPS_DESTROYED, () => story.push('all destroyed'));
});

test('popups open one after the other, in the order in which they came', async () => {
  const a = add('a');
  const b = add('b');
  await opening();
  expect([queue.activePopups.length, queue.popupIsOpened]).toEqual([2, true]);
  a.destroy();
  await opening();
  b.destroy();
  expect(story).toEqual(['a opens', 'a ends', 'b opens', 'b ends', 'clear']);
  expect([queue.activePopups.length, queue.popupIsOpened]).toEqual([0, false]);
});

test.each([true, false])('destroying all opens none of those that wait (listeners removed: %s)', async removed => {
  for (const name of ['a', 'b', 'c']) add(name);
  await opening();
  queue.destroyAll(removed);
  expect(story).toEqual(['a opens', 'a ends', 'b ends', 'c ends', 'all destroyed']);
  add('d');
  await opening();
  expect(story.at(-1)).toBe('d opens');
});

test('cancelling all closes each popup the way the player would', () => {
  const cancelled = vi.fn();
  for (const name of ['a', 'b']) add(name).on(PopupEvents.CANCEL, cancelled);
  queue.cancelAll();
  expect(cancelled).toHaveBeenCalledTimes(2);
  expect(queue.activePopups).toEqual([]);
});

const failures: [string, (popup: () => Popup) => unknown][] = [
  ['throws while it opens', () => JSON.parse('')],
  ['fails later, before it was shown', () => Promise.reject(new Error('no picture'))],
  ['declines to open', popup => popup().destroy()],
  ['leaves nothing of itself', popup => void (popup().scene = undefined)],
];
test.each(failures)('a popup that %s makes way for the next one', async (_, fail) => {
  const first = add('first');
  const broken: Popup = add('broken', () => fail(() => broken));
  add('next');
  first.destroy();
  await vi.waitFor(() => expect(story.at(-1)).toBe('next opens'), { timeout: 60_000 });
  expect([queue.activePopups.length, broken.scene]).toEqual([1, undefined]);
});

test('an error after the popup was shown leaves it to the player', async () => {
  const popup = add('a', async () => {
    await null;
    popup.emit(PopupEvents.OPENED);
    throw new Error('too late');
  });
  await vi.waitFor(() => expect(console.error).toHaveBeenCalled(), { timeout: 60_000 });
  expect(queue.activePopups).toEqual([popup]);
});

test('popups that went down with their scene are passed over', async () => {
  const open = add('open');
  await opening();
  add('gone').scene = undefined;
  add('going').canOpen = false;
  add('next');
  open.destroy();
  await opening();
  expect(story).toEqual(['open opens', 'open ends', 'next opens']);
});

test('a popup that ended unheard does not hold up the next one', async () => {
  const silenced = add('silenced');
  silenced.removeAllListeners();
  silenced.destroy();
  add('next');
  await opening();
  expect(story.at(-1)).toBe('next opens');
});

test.each([
  ['closed one by one', () => queue.activePopups[0]!.onCancel()],
  ['swept away', () => queue.destroyAll()],
  ['closed together', () => queue.cancelAll()],
])('whoever waits for the popups goes on once they are %s, and leaves nothing behind', async (_, end) => {
  add('a');
  await opening();
  const listeners = () => Object.values(queue.events).map(event => queue.emitter.listenerCount(event));
  const before = listeners();
  const isEmpty = queue.untilEmpty();
  end();
  await isEmpty;
  expect(listeners()).toEqual(before);
});
