import type { Placed } from '../../ui/layout/ScreenQuadrant';

/** How the display shows a change. */
export interface Showing {
  /** Where it was earned on the screen: icons fly from there. What small games pay comes from their sign in the valley. */
  from?: Placed | { x: number; y: number } | 'minigames';
  /** Milliseconds until its counter moves. */
  delay?: number;
  /** Whoever makes the change shows it, too: its counter stays as it is. */
  isShownElsewhere?: boolean;
}

/** What a display has yet to show. */
export interface ShownChange extends Showing {
  name: string;
  value: number;
}

/** What one update did to a resource. */
export interface ResourceChange {
  id: number;
  name: string;
  oldValue: number;
  newValue: number;
  maxValue?: number;
  minValue?: number;
}
