import type { Objective } from './Objective';

/** Finds objectives in the list that is active. */
export class ObjectiveQuery {
  /** Missing until objectives were generated or loaded. */
  all?: Objective[];

  setActiveObjectives(objectives: Objective[]) {
    this.all = objectives;
  }

  byId(id: number) {
    return this.all?.find(objective => objective.id === id);
  }

  byType(type: string) {
    return this.byProperty('type', type);
  }

  byProperty<Name extends keyof Objective>(name: Name, value: Objective[Name]): Objective[] {
    return this.all?.filter(objective => objective[name] === value) ?? [];
  }

  byPosition(index: number) {
    return this.all?.[index];
  }

  get count() {
    return this.all?.length ?? 0;
  }

  get first() {
    return this.byPosition(0);
  }

  get last() {
    return this.byPosition(this.count - 1);
  }

  /** Those whose reward the player can collect. */
  get waiting(): Objective[] {
    return this.all?.filter(objective => objective.isCompleted() && !objective.rewardCollected) ?? [];
  }

  get saveData() {
    return this.all?.map(objective => objective.getSaveData()) ?? [];
  }
}
