import { beforeEach, expect, test, vi } from 'vitest';
import { DeviceScreen, getGameResolution } from './DeviceScreen';
import { DeviceType, detectSystem } from './DeviceType';

beforeEach(() => void vi.spyOn(console, 'log').mockReturnValue());

const screen = (innerWidth: number, innerHeight: number, devicePixelRatio: number, notch = '0px') => {
  const view = {
    innerWidth,
    innerHeight,
    devicePixelRatio,
    document: { body: {}, querySelector: () => null },
    screen: {},
    getComputedStyle: () => ({ getPropertyValue: (name: string) => (name === '--inset-right' ? notch : '0px') }),
  };
  return { view, device: new DeviceScreen('landscape', 'body', 1080, view as unknown as Window) };
};
const device = (name: string) =>
  new DeviceType(detectSystem({ userAgent: '', maxTouchPoints: 0 }, `http://x/?device=${name}`));

test.each([
  ['a desktop, whatever its window', 'desktop', [800, 900, 1], [1920, 1080]],
  ['a phone that still stands upright', 'android', [412, 915, 2.625], [2398, 1080]],
  ['a phone with more pixels than needed', 'android', [1066.67, 480, 3], [2400, 1080]],
  ['a notch on the right', 'ios', [812, 360, 3, '44px'], [2304, 1080]],
] as const)('the game is drawn for %s', (_, name, view, [width, height]) => {
  const [innerWidth, innerHeight, ratio, notch] = view;
  expect(getGameResolution(screen(innerWidth, innerHeight, ratio, notch).device, device(name))).toEqual({
    width,
    height,
  });
});

test.each([
  ['a wider screen', [850, 400], [1700, 800]],
  ['a phone that was unfolded', [700, 600], [1260, 1080]],
  ['a status bar that has left late', [800, 424], [1600, 848]],
  ['a smaller window', [700, 400], [1400, 800]],
  ['the same shape, only smaller', [720, 360], undefined],
])('the next screen follows %s', (_, [innerWidth, innerHeight], size) => {
  const { view, device } = screen(800, 400, 2);
  const setGameSize = vi.fn();
  let leaveScreen = () => {};
  const events = { on: (_: string, handler: () => void, context: object) => (leaveScreen = handler.bind(context)) };
  const game = { config: { width: 1600, height: 800 }, scale: { setGameSize }, events };
  device.enableAutoGameResize(game as never);
  leaveScreen();
  Object.assign(view, { innerWidth, innerHeight });
  leaveScreen();
  leaveScreen();
  expect(setGameSize.mock.calls).toEqual(size ? [size] : []);
});

test.each([
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36', 5, 'web', 'android'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)', 5, 'web', 'ios'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 5, 'web', 'ios'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 0, 'web', 'desktop'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', 0, 'ios', 'ios'], // with the iPhone's app from the store
  ['Mozilla/5.0 (Windows NT 10.0; Win64; x64)', 10, 'web', 'desktop'],
])('%s with %i touch points and the game for %s is %s', (userAgent, maxTouchPoints, app, name) => {
  expect(new DeviceType(detectSystem({ userAgent, maxTouchPoints }, 'http://x/', app)).getDeviceString()).toBe(name);
});
