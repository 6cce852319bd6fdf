import type Phaser from 'phaser';
import { CollectionManager } from './collections/CollectionManager';
import { BootScene } from './content/BootScene';
import { ChapterLevelLoader } from './content/ChapterLevelLoader';
import type { ChapterManager } from './content/ChapterManager';
import type { DailyChallengeManager } from './content/DailyChallengeManager';
import { FileManager } from './content/FileManager';
import type { FlowerPackManager } from './content/FlowerPackManager';
import { StaticLoaderScene } from './content/StaticLoaderScene';
import type { BaseScene } from './core/BaseScene';
import { Economy } from './core/economy/Economy';
import type { ShownChange } from './core/economy/ResourceChange';
import { ResourceDefinitions } from './core/economy/ResourceDefinitions';
import { ResourceManager } from './core/economy/ResourceManager';
import { GameConstants } from './core/GameConstants';
import { Hub } from './core/Hub';
import type { Localization } from './core/Localization';
import { SceneKey, type Way } from './core/SceneKey';
import { deviceStore } from './core/save/deviceStore';
import { PlayerData } from './core/save/PlayerData';
import { settings } from './core/settings';
import type { AmbienceManager } from './core/sound/AmbienceManager';
import type { MusicManager } from './core/sound/MusicManager';
import type { SfxManager } from './core/sound/SfxManager';
import { TimelineLogger } from './core/TimelineLogger';
import type { TransitionManager } from './core/transitions/TransitionManager';
import { calculateVRAM } from './core/videoMemory';
import { calculateEconomy, getSunsToCollect, logEconomyEvent, looksLikeNight } from './core/worldRules';
import type { AppVersion } from './device/AppVersion';
import { type DeviceScreen, SCREEN_LEFT } from './device/DeviceScreen';
import type { DeviceType } from './device/DeviceType';
import { deviceFiles } from './device/deviceFiles';
import { hideStatusBar, quit, vibrate } from './device/phone';
import { DynamicTextureManager } from './engine/DynamicTextureManager';
import { GardenScene } from './garden/GardenScene';
import type { WalkthroughManager } from './guidance/walkthrough/WalkthroughManager';
import { GuiScene } from './hud/GuiScene';
import { levelScenes } from './levels/levelScenes';
import { MainMenuScene } from './menu/MainMenuScene';
import { TaskManager } from './objectives/TaskManager';
import { AppReview } from './services/AppReview';
import { AppleSignInService } from './services/accounts/AppleSignInService';
import { FacebookService } from './services/accounts/FacebookService';
import type { ActivityTracker } from './services/activity/ActivityTracker';
import { Admob } from './services/ads/Admob';
import type { ApiAnswer } from './services/api/ApiConnection';
import { getBrowserId } from './services/api/browserId';
import type { ServerNotice } from './services/api/NotificationEndpoint';
import { RestApi } from './services/api/RestApi';
import { Clipboard } from './services/Clipboard';
import { clearData } from './services/clearData';
import { copyDeviceId } from './services/copyDeviceId';
import { DownloadScene } from './services/downloads/DownloadScene';
import { noQueues } from './services/downloads/missingContent';
import { report } from './services/errorReports';
import { explainRefusal } from './services/explainRefusal';
import { FirebaseService } from './services/FirebaseService';
import { getFeedbackParameters } from './services/feedback';
import { NetworkMonitor } from './services/NetworkMonitor';
import { NetworkStateHandler } from './services/NetworkStateHandler';
import { NotificationManager } from './services/NotificationManager';
import { OtherDevices } from './services/OtherDevices';
import { openBrowser } from './services/openBrowser';
import { SocialSharing } from './services/SocialSharing';
import { ClaimRewardPopup } from './ui/popups/ClaimRewardPopup';
import { PopUpManager } from './ui/popups/PopUpManager';
import { SpritesheetKey } from './ui/SpritesheetKey';
import { TooltipManager } from './ui/tooltips/TooltipManager';

type SceneClass = new (config: { game: Game; key: string } & Way[1]) => BaseScene;

