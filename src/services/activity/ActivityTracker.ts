import { DownloadTracker } from './DownloadTracker';
import { EconomyTracker } from './EconomyTracker';
import { FlowerpediaTracker } from './FlowerpediaTracker';
import { GardenTracker } from './GardenTracker';
import { LevelTracker } from './LevelTracker';
import { LoaderTracker } from './LoaderTracker';
import { MinigamesTracker } from './MinigamesTracker';
import { type Activity, type TrackedGame, Tracker } from './Tracker';
import { WalkthroughTracker } from './WalkthroughTracker';

/** Everything the game counts about how it is played. */
export class ActivityTracker {
  readonly general: Tracker<'general'>;
  readonly download: DownloadTracker;
  readonly loader: LoaderTracker;
  readonly flowerpedia: FlowerpediaTracker;
  readonly level: LevelTracker;
  readonly garden: GardenTracker;
  readonly walkthrough: WalkthroughTracker;
  readonly minigames: MinigamesTracker;
  readonly menu: Tracker<'menu'>;
  readonly transition: Tracker<'transition'>;
  readonly bootTime: Tracker<'bootTime'>;
  readonly economy: EconomyTracker;
  /** All of them, for whatever concerns the whole game. */
  readonly trackers: Pick<Tracker, 'endAllSessions' | 'pauseAllSessions' | 'resumeAllSessions'>[];

  constructor(private readonly game: TrackedGame) {
    this.trackers = [
      (this.general = new Tracker(game, 'general')),
      (this.download = new DownloadTracker(game)),
      (this.loader = new LoaderTracker(game)),
      (this.flowerpedia = new FlowerpediaTracker(game)),
      (this.level = new LevelTracker(game)),
      (this.garden = new GardenTracker(game)),
      (this.walkthrough = new WalkthroughTracker(game)),
      (this.minigames = new MinigamesTracker(game)),
      (this.menu = new Tracker(game, 'menu')),
      (this.transition = new Tracker(game, 'transition')),
      (this.bootTime = new Tracker(game, 'bootTime')),
      (this.economy = new EconomyTracker(game)),
    ];
  }

  /** The records of all of them, as the save keeps them. */
  getData(): Activity {
    return this.game.playerData.getGlobal().activity;
  }
}
