import { Clipboard as Plugin } from '@capacitor/clipboard';
import { Capacitor } from '@capacitor/core';

/** The device's clipboard. A browser may ask the player before it lets the game read. */
export class Clipboard {
  readonly TAG = '[ ClipboardQb ]';

  copy(text: string) {
    return Plugin.write({ string: text });
  }

  async paste(): Promise<string> {
    return (await Plugin.read()).value;
  }

  clear() {
    return this.copy('');
  }

  checkPlugin() {
    return Capacitor.isPluginAvailable('Clipboard');
  }
}
