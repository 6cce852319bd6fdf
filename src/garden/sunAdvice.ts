import type { Game } from '../Game';

export interface SunAdvice {
  /** The word for it is in the language tables. */
  amount: 'few' | 'some' | 'many' | 'full';
  leadsTo: 'shop' | 'play';
}

/** What to do with so many suns, for whoever finds none to collect. */
export function adviceFor(suns: number, { requiredPerLevel, max }: Game['constant']['suns']): SunAdvice {
  if (suns < requiredPerLevel) return { amount: 'few', leadsTo: 'shop' };
  if (suns < max - requiredPerLevel) return { amount: 'some', leadsTo: 'shop' };
  return { amount: suns < max ? 'many' : 'full', leadsTo: 'play' };
}
