import type { PlayerCategoryConfig } from './EconomyConfig';

/** A kind of player, with the coefficients that scale prices and rewards. */
export class PlayerCategory {
  readonly id: number;
  readonly name: string;
  readonly code: string;
  readonly isDefault: boolean;
  readonly coefficient: number;
  private readonly criteria: PlayerCategoryConfig['criteria'];
  private readonly conditionalCoefficients: PlayerCategoryConfig['conditionalCoefficients'];

  constructor(config: PlayerCategoryConfig) {
    this.id = config.id;
    this.name = config.name;
    this.code = config.code;
    this.isDefault = config.default;
    this.coefficient = config.coefficient;
    this.criteria = structuredClone(config.criteria);
    this.conditionalCoefficients = structuredClone(config.conditionalCoefficients);
  }

  getCoefficient(): number {
    return this.coefficient;
  }

  /** The coefficient for the amount now held, or the main one where nothing is known. */
  getConditionalCoefficient(resources: ReadonlyMap<string, number>, id: number): number {
    const conditional = this.conditionalCoefficients.find(entry => entry.id === id);
    const amount = conditional && resources.get(conditional.resource);
    if (amount === undefined) return this.coefficient;
    const { coefficients } = conditional!;
    const fitting = coefficients.find(({ condition }) => condition !== undefined && amount < condition);
    return (fitting ?? coefficients.at(-1)!).value;
  }

  /** What the measure typically is in this category. */
  getCriteria(measure: string): number | undefined {
    return this.criteria.find(({ name }) => name === measure)?.value;
  }

  destroy(): void {
    this.criteria.length = this.conditionalCoefficients.length = 0;
  }
}
