import { GameConstants } from '../GameConstants';
import type { BaseValue } from './EconomyConfig';

/** Holds where a configuration names none. */
const PRICE_OF_LEVEL: BaseValue = {
  ...{ name: 'suns_cost_per_level', value: GameConstants.suns.requiredPerLevel },
  ...{ isConstant: true, useMainCoefficient: true, conditionalCoefficientId: 0 },
};

/** The named prices and rewards, before they are adapted to the player. */
export class EconomyBaseValues {
  values: BaseValue[] = [];

  loadValues({ values }: { values: BaseValue[] }): void {
    this.values = [...values, PRICE_OF_LEVEL];
  }

  getObject(name: string): BaseValue | undefined {
    return this.values.find(entry => entry.name === name);
  }

  getValue(name: string): BaseValue['value'] | undefined {
    return this.getObject(name)?.value;
  }

  usesMainCoefficient(name: string): boolean | undefined {
    return this.getObject(name)?.useMainCoefficient;
  }

  isConstant(name: string): boolean | undefined {
    return this.getObject(name)?.isConstant;
  }
}