const SCENES: Partial<Record<string, SceneClass>> = {
  [SceneKey.BOOT]: BootScene,
  [SceneKey.STATIC_LOADER]: StaticLoaderScene,
  [SceneKey.DOWNLOAD_SCENE]: DownloadScene,
  [SceneKey.MAIN_MENU]: MainMenuScene,
  [SceneKey.GARDEN_SCENE]: GardenScene,
  [SceneKey.GUI]: GuiScene,
};

/** Screens whose managers know which scene plays them. */
const CONTENT: readonly SceneKey[] = [SceneKey.LEVEL_SCENE, SceneKey.DAILY_CHALLENGE];

/** Where a player can have left the game, the deepest place first. */
const PLACES = [
  SceneKey.LEVEL_SCENE,
  SceneKey.MAIN_MENU,
  'match3MiniGame',
  'crosswordMiniGame',
  'memoryMiniGame',
  SceneKey.GARDEN_SCENE,
  SceneKey.BOOT,
  SceneKey.STATIC_LOADER,
  SceneKey.DOWNLOAD_SCENE,
];

interface AssetPack {
  [section: string]: { files: { key: string }[] };
}

/** The one object that every scene, widget and service reaches as its game. */
export class Game extends Hub {
  readonly TAG = '[Game] -';
  readonly constant = Object.freeze(GameConstants);

  // Set first, as every save reads the tasks, the collection and the economy.
  readonly tasks = new TaskManager(this);
  readonly collection = new CollectionManager();
  readonly economy = new Economy();
  readonly popUpManager = new PopUpManager();
  /** By the server, on the player's wish. From then on there is no way back: the rest has to follow. */
  isPartlyForgotten = false;
  dataWasDeleted = false;
  resourcesToCollect: ShownChange[] = [];
  readonly playerData = new PlayerData(this, this.constant.storage_key);
  readonly dynamicTextureManager = new DynamicTextureManager(this);
  readonly timelineLogger = new TimelineLogger(20);
  readonly otherDevices = new OtherDevices(this);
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
  /** The scene class of each level mode, by its key. This and the loader are here for rules that run without the engine. */
  readonly levelScenes = levelScenes;
  readonly loaderOfLevels = (scene: Phaser.Scene) => new ChapterLevelLoader(scene);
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

  /** Of the valley: its look follows the player's clock. */
  isNight = false;
  /** Set when the look has changed; the loading screens then fetch the other pictures. */
  shouldReloadDayNightAssets = false;
  /** Never set: the frame rate is measured only by whoever switches it on in the console. */
  trackFps = false;

  // What one part of the game leaves for another: who sets it, and who asks.
  /** Icons on their way to a counter: by their flight, which asks too, as does the end of a level. */
  resourcesCurrentlyFlying = 0;
  /** By menu and end of level; the play button waters first. */
  flowerNeedsToBeWatered = false;
  /** By menu and end of level; the play button picks first. */
  flowerNeedsToBePicked = false;
  /** By the first screen, until the menu has come in once; the menu asks, and the question about adverts. */
  isColdStarted = false;
  /** By the menu; the valley flower asks. */
  isInMainMenu = false;
  /** By the download of a new chapter; the menu tells the player. */
  showNewChapterPopUp = false;
  /** By the download of new flowers; the menu tells the player. */
  showNewFlowersPopUp = false;
  /** By the download; until the next start nobody is led to it for these. */
  readonly failedDownloads = noQueues();
  /** By the music, when a song really sounds; the menu asks. */
  songHasStarted = false;
  /** Of the strip with the wanted items: by the level; the display asks. */
  guiWidth = 0;
  /** By a won level, for this visit; the menu asks. */
  playedLevel = false;
  /** By the menu, which opens the wheel by itself only once. */
  showedWheel = false;
  /** By a level of the daily challenge; the challenge asks. */
  playedChallengeToday = false;
  /** By a won level, which offers the daily challenge only once. */
  inclusiveDailyChallengeShowed = false;
  /** Place of the garden that is shown: by the garden, for its next opening. */
  gardenIterator = 0;
  /** By the garden's planting; its buttons ask. */
  flowerIsBeingPlanted = false;
  /** By the garden's planting, until a place is chosen. */
  inPlantPositionPicking = false;
  /** By whoever leads to the shop; the garden opens it when it comes. */
  shouldOpenFlowerShop = false;
  /** What the server has to say to all games. */
  apiData?: ApiAnswer<ServerNotice[]>;
  /** On the screen of a small game. */
  score?: Phaser.GameObjects.Text;
  /** By a small game: ends its run as a won one. */
  end_game?: () => void;

