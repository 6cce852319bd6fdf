import { App } from '@capacitor/app';
import { Device } from '@capacitor/device';
import { Haptics } from '@capacitor/haptics';
import { StatusBar } from '@capacitor/status-bar';
import { KeepAwake } from '@capacitor-community/keep-awake';
import { deviceFacts } from './deviceFacts';
import { findPlugin } from './findPlugin';

const TAG = '[Phone] -';
const missed = new Set<string>();

/** Runs what not every device can do; a browser is told about only once. */
export async function attempt(what: string, call: () => Promise<unknown>) {
  try {
    await call();
  } catch (error) {
    if (missed.has(what)) return;
    missed.add(what);
    console.log(TAG, `${what} is not possible here:`, error);
  }
}

/**
 * Wakes the device layer: from now on its "pause", "resume" and "backbutton" reach the document as events.
 * Settles when the game may start, with all that the phone tells about itself.
 */
export async function connectPhone() {
  const pass = (name: string) => () => document.dispatchEvent(new Event(name));
  void attempt('Pausing with the app', () => App.addListener('pause', pass('pause')));
  void attempt('Resuming with the app', () => App.addListener('resume', pass('resume')));
  void attempt('The back button', () => App.addListener('backButton', pass('backbutton')));
  await Promise.all([attempt('Reading the device', readFacts), attempt('Reading the device id', readId)]);
}

async function readFacts() {
  const { model, operatingSystem, osVersion, manufacturer, isVirtual, androidSDKVersion } = await Device.getInfo();
  Object.assign(deviceFacts, {
    model,
    platform: operatingSystem,
    version: osVersion,
    manufacturer,
    isVirtual,
    sdkVersion: androidSDKVersion ?? null,
  });
}

async function readId() {
  deviceFacts.uuid = (await Device.getId()).identifier;
}

/** The game's own plug-in on Android. On iPhones the app itself keeps the edges. */
interface ScreenEdges {
  prefer(options: { edges: readonly ('top' | 'bottom')[] }): Promise<void>;
}

/** A finger that slides in from there plays; only a second one calls the phone's own panels. */
export const keepScreenEdges = () =>
  attempt('Keeping the screen edges', async () =>
    findPlugin<ScreenEdges>('ScreenEdges')?.prefer({ edges: ['top', 'bottom'] }),
  );
export const hideStatusBar = () => attempt('Hiding the status bar', () => StatusBar.hide());
export const keepAwake = () => attempt('Keeping the screen awake', () => KeepAwake.keepAwake());
export const vibrate = (duration: number) => attempt('Vibrating', () => Haptics.vibrate({ duration }));
export const exitApp = () => attempt('Leaving the app', () => App.exitApp());

/** Ends the game for now. Where no app can end itself, as in browsers and on iPhones, it begins anew. */
export function quit() {
  location.reload();
  void exitApp();
}
