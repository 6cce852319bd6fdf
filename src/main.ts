import './engine/bends';
import Phaser from 'phaser';
import { ChapterManager } from './content/ChapterManager';
import { DailyChallengeManager } from './content/DailyChallengeManager';
import { FlowerPackManager } from './content/FlowerPackManager';
import { setBrightness } from './core/brightness';
import { fileAddress } from './core/fileAddress';
import { SceneKey } from './core/SceneKey';
import { AmbienceManager } from './core/sound/AmbienceManager';
import { MusicManager } from './core/sound/MusicManager';
import { SfxManager } from './core/sound/SfxManager';
import { TransitionManager } from './core/transitions/TransitionManager';
import { AppVersion } from './device/AppVersion';
import { DeviceScreen, getGameResolution } from './device/DeviceScreen';
import { DeviceType } from './device/DeviceType';
import { connectPhone, hideStatusBar, keepAwake, keepScreenEdges } from './device/phone';
import { restWithoutGraphics } from './engine/lostGraphics';
import { Game } from './Game';
import { WalkthroughEvents } from './guidance/walkthrough/WalkthroughEvents';
import { WalkthroughManager } from './guidance/walkthrough/WalkthroughManager';
import { ActivityTracker } from './services/activity/ActivityTracker';
import { describeError, describeRejection, report } from './services/errorReports';
import { offerToLeave } from './services/offerToLeave';
import { installEngineExtensions } from './ui/installEngineExtensions';

declare global {
  /** The hub, for the console. */
  var game: Game;
}

const TAG = '[Startup] -';

const deviceType = new DeviceType();
const deviceScreen = new DeviceScreen('landscape', 'body', 1080);
if (deviceType.isIOS()) deviceScreen.setSafeAreaInset();

let hub: Game | undefined;
addEventListener('error', onError);
addEventListener('unhandledrejection', onRejection);
document.addEventListener('backbutton', () => hub && offerToLeave(hub));

const deviceReady = deviceType.isDesktop() ? undefined : connectPhone();
addEventListener('load', start);

/** The page and the phone get ready in either order; the game starts once both are. */
async function start() {
  console.log(TAG, 'Detected device type:', deviceType.getDeviceString());
  hub = createGame();
  await deviceReady;
  if (deviceReady) initDevicePlugins();
  await startGame(hub);
}

function initDevicePlugins() {
  void hideStatusBar();
  void keepAwake();
  void keepScreenEdges();
  deviceScreen.lockOrientation('landscape');
  deviceScreen.enableAutoAlignment();
}

function createGame() {
  const { width, height } = getGameResolution(deviceScreen, deviceType);
  console.log(TAG, `Running game with resolution: ${width}x${height}`);
  const game = new Game(engineSettings(width, height));
  restWithoutGraphics(game);
  game.deviceType = deviceType;
  game.deviceScreen = deviceScreen;
  setBrightness(game.canvas, game.playerData.getLocal().settings.brightness);
  if (!deviceType.isDesktop()) deviceScreen.changeAlignment();
  game.playerData.save();
  addEventListener('pagehide', () => onLeavingPage(game));
  addEventListener('focus', () => onComingBack(game));
  document.addEventListener('visibilitychange', () => onComingBack(game));
  addServices(game);
  installEngineExtensions();
  void loadFont();
  if (deviceType.isDesktop()) deviceScreen.game = game;
  else deviceScreen.enableAutoGameResize(game);
  return game;
}

function engineSettings(width: number, height: number): Phaser.Types.Core.GameConfig {
  return {
    type: Phaser.WEBGL,
    parent: 'gameContainer',
    width,
    height,
    scale: {
      mode: Phaser.Scale.FIT,
      // A phone held on its other side moves the picture away from the notch instead.
      autoCenter: deviceType.isDesktop() ? Phaser.Scale.CENTER_BOTH : Phaser.Scale.CENTER_VERTICALLY,
    },
    banner: false,
    stableSort: 1,
    render: { transparent: true, antialiasGL: false, clearBeforeRender: false, powerPreference: 'high-performance' },
    input: { keyboard: false, activePointers: 3 },
    fps: { panicMax: 0 }, // the engine would slow time down after each start and focus
    audio: { context: new AudioContext() }, // one for all three channels
    loader: { localScheme: ['file://', 'capacitor://', 'app://'] },
  };
}

