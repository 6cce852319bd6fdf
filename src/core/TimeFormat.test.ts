import { afterEach, expect, test, vi } from 'vitest';
import { TimeFormat } from './TimeFormat';

afterEach(() => void vi.useRealTimers());

test.each([
  [0, '0:00', '00:00', '00:00', '00m 00s', '00m 00s', '00 minute 00 second', '00 minute and 00 second'],
  [65.7, '1:05', '01:05', '01:05', '01m 05s', '01m 05s', '01 minute 05 seconds', '01 minute and 05 seconds'],
  [
    3600,
    '1:0',
    '01:00',
    '01:00:00',
    '01h 00m',
    '01h 00m 00s',
    '01 hour 00 minute 00 second',
    '01 hour, 00 minute and 00 second',
  ],
  [
    3725,
    '1:2',
    '01:02',
    '01:02:05',
    '01h 02m',
    '01h 02m 05s',
    '01 hour 02 minutes 05 seconds',
    '01 hour, 02 minutes and 05 seconds',
  ],
  [90061, '1d 1h', '1d 01h', '1d 01h', '1d 01h', '1d 01h 01m 01s', '1 day 01 hour 01 minute', '1 days'],
])('%f seconds', (time, ...texts) => {
  const { numberShortest, numberShort, numberLong, letterShort, letterMedium, letterLong, letterDescriptive } =
    TimeFormat;
  const formats = [numberShortest, numberShort, numberLong, letterShort, letterMedium, letterLong, letterDescriptive];
  expect(formats.map(format => format(time))).toEqual(texts);
});

test('"tomorrow" is said in the evening, not in the morning', () => {
  const inTenHours = (hour: number, allowTomorrow?: boolean) => {
    vi.setSystemTime(new Date(2024, 4, 14, hour));
    return TimeFormat.letterInDescriptive(36_000, allowTomorrow);
  };
  vi.useFakeTimers();
  expect(inTenHours(20)).toBe('tomorrow');
  expect(inTenHours(8)).toBe('in 10 hours, 00 minute and 00 second');
  expect(inTenHours(20, false)).toBe('in 10 hours, 00 minute and 00 second');
});