  // Switches for developers, thrown in the console or the settings; whoever is named asks.
  inDevMode = false;
  /** Levels tint what is hidden and draw where it can be tapped. */
  debugHiddenItems = false;
  /** The garden. */
  plantFlowersInstantly = false;
  /** The menu opens everything. */
  god_mode = false;
  /** Levels are won as soon as they begin. */
  speedrun_is_enabled = false;
  /** The menu presses its big button by itself. */
  autoplay_is_enabled = false;
  /** There while a level is played. */
  flashScene?: (count?: number, hasSparks?: boolean, dimsItems?: boolean) => void;
  /** Shows how a level tells of a goal that was reached. */
  createNotification?: () => void;

  /** An advert's film covers the game. Only Android puts the game away meanwhile. */
  private isUnderFilm = false;
  private readonly pausedScenes: Phaser.Scene[] = [];

  constructor(config: Phaser.Types.Core.GameConfig) {
    super(config);
    this.collection.on(this.collection.events.SECTION_COMPLETED, this.onCardSetCompleted, this);
    this.economy.setRoundingMethod(Math.round);
    this.checkToSetDayOrNight();
    this.shouldReloadDayNightAssets = false; // nothing is loaded yet
    this.economy.logger.loadLogs(this.playerData.getGlobal().economy.logs);
    this.collection.local.load(this.playerData.getLocal().collection);
    this.setupResourceManager();
    this.setupTooltipManager();

    document.addEventListener('pause', () => this._onPause());
    document.addEventListener('resume', () => this._onResume());
    addEventListener('touchend', ({ touches }) => {
      if (!touches.length) this.resetPointers(); // a finger that is still down keeps its press
    });
  }

  /** The server hears of it at once, the last card included. */
  private onCardSetCompleted() {
    this.playerData.saveCollection();
    this.saveToServer();
  }

  setupResourceManager() {
    const { economy, playerData } = this;
    const resourceManager = new ResourceManager(this);
    this.resourceManager = resourceManager;
    this.resourcesToCollect = [];
    const { CREATE_RESOURCE, SAVE_RESOURCE } = resourceManager.events;
    resourceManager.on(CREATE_RESOURCE, ({ name, value }) => economy.updateResource(name, value));
    resourceManager.createResources(ResourceDefinitions, playerData.getGlobal());
    resourceManager.on(SAVE_RESOURCE, playerData.saveResource, playerData); // only now: creating them saves nothing
  }

  setupTooltipManager() {
    this.tooltipManager = new TooltipManager(this);
  }

  /** The services that the boot scene needs behind it. */
  addModules() {
    const { device } = this.playerData.getGlobal();
    const { secret_key, audience_claim, call_name, base_url, download_key } = this.constant.api;
    this.notificationManager = new NotificationManager(this);
    this.socialsharing = new SocialSharing();
    this.clipboard = new Clipboard();
    this.appReview = new AppReview(settings.storePackage, this.deviceType);
    this.api = new RestApi({
      device_id: device.duuid || settings.testDeviceId || getBrowserId(),
      platform: this.deviceType.getDeviceString(),
      secret_key,
      audience_claim,
      call_name,
      baseURL: base_url,
    });
    this.firebase = new FirebaseService();
    this.firebase.logEvent('game_booted');
    this.firebase.setUserId(this.deviceType.isDesktop() ? this.api.device_id : (device.uuid ?? ''));
    if (settings.testServer) this.earlyAccessDownloadToken = this.api.generateFakeToken(download_key).split(' ')[1];
    this.fileManager = new FileManager(this.deviceType.isDesktop() ? undefined : deviceFiles);
    this.facebook = new FacebookService();
    this.api.facebook = this.facebook;
    this.api.keep = () => this.playerData.save();
    this.apple = new AppleSignInService(this.deviceType.isIOS());
    this.network = new NetworkMonitor(new NetworkStateHandler(this), this.deviceType);
  }

