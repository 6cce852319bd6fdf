/** What one update did to a resource. */
export interface ResourceChange {
  id: number;
  name: string;
  oldValue: number;
  newValue: number;
  maxValue?: number;
  minValue?: number;
}
