import { isRecord } from '../core/isRecord';
import type { ObjectiveSaveData } from '../core/save/defaultSave';
import { MilestoneObjectives } from './MilestoneObjectives';
import { Objective } from './Objective';
import type { ObjectiveDefinition } from './ObjectiveDefinition';

export interface ObjectiveGenerationOptions {
  /** Wanted difficulty; those nearest to it come first. */
  difficulty?: number;
  /** Otherwise there is one objective of each type at most. */
  ignoreType?: boolean;
  ignorePriority?: boolean;
  amount?: number;
  /** Ids of the objectives to take as they are. */
  manuallyChosenObjectives?: number[];
  /** Those without a reward of their own draw one of these. */
  rewardPool?: unknown[];
  /** When the list expires. */
  duration?: number;
  skips?: number;
}

/** Makes objectives of their definitions: new ones by choice and chance, or those of a save. */
export class ObjectiveGenerator {
  private readonly definitions: ObjectiveDefinition[] = [];

  constructor(
    private readonly context?: unknown,
    private readonly random = Math.random,
  ) {}

  setup(definitions: readonly ObjectiveDefinition[]) {
    this.definitions.push(...definitions.map(definition => ({ ...definition })));
  }

  generate(options: ObjectiveGenerationOptions = {}): Objective[] {
    const available = this.definitions.filter(
      ({ generationCriteria, properties, requirements }) =>
        generationCriteria?.(this.context, properties, requirements) ?? true,
    );
    const { manuallyChosenObjectives: chosen, amount = available.length } = options;
    if (chosen?.length)
      return available.filter(({ id }) => chosen.includes(id)).map(definition => this.createObjective(definition));
    return this.choose(available, options)
      .slice(0, amount)
      .map(definition => this.createObjective(this.withReward(definition, options.rewardPool)));
  }

  private choose(available: ObjectiveDefinition[], options: ObjectiveGenerationOptions): ObjectiveDefinition[] {
    const ranked = this.rank(available, options);
    const types = [...new Set(available.map(({ type }) => type))];
    const chosen = options.ignoreType ? available : types.map(type => ranked.find(one => one.type === type)!);
    return options.ignorePriority ? chosen : ranked.filter(definition => chosen.includes(definition));
  }

  /** The nearest to the wanted difficulty first, then the highest priority; chance decides between equals. */
  private rank(available: ObjectiveDefinition[], { difficulty, ignorePriority }: ObjectiveGenerationOptions) {
    const distance = (one: ObjectiveDefinition) =>
      difficulty === undefined ? 0 : Math.abs(Number(one.difficulty ?? 0) - difficulty);
    const priority = (one: ObjectiveDefinition) => (ignorePriority ? 0 : Number(one.priority ?? 0));
    return this.shuffle(available).sort((a, b) => distance(a) - distance(b) || priority(b) - priority(a));
  }

  private shuffle<Element>(list: Element[]): Element[] {
    const left = [...list];
    return list.map(() => left.splice(Math.floor(this.random() * left.length), 1)[0]!);
  }

  private withReward(definition: ObjectiveDefinition, pool: unknown[] = []): ObjectiveDefinition {
    if (!pool.length || (definition.reward ?? null) !== null) return definition;
    return { ...definition, reward: pool[Math.floor(this.random() * pool.length)] };
  }

  /** What nobody knows any more is left out. */
  generateFromSaved(records: ObjectiveSaveData[], rewardPool?: unknown[]): Objective[] {
    return records.filter(isRecord).flatMap(record => {
      const definition = this.definitions.find(({ id }) => id === record.id);
      if (!definition) return [];
      const objective = this.createObjective(this.withReward(definition, rewardPool));
      objective.load(record);
      return [objective];
    });
  }

  createObjective(definition: ObjectiveDefinition): Objective {
    const objective = definition.milestone ? new MilestoneObjectives(this.context) : new Objective(this.context);
    objective.init(definition);
    return objective;
  }
}
