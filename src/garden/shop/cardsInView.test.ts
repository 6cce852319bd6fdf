import { expect, test } from 'vitest';
import { cardsInView } from './cardsInView';

/** As painted. */
const CARD = 440;

test.each([1296, 1440, 1554, 1728, 1920, 2207, 2400])('a shop %i wide shows that more flowers follow', width => {
  const inView = cardsInView(width, 19);
  const place = width / inView;
  const cut = (inView % 1) * place - (place - CARD) / 2; // of the last card
  expect(place).toBeGreaterThan(CARD);
  expect(cut).toBeGreaterThan(0.2 * CARD);
  expect(cut).toBeLessThan(0.8 * CARD);
  expect(cardsInView(width, 2)).toBe(2);
});
