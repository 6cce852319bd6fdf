/** A player category as the configuration gives it. */
export interface PlayerCategoryConfig {
  /** Orders the categories from the quickest players to the slowest. */
  id: number;
  default: boolean;
  name: string;
  code: string;
  coefficient: number;
  /** What is typical of the category, per play measure. */
  criteria: { name: string; value: number }[];
  conditionalCoefficients: ConditionalCoefficient[];
}

/** A coefficient that depends on the amount held of a resource: the first entry whose condition is above it. */
export interface ConditionalCoefficient {
  id: number;
  resource: string;
  coefficients: { value: number; condition?: number }[];
}

/** A price or reward before it is adapted to the player. */
export interface BaseValue {
  name: string;
  value: number | number[];
  isConstant: boolean;
  /** False: scaled by the conditional coefficient of the id below. */
  useMainCoefficient: boolean;
  conditionalCoefficientId: number;
}

export interface EconomyConfig {
  version: number;
  versionCode: string;
  playerCategories: PlayerCategoryConfig[];
  baseValues: { values: BaseValue[] };
  /** Weight of each play measure; together exactly 1. */
  categorizationPercentages: Record<string, number>;
  logger: { amount?: number };
}
