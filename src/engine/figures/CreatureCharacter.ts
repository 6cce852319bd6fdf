import { drawWhole } from './drawWhole';
import { Figure, type FigureConfig } from './Figure';

export const CharacterExpression = { DEFAULT: 'DEFAULT', SAD: 'SAD' } as const;
export type CharacterExpression = (typeof CharacterExpression)[keyof typeof CharacterExpression];

/** Who speaks in the game, and the key of the figure's files. */
export const CharacterKeys = {
  DAISY: 'gardener1',
  JASMINE: 'gardener2',
  ROSE: 'gardener3',
  VIOLET: 'gardener4',
  FLORIAN: 'gardener5',
  DR_HARGOVE: 'dr_hargrove',
  MRS_WALLACE: 'mrs_wallace',
  MS_BROWN: 'ms_brown',
} as const;

export interface CreatureCharacterConfig extends FigureConfig {
  characterExpression?: CharacterExpression;
}

/** Somebody who speaks to the player: breathes, blinks and shows how things stand. Whoever makes it adds it to the scene. */
export class CreatureCharacter extends Figure {
  static readonly CharacterKeys = CharacterKeys;
  readonly key: string;

  constructor({ characterExpression = CharacterExpression.DEFAULT, ...config }: CreatureCharacterConfig) {
    super(config);
    this.key = config.binary ?? config.texture;
    this.setExpression(characterExpression);
    drawWhole(this);
  }

  setExpression(expression: CharacterExpression): this {
    this.showParts(expression);
    return this;
  }
}