function addServices(game: Game) {
  const { playerData } = game;
  const { settings } = playerData.getLocal();
  game.transition = new TransitionManager(game);
  game.transition.duration = 600;
  game.walkthroughManager = new WalkthroughManager({
    saveCallback: playerData.saveWalkthrough,
    saveContext: playerData,
    storageWalkthroughs: () => playerData.getGlobal().walkthrough,
  });
  game.SFX = new SfxManager(game, settings.SFX);
  game.music = new MusicManager(game, settings.music);
  game.ambience = new AmbienceManager(game, settings.ambience);
  game.tracker = new ActivityTracker(game);
  game.tracker.general.startSession();
  trackWalkthroughs(game);
}

function trackWalkthroughs({ walkthroughManager, tracker: { walkthrough } }: Game) {
  const events = WalkthroughEvents;
  walkthroughManager.on(events.WALKTHROUGH_STEP_STARTED, () => walkthrough.startSession());
  walkthroughManager.on(events.WALKTHROUGH_STEP_FINISHED, (_step, id) => walkthrough.endSession(id));
  walkthroughManager.on(events.WALKTHROUGH_FINISHED, id => walkthrough.isRunning && walkthrough.endSession(id)); // left in the middle
  walkthroughManager.on(events.WALKTHROUGH_STEP_TARGET_CLICKED, () => walkthrough.increment('stepsFinished'));
  walkthroughManager.on(events.WALKTHROUGH_STEP_DISMISSED, () => walkthrough.increment('stepsDismissed'));
}

async function loadFont() {
  try {
    const file = fileAddress('./assets/static/fonts/boogaloo.ttf');
    document.fonts.add(await new FontFace('boogaloo', `url(${file})`).load());
  } catch (error) {
    console.warn(TAG, 'The font is missing:', error);
    setTimeout(loadFont, 1000); // the server may be away for a moment
  }
}

async function startGame(game: Game) {
  game.playerData.saveDevice();
  globalThis.game = game;
  game.chapterManager = new ChapterManager(game);
  game.dailyChallengeManager = new DailyChallengeManager(game);
  game.flowerPackManager = new FlowerPackManager(game);
  await readAppVersion(game);
  game.changeScene(SceneKey.BOOT);
}

async function readAppVersion(game: Game) {
  const global = game.playerData.getGlobal();
  game.appVersion = new AppVersion(deviceType.isDesktop());
  game.versionNumber = await game.appVersion.getVersionNumber();
  game.versionCode = await game.appVersion.getVersionCode();
  global.versionNumber = `currentVersion${game.versionNumber}`;
  global.firstInstalledVersionNumber ??= game.versionNumber;
  global.firstInstalledVersionCode ??= game.versionCode;
  game.playerData.save();
}

function onLeavingPage(game: Game) {
  if (game.dataWasDeleted) return;
  Object.assign(game.playerData.getGlobal().performance, {
    fps: Math.round(game.loop.actualFps),
    canvasPoolTextures: Phaser.Display.Canvas.CanvasPool.total(),
    numberOfTextures: game.textures.getTextureKeys().length,
  });
  for (const tracker of game.tracker.trackers) tracker.endAllSessions();
  game.playerData.save();
  game.saveToServer();
}

/** Somebody who went on in another window finds the newer progress here too. */
function onComingBack({ playerData, dataWasDeleted }: Game) {
  if (document.visibilityState === 'visible' && !dataWasDeleted && playerData.isOvertaken()) location.reload();
}

function onError(event: ErrorEvent) {
  console.log(TAG, 'An error occured!');
  if (!hub) return;
  keepRunning(hub);
  const text = describeError(event);
  if (text) void report(hub, text);
}

/** An exception in a frame would be the engine's last. */
function keepRunning({ loop }: Game) {
  if (!loop.running) return;
  loop.sleep();
  loop.wake();
}

function onRejection({ reason }: PromiseRejectionEvent) {
  const text = describeRejection(reason);
  if (hub && text) void report(hub, text);
}
