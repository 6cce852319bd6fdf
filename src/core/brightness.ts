const [DARKEST, BRIGHTEST] = [75, 125];
const NORMAL = 100;

/** Makes the picture darker or brighter, by percent. What can't be such a choice leaves it as it is drawn. */
export function setBrightness({ style }: Pick<HTMLElement, 'style'>, percent: number) {
  const isChoice = percent >= DARKEST && percent <= BRIGHTEST && percent !== NORMAL;
  style.filter = isChoice ? `brightness(${percent}%)` : ''; // a filter costs every frame, even one that changes nothing
}

/** The percentage that a place on the slider, from 0 to 1, stands for. */
export const brightnessAt = (place: number) => Math.round((BRIGHTEST - DARKEST) * place) + DARKEST;

export const placeOfBrightness = (percent: number) => (percent - DARKEST) / (BRIGHTEST - DARKEST);
