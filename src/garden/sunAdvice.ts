export interface SunAdvice {
  /** The word for it is in the language tables. */
  amount: 'few' | 'some' | 'many' | 'full';
  leadsTo: 'shop' | 'play';
}

/** What to do with so many suns, for whoever finds none to collect. */
export function adviceFor(suns: number, price: number, max: number): SunAdvice {
  if (suns < price) return { amount: 'few', leadsTo: 'shop' };
  if (suns < max - price) return { amount: 'some', leadsTo: 'shop' };
  return { amount: suns < max ? 'many' : 'full', leadsTo: 'play' };
}