  createAdmob() {
    if (this.admob) return;
    const { admob_units_android, admob_units_ios } = this.constant;
    const units = this.deviceType.isAndroid() ? admob_units_android : admob_units_ios;
    const mayAsk = () => this.isColdStarted; // later the form would cover a running level
    this.admob = new Admob(units, settings.testAds, this.deviceType.getDeviceString(), settings.adTestDevices, mayAsk);
    this.admob.onPlaying = isPlaying => {
      this.isUnderFilm = isPlaying;
      this.muteSounds(isPlaying);
    };
    this.admob.start().catch(error => console.log(this.TAG, 'Unable to start admob', error));
  }

  /** Replaces every scene but the transition by the one of this key. */
  changeScene(...[key, data]: Way) {
    const sceneClass = SCENES[key];
    if (!sceneClass && !CONTENT.includes(key)) return; // what goes with another scene can't stand alone
    // In the middle of a frame the engine would add the new scene before it removes the old ones.
    if (this.scene.isProcessing) void Promise.resolve().then(() => this.switchToScene(key, sceneClass, data));
    else this.switchToScene(key, sceneClass, data);
  }

  switchToScene(key: SceneKey, sceneClass?: SceneClass, data?: Way[1]) {
    this.removeScenes();
    this.events.emit(SCREEN_LEFT);
    if (key === SceneKey.LEVEL_SCENE) this.startContent(this.chapterManager, 'CHAPTER MANAGER');
    else if (key === SceneKey.DAILY_CHALLENGE)
      this.startContent(this.dailyChallengeManager, 'DAILY CHALLENGE MANAGER', data?.slot);
    else if (sceneClass) this.startScene(key, sceneClass, data);
    this.scene.bringToTop(SceneKey.TRANSITION_MANAGER); // it covers what comes up
  }

  private removeScenes() {
    console.log(this.TAG, 'removing scenes...');
    for (const { sys } of this.scene.getScenes(false)) {
      const { key } = sys.settings;
      if (key === SceneKey.TRANSITION_MANAGER) continue;
      console.log(this.TAG, 'removing scene', key);
      this.scene.remove(key);
    }
    console.log(this.TAG, 'removed all scenes');
  }

  private startContent(manager: { startScene(slot?: number): unknown } | undefined, name: string, slot?: number) {
    if (manager) manager.startScene(slot);
    else console.error(this.TAG, `${name} IS MISSING`);
  }

  private startScene(key: SceneKey, Scene: SceneClass, data?: Way[1]) {
    console.log(this.TAG, 'adding scene with key', key);
    this.scene.add(key, new Scene({ game: this, key, ...data }), true);
  }

  /** The app goes to the background, perhaps for good: everything is put away. */
  _onPause() {
    if (this.dataWasDeleted || !deviceStore.length) return; // the player wants it to be gone
    this.storeLeftGameAt();
    for (const tracker of this.tracker.trackers) tracker.pauseAllSessions();
    this.pauseScenes();
    this.playerData.getGlobal().lastTimePlayed = Date.now();
    this.muteSounds(true);
    this.playerData.save();
    if (!this.appReview?.isOpen()) this.saveToServer(); // only now, with the newest goals and cards
    console.log(this.TAG, 'Game Paused.');
  }

  _onResume() {
    void hideStatusBar();
    this.muteSounds(this.isUnderFilm); // an iPhone comes back to the middle of it
    if (!this.isUnderFilm) console.log(this.TAG, 'sound was unmuted');
    this.resetPointers();
    this.resumeScenes();
    for (const tracker of this.tracker.trackers) tracker.resumeAllSessions();
    void this.otherDevices.catchUp();
    console.log(this.TAG, 'Game Resumed.');
  }

  storeLeftGameAt() {
    const place = PLACES.find(key => this.scene.getScene(key));
    this.tracker.general.set('leftGameAt', place ?? null);
  }

  private muteSounds(mute: boolean) {
    for (const sounds of [this.music, this.SFX, this.ambience]) sounds.mute = mute;
  }

  pauseScenes() {
    for (const scene of this.scene.getScenes(true)) {
      scene.sys.pause();
      this.pausedScenes.push(scene);
    }
  }

