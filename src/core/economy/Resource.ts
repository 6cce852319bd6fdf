import type { ResourceDefinition } from './ResourceDefinitions';

/** One counted thing that the player owns. */
export class Resource {
  readonly name: string;
  /** Texture key of the icon. */
  readonly iconKey: string;
  readonly minValue?: number;
  readonly maxValue?: number;

  constructor(
    { name, iconKey, minValue, maxValue }: ResourceDefinition,
    readonly id: number,
    public value = 0,
  ) {
    this.name = name;
    this.iconKey = iconKey;
    this.minValue = minValue;
    this.maxValue = maxValue;
  }

  /** Gives or takes an amount, within the bounds that the resource has. */
  updateValue(delta: number): void {
    this.value += delta;
    if (this.maxValue !== undefined && this.value >= this.maxValue) this.value = this.maxValue;
    else if (this.minValue !== undefined && this.value <= this.minValue) this.value = this.minValue;
  }
}
