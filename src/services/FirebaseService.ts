import { isRecord } from '../core/isRecord';
import { findPlugin } from '../device/findPlugin';

/**
 * What the game asks of the phone's analytics, as `@capacitor-firebase/analytics` knows it. Anything but records and
 * texts would get lost on the way.
 */
export interface AnalyticsPlugin {
  logEvent(event: { name: string; params?: object }): Promise<unknown>;
  setCurrentScreen(screen: { screenName: string }): Promise<unknown>;
  setUserId(user: { userId: string }): Promise<unknown>;
  setUserProperty(property: { key: string; value: string }): Promise<unknown>;
  resetAnalyticsData(): Promise<unknown>;
}

const TAG = '[Firebase] -';

/** Analytics. Where the app has no plug-in for it, events end here. */
export class FirebaseService {
  private hasWarned = false;

  constructor(private readonly plugin = findPlugin<AnalyticsPlugin>('FirebaseAnalytics')) {}

  exists(): boolean {
    if (!this.plugin && !this.hasWarned) console.warn(TAG, 'The analytics plug-in is missing or not configured.');
    this.hasWarned = true;
    return this.plugin !== undefined;
  }

  logEvent(name: string, parameters?: unknown) {
    const params = parameters === undefined || isRecord(parameters) ? parameters : { value: parameters };
    this.send(plugin => plugin.logEvent({ name, params }));
  }

  setScreenName(screenName: string) {
    this.send(plugin => plugin.setCurrentScreen({ screenName }));
  }

  setUserId(userId: string) {
    this.send(plugin => plugin.setUserId({ userId }));
  }

  setUserProperty(key: string, value: unknown) {
    this.send(plugin => plugin.setUserProperty({ key, value: String(value) }));
  }

  /** The phone forgets what it knows of the player. */
  reset() {
    this.send(plugin => plugin.resetAnalyticsData());
  }

  /** An event like others: the plug-in has no call of its own for errors, and keeps the name "error" for itself. */
  logError(message: string, details?: unknown): Promise<unknown> {
    if (!this.exists()) return Promise.reject();
    return this.plugin!.logEvent({ name: 'game_error', params: { message, details: JSON.stringify(details) } });
  }

  /** Nobody waits for it, and a phone that can't send must not report an error for each event. */
  private send(call: (plugin: AnalyticsPlugin) => Promise<unknown>) {
    if (this.exists()) call(this.plugin!).catch(error => console.warn(TAG, 'was not sent:', error));
  }
}
