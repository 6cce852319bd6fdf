import { invalidRequest } from '../Refusal';

const LARGEST = 2 ** 31 - 1;

export const count = { type: 'integer', minimum: 1, maximum: LARGEST };
export const userId = { type: ['integer', 'null'], maximum: LARGEST };
export const number = { type: 'number' };
export const text = { type: 'string' };
/** A player's save. What is in it concerns the game alone. */
export const state = { type: 'object' };
export const anything = {};

/** A body with all of these. */
export const record = <Properties extends object>(properties: Properties) => ({
  body: { type: 'object', required: Object.keys(properties), properties },
});

/** Facebook ids have more digits than a number can hold exactly. */
export function readFacebookId(id: unknown) {
  const digits = Number.isSafeInteger(id) ? String(id) : id;
  if (typeof digits !== 'string' || !/^\d{1,32}$/.test(digits)) throw invalidRequest();
  return digits;
}
