import type { ResourceDefinition } from './ResourceDefinitions';

/** What a resource is, its place among the others, and how much of it the player has. */
export interface ResourceConfig extends ResourceDefinition {
  id: number;
  value?: number;
}

/** One counted thing that the player owns. */
export class Resource {
  readonly isTimeRelated: boolean = false;
  readonly id: number;
  readonly name: string;
  /** Texture key of the icon. */
  readonly iconKey: string;
  readonly iconWidth?: number;
  readonly iconHeight?: number;
  readonly rewardIconKey?: string;
  readonly minValue?: number;
  readonly maxValue?: number;
  value: number;

  constructor(config: ResourceConfig) {
    this.id = config.id;
    this.name = config.name;
    this.iconKey = config.iconKey;
    this.iconWidth = config.iconWidth;
    this.iconHeight = config.iconHeight;
    this.rewardIconKey = config.rewardIconKey;
    this.minValue = config.minValue;
    this.maxValue = config.maxValue;
    this.value = config.value ?? 0;
  }

  /** Gives or takes an amount, within the bounds that the resource has. */
  updateValue(delta: number): void {
    this.value += delta;
    if (this.maxValue !== undefined && this.value >= this.maxValue) this.value = this.maxValue;
    else if (this.minValue !== undefined && this.value <= this.minValue) this.value = this.minValue;
  }
}
