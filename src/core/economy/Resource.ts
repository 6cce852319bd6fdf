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
  readonly minValue?: number;
  readonly maxValue?: number;
  value: number;

  constructor({ id, name, iconKey, minValue, maxValue, value = 0 }: ResourceConfig) {
    this.id = id;
    this.name = name;
    this.iconKey = iconKey;
    this.minValue = minValue;
    this.maxValue = maxValue;
    this.value = value;
  }

  /** Gives or takes an amount, within the bounds that the resource has. */
  updateValue(delta: number): void {
    this.value += delta;
    if (this.maxValue !== undefined && this.value >= this.maxValue) this.value = this.maxValue;
    else if (this.minValue !== undefined && this.value <= this.minValue) this.value = this.minValue;
  }
}
