import type { Game } from '../Game';
import { EconomyTracker } from './EconomyTracker';
import { LevelTracker } from './LevelTracker';
import { LoaderTracker } from './LoaderTracker';
import { Tracker } from './Tracker';

/** Everything the game counts about how it is played. */
export class ActivityTracker {
  readonly general: Tracker<'general'>;
  readonly download: Tracker<'download'>;
  readonly loader: LoaderTracker;
  readonly flowerpedia: Tracker<'flowerpedia'>;
  readonly level: LevelTracker;
  readonly garden: Tracker<'garden'>;
  readonly walkthrough: Tracker<'walkthrough'>;
  readonly minigames: Tracker<'minigames'>;
  readonly menu: Tracker<'menu'>;
  readonly transition: Tracker<'transition'>;
  readonly bootTime: Tracker<'bootTime'>;
  readonly economy: EconomyTracker;
  /** All of them, for whatever concerns the whole game. */
  readonly trackers: Tracker[];

  constructor(game: Pick<Game, 'playerData'>) {
    this.trackers = [
      (this.general = new Tracker(game, 'general')),
      (this.download = new Tracker(game, 'download')),
      (this.loader = new LoaderTracker(game)),
      (this.flowerpedia = new Tracker(game, 'flowerpedia')),
      (this.level = new LevelTracker(game)),
      (this.garden = new Tracker(game, 'garden')),
      (this.walkthrough = new Tracker(game, 'walkthrough')),
      (this.minigames = new Tracker(game, 'minigames')),
      (this.menu = new Tracker(game, 'menu')),
      (this.transition = new Tracker(game, 'transition')),
      (this.bootTime = new Tracker(game, 'bootTime')),
      (this.economy = new EconomyTracker(game)),
    ];
  }
}
