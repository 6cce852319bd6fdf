import type { ComboLevel } from '../../core/HiddenSceneEvents';
import { type TrackedGame, Tracker } from './Tracker';

const COMBOS = ['excellent', 'outstanding', 'perfect', 'amazing', 'astonishing'] as const;

/** What happens in the levels of the story. */
export class LevelTracker extends Tracker<'level'> {
  constructor(game: TrackedGame) {
    super(game, 'level');
  }

  incrementCombo(level: ComboLevel) {
    this.getData().combo[COMBOS[level - 1]!] += 1;
  }
}
