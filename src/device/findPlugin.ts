import { Capacitor, registerPlugin } from '@capacitor/core';

/** A plug-in that the phone's app may bring along; the browser and an app without it have none. */
export const findPlugin = <Plugin>(name: string): Plugin | undefined =>
  Capacitor.isPluginAvailable(name) ? registerPlugin<Plugin>(name) : undefined;
