import { afterEach, expect, test, vi } from 'vitest';
import { AppReview } from './AppReview';

afterEach(() => vi.unstubAllGlobals());

const android = { isAndroid: () => true, isIOS: () => false };

test.each([
  ['inside the app', async () => {}, undefined],
  [
    'in the store when the app cannot',
    () => Promise.reject(new Error('asked too often')),
    'market://details?id=garden',
  ],
])('a review is asked for %s, and the app counts as open meanwhile', async (_, requestReview, page) => {
  vi.spyOn(console, 'log').mockReturnValue();
  const assign = vi.fn();
  vi.stubGlobal('location', { assign });
  const review = new AppReview('garden', android, { requestReview });
  const asked = review.requestReview();
  expect(review.isOpen()).toBe(true);
  await asked;
  expect([review.isOpen(), assign.mock.calls[0]?.[0]]).toEqual([false, page]);
});

test('a browser has no review', () => expect(new AppReview('garden', android).requestReview()).rejects.toBeUndefined());
