import { EconomyBaseValues } from './EconomyBaseValues';
import type { EconomyConfig, PlayerCategoryConfig } from './EconomyConfig';
import { EconomyLogger } from './EconomyLogger';
import { PlayerCategorizer } from './PlayerCategorizer';
import type { Price } from './prices';

/** Decides prices and rewards: who plays quickly and without hints earns less than who struggles. */
export class Economy {
  readonly player = new PlayerCategorizer();
  readonly baseValues = new EconomyBaseValues();
  readonly logger = new EconomyLogger();
  /** Amounts held, by resource name. */
  private readonly resources = new Map<string, number>();
  /** Play measures, by name. */
  private readonly values = new Map<string, number>();
  /** Weights of the play measures. */
  private percentages = new Map<string, number>();
  private roundingMethod = (value: number) => value;

  /** Adds to the categories that are there: who loads anew removes them first. */
  loadConfig(config: EconomyConfig): void {
    this.player.registerCategories(config.playerCategories);
    this.setPercentages(config.categorizationPercentages);
    this.setBaseValues(config.baseValues);
    this.logger.create(config.logger);
  }

  registerPlayerCategory(config: PlayerCategoryConfig): void {
    this.player.registerCategory(config);
  }

  removeAllCategories(): void {
    this.player.removeAllCategories();
  }

  /** Chooses the player's category from the play measures. */
  calculateCategory(): void {
    const evenly = new Map([...this.values.keys()].map(measure => [measure, 1 / this.values.size]));
    this.player.calculateCategory(this.values, this.percentages.size > 0 ? this.percentages : evenly);
  }

  setRoundingMethod(round: (value: number) => number): void {
    this.roundingMethod = round;
  }

  getCategory(): string | undefined {
    return this.player.getType();
  }

  getCode(): string | undefined {
    return this.player.getCode();
  }

  /** A price or reward by name, adapted to the player unless it is constant or that is switched off. */
  getValue(name: 'spin_the_wheel_coin_rewards', applyCoefficient?: boolean): number[];
  getValue(name: Price, applyCoefficient?: boolean): number;
  getValue(name: string, applyCoefficient = true): number | number[] {
    const base = this.baseValues.getObject(name);
    if (!base) throw new Error(`Specified economy property "${name}" does not exist.`);
    if (!applyCoefficient || base.isConstant) return base.value;
    return this.calculateValue(base.value, base.useMainCoefficient ? undefined : base.conditionalCoefficientId);
  }

  calculateValue(value: number | number[], conditionalCoefficientId?: number): number | number[] {
    const coefficient = this.player.getCoefficient(this.resources, conditionalCoefficientId);
    const scale = (amount: number) => this.roundingMethod(amount * coefficient);
    return Array.isArray(value) ? value.map(scale) : scale(value);
  }

  setBaseValues(baseValues: EconomyConfig['baseValues']): void {
    this.baseValues.loadValues(baseValues);
  }

  updateResource(name: string, amount: number): void {
    this.resources.set(name, amount);
  }

  removeResources(): void {
    this.resources.clear();
  }

  setGameValue(measure: string, value: number): void {
    if (typeof measure !== 'string') throw new Error('Provided game key must be a string');
    if (typeof value !== 'number') throw new Error('Provided game value must be a number');
    this.values.set(measure, value);
  }

  getGameValue(measure: string, decimals?: number): number | undefined {
    const value = this.values.get(measure);
    if (value === undefined || decimals === undefined) return value;
    const power = 10 ** decimals;
    return Math.round((value + Number.EPSILON) * power) / power;
  }

  removeGameValues(): void {
    this.values.clear();
  }

  setPercentages(weights: Record<string, number> | ReadonlyMap<string, number>): void {
    const percentages = new Map(weights instanceof Map ? weights : Object.entries(weights));
    let sum = 0;
    for (const weight of percentages.values()) sum += weight;
    if (sum !== 1) throw new Error('Percentages provided do not amount to 1');
    this.percentages = percentages;
  }

  getPercentage(measure: string): number | undefined {
    return this.percentages.get(measure);
  }

  removePercentages(): void {
    this.percentages.clear();
  }
}
