import type { Game } from '../Game';

export interface SunAdvice {
  text: string;
  label: string;
  leadsTo: 'shop' | 'play';
}

const shop = { label: 'Open Flower Shop', leadsTo: 'shop' } as const;
const play = { label: 'Play Level', leadsTo: 'play' } as const;

/** What to do with so many suns, for whoever finds none to collect. */
export function adviceFor(suns: number, { requiredPerLevel, max }: Game['constant']['suns']): SunAdvice {
  const text = 'Suns are generated here';
  if (suns < requiredPerLevel)
    return { text: `${text}. Buy some flowers to earn suns if you are in a hurry.`, ...shop };
  if (suns < max - requiredPerLevel)
    return { text: `${text}. Visit the store to increase your suns stock faster.`, ...shop };
  if (suns < max)
    return {
      text: `${text}, and you seem to be almost full on suns. Play hidden object scenes to spend them.`,
      ...play,
    };
  return { text: `${text}. Your suns supply is full! Play some hidden levels with ease.`, ...play };
}
