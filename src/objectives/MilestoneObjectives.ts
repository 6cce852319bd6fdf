import type { ObjectiveSaveData } from '../core/save/defaultSave';
import { Milestone } from './Milestone';
import { Objective, takeOver } from './Objective';
import type { ObjectiveDefinition, Rule, Values } from './ObjectiveDefinition';

/** An objective that sets itself the next target as soon as its reward is collected. Its counters run on. */
export class MilestoneObjectives extends Objective {
  declare milestone: Milestone;
  private generateNewRequirements!: Rule<Values | null>;
  private generateNewReward: ObjectiveDefinition['reward'];
  private generateNewTitle: ObjectiveDefinition['title'];
  private generateNewDescription: ObjectiveDefinition['description'];

  override init(definition: ObjectiveDefinition, defaultIconKey?: string) {
    this.milestone = new Milestone(definition.milestone ?? {});
    super.init(definition, defaultIconKey);
    const { requirements, reward, title, description } = definition;
    if (typeof requirements !== 'function') throw new Error('Requirements in MilestoneObjectives must be a function.');
    this.generateNewRequirements = requirements;
    this.generateNewReward = reward;
    this.generateNewTitle = title;
    this.generateNewDescription = description;
  }

  override collectReward() {
    super.collectReward();
    this.milestone.increment();
    if (!this.milestone.reached()) this.beginAnew();
  }

  private beginAnew() {
    const { generateNewReward: reward, generateNewTitle: title, generateNewDescription: description } = this;
    this.requirements = this.workOut(this.generateNewRequirements);
    if (typeof reward === 'function') this.reward = this.workOut(reward as Rule<unknown>);
    if (typeof title === 'function') this.title = this.workOut(title);
    if (typeof description === 'function') this.description = this.workOut(description);
    this.rewardCollected = false;
    this.alreadyCompleted = false;
  }

  override load(saved: Partial<ObjectiveSaveData>) {
    super.load(saved);
    this.milestone = new Milestone(takeOver(this.milestone.getSaveData(), saved.milestone));
  }

  override getSaveData(): ObjectiveSaveData {
    return { ...super.getSaveData(), milestone: this.milestone.getSaveData() };
  }
}
