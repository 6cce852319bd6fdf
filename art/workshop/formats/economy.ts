import type { BaseValue, EconomyConfig, PlayerCategoryConfig } from '../../../src/core/economy/EconomyConfig';
import { PRICES } from '../../../src/core/economy/prices';
import { agreeing, count, either, flag, listOf, mapOf, number, optional, record, size, text } from './format';

const wheelSegments = 10;

const coefficients = agreeing(listOf(record({ value: size, condition: optional(number) })), steps => [
  steps.findIndex(({ condition }) => typeof condition !== 'number') !== steps.length - 1 &&
    'only the last coefficient, and always that one, goes without a condition',
]);

const category = record<PlayerCategoryConfig>({
  id: count,
  default: flag,
  name: text,
  code: text,
  coefficient: size,
  criteria: listOf(record({ name: text, value: number })),
  conditionalCoefficients: listOf(record({ id: count, resource: text, coefficients })),
});

const baseValue = record<BaseValue>({
  name: text,
  value: either(number, listOf(number)),
  isConstant: flag,
  useMainCoefficient: flag,
  conditionalCoefficientId: count,
});

export const economy = agreeing(
  record<EconomyConfig>({
    version: count,
    versionCode: text,
    playerCategories: listOf(category),
    baseValues: record({ values: listOf(baseValue) }),
    categorizationPercentages: mapOf(number),
    logger: record({ amount: optional(count) }),
  }),
  ({ playerCategories, baseValues: { values }, categorizationPercentages: weights }) => {
    const categories = playerCategories.toSorted((a, b) => a.id - b.id);
    const typical = (measure: string) =>
      categories.map(({ criteria }) => criteria.find(({ name }) => name === measure)?.value);
    const wheel = values.find(({ name }) => name === 'spin_the_wheel_coin_rewards')?.value;
    return [
      Object.values(weights).reduce((sum, weight) => sum + weight, 0) !== 1 &&
        'the weights in categorizationPercentages do not add up to 1',
      categories.filter(one => one.default).length !== 1 && 'exactly one player category has to be the default',
      ...Object.keys(weights).flatMap(measure => [
        typical(measure).includes(undefined) && `a player category has no criterion "${measure}"`,
        typical(measure).some((value, i, all) => i > 0 && value === all[i - 1]) &&
          `two neighbouring player categories have the same criterion "${measure}"`,
      ]),
      ...PRICES.map(name => !values.some(value => value.name === name) && `the value "${name}" is missing`),
      Array.isArray(wheel) && wheel.length !== wheelSegments && `the wheel has ${wheelSegments} rewards`,
    ];
  },
);
