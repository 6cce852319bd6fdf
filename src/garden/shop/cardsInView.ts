/** The least room that a card takes, in the design. */
const CARD = 456;
/** How much of the last card in sight there is to see. */
const PEEK = { least: 0.35, most: 0.6 };

/** As many cards as have room side by side, the last one cut: so everybody sees that more follow. */
export function cardsInView(width: number, cards: number): number {
  const room = width / CARD;
  const whole = Math.floor(room);
  if (cards <= whole) return cards;
  return room - whole < PEEK.least ? whole - 1 + PEEK.most : Math.min(room, whole + PEEK.most);
}
