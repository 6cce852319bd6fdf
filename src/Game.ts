import Phaser from 'phaser';
import type { CollectionManager } from './collections/CollectionManager';
import type { ChapterManager } from './content/ChapterManager';
import type { DailyChallengeManager } from './content/DailyChallengeManager';
import type { FileManager } from './content/FileManager';
import type { FlowerPackManager } from './content/FlowerPackManager';
import type { LevelScenes } from './content/startLevelScene';
import type { AmbienceManager } from './core/AmbienceManager';
import type { Economy } from './core/Economy';
import { GameConstants } from './core/GameConstants';
import type { Localization } from './core/Localization';
import type { MusicManager } from './core/MusicManager';
import type { PlayerData } from './core/PlayerData';
import type { ResourceManager } from './core/ResourceManager';
import type { SceneKey } from './core/SceneKey';
import type { SfxManager } from './core/SfxManager';
import type { TimelineLogger } from './core/TimelineLogger';
import type { TransitionManager } from './core/TransitionManager';
import type { AppVersion } from './device/AppVersion';
import type { DeviceScreen } from './device/DeviceScreen';
import type { DeviceType } from './device/DeviceType';
import type { DynamicTextureManager } from './engine/DynamicTextureManager';
import type { WalkthroughManager } from './guidance/WalkthroughManager';
import type { TaskManager } from './objectives/TaskManager';
import type { ActivityTracker } from './services/ActivityTracker';
import type { Admob } from './services/Admob';
import type { AppleSignInService } from './services/AppleSignInService';
import type { AppReview } from './services/AppReview';
import type { Clipboard } from './services/Clipboard';
import type { FacebookService } from './services/FacebookService';
import type { FirebaseService } from './services/FirebaseService';
import type { NetworkMonitor } from './services/NetworkMonitor';
import type { NotificationManager } from './services/NotificationManager';
import type { RestApi } from './services/RestApi';
import type { SocialSharing } from './services/SocialSharing';
import type { VersionsManifest } from './services/VersionsManifest';
import type { PopUpManager } from './ui/PopUpManager';
import type { TooltipManager } from './ui/TooltipManager';

/** The one object that every scene, widget and service reaches as its game. */
export class Game extends Phaser.Game {
  readonly TAG = '[Game] -';
  readonly constant = Object.freeze(GameConstants);

  // Built here, in this order of need: every save reads the tasks, the collection and the economy.
  tasks!: TaskManager;
  collection!: CollectionManager;
  economy!: Economy;
  popUpManager!: PopUpManager;
  playerData!: PlayerData;
  dynamicTextureManager!: DynamicTextureManager;
  timelineLogger!: TimelineLogger;
  resourceManager!: ResourceManager;
  tooltipManager!: TooltipManager;

  // Added by the start-up, before the first scene.
  deviceType!: DeviceType;
  deviceScreen!: DeviceScreen;
  transition!: TransitionManager;
  walkthroughManager!: WalkthroughManager;
  SFX!: SfxManager;
  music!: MusicManager;
  ambience!: AmbienceManager;
  tracker!: ActivityTracker;
  chapterManager!: ChapterManager;
  dailyChallengeManager!: DailyChallengeManager;
  flowerPackManager!: FlowerPackManager;
  /** The scene class of each level mode, by its key. */
  levelScenes!: LevelScenes;
  appVersion!: AppVersion;
  versionNumber = '';
  versionCode = '';

  // Added by the boot scene; `api` and `admob` are asked for earlier and may be missing.
  api?: RestApi;
  admob?: Admob;
  localization!: Localization;
  notificationManager!: NotificationManager;
  socialsharing!: SocialSharing;
  clipboard!: Clipboard;
  appReview!: AppReview;
  firebase!: FirebaseService;
  fileManager!: FileManager;
  facebook!: FacebookService;
  apple!: AppleSignInService;
  network!: NetworkMonitor;
  earlyAccessDownloadToken?: string;

  isNight = false;
  shouldReloadDayNightAssets = false;
  aspectRatioModifier = 1;
  responsiveValue = 1;
  resourcesToCollect: { name: string; value: number }[] = [];
  /** The back button may offer to leave. */
  canLeaveGame = false;
  trackFps = false;
  timerIsPaused = false;
  dataWasDeleted = false;

  // What one part of the game leaves for another.
  shop_is_active = false;
  layer_blocker = false;
  hook_blocker = false;
  active_hook = false;
  photoShowed = false;
  resourcesCurrentlyFlying = 0;
  animateResourceFrom?: string;
  flowerNeedsToBeWatered = false;
  flowerNeedsToBePicked = false;
  inEntanceAnimation = false;
  isColdStarted = false;
  isInMainMenu = false;
  showNewChapterPopUp = false;
  showNewFlowersPopUp = false;
  songHasStarted = false;
  guiWidth = 0;
  playedLevel = false;
  showedWheel = false;
  playedChallengeToday = false;
  gardenIterator = 0;
  flowerIsBeingPlanted = false;
  inPlantPositionPicking = false;
  shouldOpenFlowerShop = false;
  apiData?: VersionsManifest;
  score?: Phaser.GameObjects.Text;

  // Switches for developers.
  inDevMode = false;
  debugHiddenItems = false;
  plantFlowersInstantly = false;
  god_mode = false;
  speedrun_is_enabled = false;
  autoplay_is_enabled = false;

  private openPopUps = 0;

  /** Whether at least one popup is open. Every popup sets it true when it opens and false when it closes. */
  get inPopUp(): boolean {
    return this.openPopUps > 0;
  }

  set inPopUp(open: boolean) {
    if (typeof open === 'boolean') this.openPopUps = Math.max(0, this.openPopUps + (open ? 1 : -1));
  }

  setInPopUp(open = true): this {
    this.inPopUp = open;
    return this;
  }

  /** Lets go of every press that the engine still holds. */
  resetPointers(): this {
    for (const pointer of this.input.pointers) pointer.reset();
    return this;
  }

  disableInput(): this {
    this.input.enabled = false;
    return this;
  }

  enableInput(): this {
    this.input.enabled = true;
    return this.resetPointers();
  }

  /** Replaces every scene but the transition by the one of this key. */
  changeScene(_key: SceneKey, _data?: unknown): void {}

  /** The adaptive prices follow how the player has been doing. */
  calculateEconomy(): void {}

  /** Suns that wait in the garden, with those produced since the last look. */
  getSunsToCollect(): number {
    return 0;
  }

  saveToServer(): void {}

  async clearData(): Promise<void> {}

  async openBrowser(_address: string, _scene: Phaser.Scene): Promise<void> {}

  async openFeedbackForm(_scene: Phaser.Scene): Promise<void> {}

  async copyDeviceIdToClipboard(): Promise<void> {}

  vibrate(_duration: number): void {}

  claimUnconsumedGameProducts(_scene: Phaser.Scene): void {}

  unloadPack(_packKey: string): void {}

  addModules(): void {}

  createAdmob(): void {}

  changeLanguage(_code = 'en'): void {}
}
