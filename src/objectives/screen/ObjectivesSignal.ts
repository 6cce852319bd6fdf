import type { ObjectiveCard } from './ObjectiveCard';

/** What the screen of goals tells on its display's events. */
export const ObjectivesSignal = {
  ACTION: {
    /** With a `CollectedReward`. */
    REWARD_COLLECTED: 'reward_collected_action_signal',
  },
} as const;

export interface CollectedReward {
  /** Where on the screen it sets off. */
  x: number;
  y: number;
  card: ObjectiveCard;
}
