import { randomUUID } from 'node:crypto';
import { EventEmitter } from 'node:events';
import { readFile } from 'node:fs/promises';
import type { MessageCallData, PluginResult, WindowCapacitor } from '@capacitor/core/types/definitions-internal';
import type { BrowserContext, Route } from 'playwright';
import { inject } from 'vitest';
import { BUILD } from '../src/device/AppVersion';
import { Player } from './player';

type System = 'android' | 'ios';
type Answers = Record<string, (options: { path: string; data: string }) => unknown>;

declare global {
  /** In the page, where the bridge looks for the phone. */
  var callPhone: (call: MessageCallData) => void;
  /** The bridge itself. */
  var Capacitor: WindowCapacitor['Capacitor'];
}

/** Where the app has its page from. */
const HOME = 'https://localhost/';
const BRIDGES = {
  android: '@capacitor/android/capacitor/src/main/assets/native-bridge.js',
  ios: '@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js',
};
const LISTENING = [{ name: 'addListener' }, { name: 'removeListener' }];

const done = () => {};

/**
 * Stands in for a phone with the game's app: the released page runs behind Capacitor's own bridge, which gets its answers
 * from here. Each answered call is an event, too, such as "Browser.open".
 */
export class Phone extends EventEmitter {
  private player!: Player;
  private readonly id = randomUUID();
  /** By their paths, as the bridge takes them. They outlive the app's end. */
  private readonly files = new Map<string, string>();
  private readonly subscriptions: { event: string; callbackId: string }[] = [];

  /**
   * Answers as the plug-ins' own Java, Kotlin and Swift code gives them. Whatever else the game asks for, Capacitor itself
   * refuses, and the player's errors say so: then it belongs here.
   */
  private readonly plugins: Record<string, Answers> = {
    App: { getInfo: () => BUILD },
    Browser: { open: done },
    Device: { getId: () => ({ identifier: this.id }), getInfo: () => ({ operatingSystem: this.system }) },
    Filesystem: {
      readFile: ({ path }) => ({ data: this.find(path) }),
      stat: ({ path }) => ({ size: this.find(path).length }),
      writeFile: ({ path, data }) => void this.files.set(path, data),
      mkdir: ({ path }) => void this.files.set(path, ''),
      deleteFile: ({ path }) => void this.files.delete(path),
    },
    Haptics: { vibrate: done },
    KeepAwake: { keepAwake: done },
    LocalNotifications: {
      checkPermissions: () => ({ display: 'granted' }),
      schedule: done,
      cancel: done,
      removeDeliveredNotificationsById: done,
    },
    Network: { getStatus: () => ({ connectionType: 'wifi' }) },
    StatusBar: { hide: done },
  };

  constructor(
    private readonly context: BrowserContext,
    private readonly system: System,
  ) {
    super();
  }

  private find(path: string) {
    const file = this.files.get(path);
    if (file === undefined) throw new Error(`There is no ${path}.`);
    return file;
  }

  // ---- the player's hands ----

  async install() {
    const headers = Object.entries(this.plugins).map(([name, answers]) => ({
      name,
      methods: [...LISTENING, ...Object.keys(answers).map(name => ({ name, rtype: 'promise' }))],
    }));
    const bridge = await readFile(`node_modules/${BRIDGES[this.system]}`, 'utf8');
    await this.context.exposeFunction('callPhone', (call: MessageCallData) => this.answer(call));
    await this.context.addInitScript(`
      Capacitor = { Plugins: {}, PluginHeaders: ${JSON.stringify(headers)} };
      (${becomePhone})('${this.system}');
      ${bridge}`);
    await this.context.route(`${HOME}**`, route => this.serve(route));
  }

  async start(save?: object) {
    const player = new Player(await this.context.newPage(), HOME);
    this.player = player;
    player.page.on('console', message => {
      if (message.text().includes('not implemented on')) player.errors.push(new Error(message.text()));
    });
    return player.open({ device: this.system, save });
  }

  /** The player goes to the home screen, where the phone ends the game without a word to it. */
  async end() {
    await this.tell('App.pause');
    await this.player.page.close();
  }

  /**
   * The player leaves a web page over the game for the home screen, and taps the game's icon. Android ends the page by that
   * and never says so; on iPhones it's still there, and is closed now.
   */
  async comeBackByIcon() {
    await this.tell('App.pause');
    await this.tell('App.resume');
    if (this.system === 'ios') await this.tell('Browser.browserFinished');
  }

  // ---- behind the page ----

  /** The game looks for its server at the same address. An iPhone has no status for a missing file. */
  private async serve(route: Route) {
    const url = route.request().url().replace(HOME, inject('address'));
    const response = await route.fetch({ url, timeout: 0 });
    if (this.system === 'ios' && !response.ok() && !url.includes('/api/')) await route.abort();
    else await route.fulfill({ response });
  }

  private async answer({ callbackId, pluginId, methodName, options }: MessageCallData) {
    if (methodName === 'addListener')
      this.subscriptions.push({ event: `${pluginId}.${options.eventName}`, callbackId });
    const answer = this.plugins[pluginId]?.[methodName];
    if (!answer) return;
    let result: object;
    try {
      result = { success: true, data: answer(options) };
    } catch (error) {
      result = { success: false, error: { message: String(error) } };
    }
    await this.send({ callbackId, ...result });
    this.emit(`${pluginId}.${methodName}`);
  }

  private async tell(event: string) {
    for (const { callbackId } of this.subscriptions.filter(one => one.event === event))
      await this.send({ callbackId, success: true, save: true });
  }

  private send(result: object) {
    return this.player.page.evaluate(answer => globalThis.Capacitor!.fromNative!(answer as PluginResult), result);
  }
}

/** Runs in the page before the bridge, which knows the system by its door. */
function becomePhone(system: System) {
  const postMessage = (message: string | MessageCallData) => {
    const call: MessageCallData = typeof message === 'string' ? JSON.parse(message) : message;
    if (call.pluginId !== 'Console') globalThis.callPhone(call);
  };
  if (system === 'android') return void Object.assign(globalThis, { androidBridge: { postMessage } });

  Object.assign(globalThis, { webkit: { messageHandlers: { bridge: { postMessage } } } });
  const { fetch } = globalThis;
  globalThis.fetch = async (...request) => {
    const response = await fetch(...request);
    const isSound = /\.(m4a|mp3|wav)\b/.test(response.url); // the app hands them out without a status
    return isSound ? Object.defineProperties(response, { ok: { value: false }, status: { value: 0 } }) : response;
  };
}
