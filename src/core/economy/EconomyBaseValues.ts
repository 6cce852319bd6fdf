import type { BaseValue } from './EconomyConfig';

/** The named prices and rewards, before they are adapted to the player. */
export class EconomyBaseValues {
  values: BaseValue[] = [];

  loadValues({ values }: { values: BaseValue[] }): void {
    this.values = values;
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