  /** Wakes what `pauseScenes` had put to rest; what the game itself had paused stays so. */
  private resumeScenes() {
    for (const scene of this.pausedScenes.splice(0)) {
      if (!scene.sys.isPaused()) continue;
      scene.sys.resume();
      console.log(this.TAG, scene.sys.settings.key, 'is resumed');
    }
  }

  /** Chooses the look of the valley; gives back the choice when it has changed. */
  checkToSetDayOrNight(isNight = looksLikeNight(this)): boolean | undefined {
    if (isNight === this.isNight) return;
    this.isNight = isNight;
    this.shouldReloadDayNightAssets = true;
    SpritesheetKey.MAIN_MENU = `mainMenuSpritesheet_${isNight ? 'night' : 'day'}Specific`;
    return isNight;
  }

  calculateEconomy() {
    calculateEconomy(this);
  }

  logEconomyEvent() {
    logEconomyEvent(this);
  }

  getSunsToCollect() {
    return getSunsToCollect(this);
  }

  /** Sends the progress on its way; nobody waits for it. What can't go now is owed, and Play takes it past the server. */
  saveToServer() {
    if (this.dataWasDeleted || this.playerData.isOvertaken()) return;
    const global = this.playerData.getGlobal();
    if (!this.api?.isReady()) global.forceSync = true;
    else this.api.save(global, global.current_chapter, global.current_level, 0).catch(() => {}); // it has said so itself
  }

  /** Tells developers what broke, where the game itself goes on. */
  report(text: string) {
    console.error(this.TAG, text);
    void report(this, text);
  }

  /** Deletes the player's data everywhere and begins anew. */
  async clearData() {
    try {
      await clearData(this);
    } catch (reason) {
      this.transition.letAnswer();
      await explainRefusal(this, reason);
      return;
    }
    quit();
  }

  openBrowser(address: string, scene: Phaser.Scene) {
    return openBrowser(this, address, scene);
  }

  async openFeedbackForm(scene: Phaser.Scene) {
    this.tracker.menu.increment('feedbackClicked');
    await this.openBrowser(this.getFeedbackURL(), scene);
  }

  getFeedbackURL() {
    return settings.feedbackUrl + this.getFeedbackParameters();
  }

  getFeedbackParameters() {
    return getFeedbackParameters(this);
  }

  copyDeviceIdToClipboard() {
    return copyDeviceId(this);
  }

  vibrate(duration: number) {
    if (this.deviceType.isIOS() || !this.playerData.getLocal().settings.vibrations) return;
    void vibrate(duration);
  }

  /** Offers again what was won and never claimed. */
  claimUnconsumedGameProducts(scene: Phaser.Scene) {
    const { rewardsToClaim } = this.playerData.getGlobal();
    if (!rewardsToClaim.length) return;
    console.log(this.TAG, 'Claiming Unconsumed Game Products', rewardsToClaim.length);
    const headline = this.localization.system.congratulationsHeadline;
    for (const entry of [...rewardsToClaim])
      new ClaimRewardPopup({ scene, rewards: entry.rewards, inGlobal: entry, headline });
  }

  /** Frees the pictures and sounds of an asset list. */
  unloadPack(packKey: string) {
    if (!packKey) return;
    const pack: AssetPack | null = this.cache.json.get(packKey);
    if (!pack) {
      console.warn(this.TAG, 'pack key:', packKey, 'was not found in cache thus not deleting it');
      return;
    }
    for (const { key } of Object.values(pack).flatMap(({ files }) => files)) {
      if (this.textures.exists(key)) {
        console.log(this.TAG, 'REMOVING TEXTURE:', key);
        this.textures.remove(key);
      }
      if (this.cache.audio.exists(key)) this.cache.audio.remove(key);
    }
  }

  calculateVRAM(filter?: string) {
    return calculateVRAM(this, filter);
  }

  changeLanguage(code = 'en') {
    const [language, region = null] = code.includes('-') ? code.toLowerCase().split('-') : [code];
    Object.assign(this.playerData.getGlobal(), { localization: language, subLocalization: region });
    this.playerData.save();
    location.reload();
  }
}
