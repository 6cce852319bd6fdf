import type { PlayerCategoryConfig } from './EconomyConfig';
import { PlayerCategory } from './PlayerCategory';

/** Finds the category that a player's way of playing comes closest to. */
export class PlayerCategorizer {
  /** Sorted by id; together they span a scale from 0 to 1. */
  categories: PlayerCategory[] = [];
  activeCategory?: PlayerCategory;

  registerCategories(configs: PlayerCategoryConfig[]): void {
    for (const config of configs) this.registerCategory(config);
  }

  registerCategory(config: PlayerCategoryConfig): void {
    const category = new PlayerCategory(config);
    this.categories.push(category);
    this.categories.sort((a, b) => a.id - b.id);
    if (category.isDefault) this.activeCategory = category;
  }

  removeAllCategories(): void {
    this.activeCategory = undefined;
    for (const category of this.categories.splice(0)) category.destroy();
  }

  /** Places each measure on the scale and takes the category nearest to their weighted sum. */
  calculateCategory(measures: ReadonlyMap<string, number>, weights: ReadonlyMap<string, number>): void {
    let sum: number | undefined;
    for (const [measure, value] of measures) {
      const position = this.placeOnScale(measure, value);
      if (position !== undefined) sum = (sum ?? 0) + position * (weights.get(measure) ?? 0);
    }
    if (sum === undefined) this.setDefaultCategory();
    else this.chooseActiveCategory(sum);
  }

  setDefaultCategory(): void {
    const category = this.categories.find(({ isDefault }) => isDefault);
    if (category) this.activeCategory = category;
    else this.chooseActiveCategory(0.5);
  }

  /** Between two equally near categories the lower one wins. */
  chooseActiveCategory(position: number): void {
    let nearest = 0;
    let shortest = 1;
    for (const index of this.categories.keys()) {
      const distance = Math.abs(position - index / this.last);
      if (distance >= shortest) continue;
      shortest = distance;
      nearest = index;
    }
    this.activeCategory = this.categories[nearest];
  }

  getCoefficient(resources: ReadonlyMap<string, number>, conditionalCoefficientId?: number): number {
    if (!this.activeCategory) throw new Error('The economy has no player category yet');
    if (conditionalCoefficientId === undefined) return this.activeCategory.getCoefficient();
    return this.activeCategory.getConditionalCoefficient(resources, conditionalCoefficientId);
  }

  getType(): string | undefined {
    return this.activeCategory?.name;
  }

  getCode(): string | undefined {
    return this.activeCategory?.code;
  }

  private get last(): number {
    return this.categories.length - 1;
  }

  /** Between the two categories whose typical values enclose this one, else at an end. */
  private placeOnScale(measure: string, value: number): number | undefined {
    const criterion = (index: number) => this.categories.at(index)?.getCriteria(measure);
    for (const index of this.categories.keys()) {
      const from = criterion(index);
      if (from === undefined) return undefined;
      const to = criterion(index + 1);
      if (to !== undefined && isBetween(value, from, to)) return (index + (value - from) / (to - from)) / this.last;
    }
    return placeBeyondEnds(value, criterion(0) ?? 0, criterion(-1) ?? 0);
  }
}

const isBetween = (value: number, a: number, b: number) => Math.min(a, b) <= value && value <= Math.max(a, b);

function placeBeyondEnds(value: number, first: number, last: number): number {
  if (first < last) return value <= first ? 0 : 1;
  return value >= last ? 0 : 1;
}
