import { Clipboard as Plugin } from '@capacitor/clipboard';

/** The device's clipboard. */
export class Clipboard {
  readonly TAG = '[ ClipboardQb ]';

  copy(text: string) {
    return Plugin.write({ string: text });
  }
}
