/** A hair's breadth: a border between parts that rounding moved still belongs to the part before it. */
const TOLERANCE = 1e-9;

/** Turns the callers' units into the bar's percentages, and tells in which of its parts a value lies. */
export class FillBarScale {
  constructor(
    /** What fills the bar. */
    readonly normalizingValue = 100,
    readonly maxValue = normalizingValue,
    readonly parts = 1,
  ) {}

  toPercentage(raw: number): number {
    return (raw * 100) / this.normalizingValue;
  }

  toRaw(percentage: number): number {
    return (percentage * this.normalizingValue) / 100;
  }

  isFull(percentage: number): boolean {
    return Math.abs(percentage - this.toPercentage(this.maxValue)) < TOLERANCE;
  }

  /** Counted from 1; an empty bar is in part 0. */
  partOf(percentage: number): number {
    return Math.max(0, Math.ceil((percentage * this.parts) / 100 - TOLERANCE));
  }
}
