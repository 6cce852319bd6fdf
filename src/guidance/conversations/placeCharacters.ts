import type { ConversationPosition } from './ConversationFile';
import type { MessageCharacter } from './ConversationMessage';

/** Of the design's 1920: alone on that side, first of several, and each further one. */
const spots: Record<ConversationPosition, [alone: number, first: number, others: number]> = {
  Left: [300, 150, 450],
  Center: [960, 810, 1110],
  Right: [1620, 1770, 1470],
};

/** Where everybody stands; who shares a side makes room. */
export function placeCharacters(characters: MessageCharacter[]): { character: MessageCharacter; x: number }[] {
  return characters.map(character => {
    const neighbours = characters.filter(({ position }) => position === character.position);
    const [alone, first, others] = spots[character.position];
    const x = neighbours.length < 2 ? alone : neighbours[0] === character ? first : others;
    return { character, x };
  });
}
