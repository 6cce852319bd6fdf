import { LocalNotifications, type LocalNotificationsPlugin } from '@capacitor/local-notifications';
import type { Game } from '../Game';
import { getNotificationConfigs, type ReminderConfig } from './getNotificationConfigs';
import { NotificationKind } from './NotificationKind';

type Plugin = Pick<
  LocalNotificationsPlugin,
  'schedule' | 'cancel' | 'removeDeliveredNotificationsById' | 'checkPermissions' | 'requestPermissions'
>;

/**
 * Reminders that call the player back. The device's save knows which ones are planned, so that each can be taken back
 * once its reason is gone. A desktop has none.
 */
export class NotificationManager {
  readonly TAG = '[NOTIFICATION MANAGER] -';

  constructor(
    private readonly game: Pick<Game, 'playerData' | 'deviceType' | 'localization'>,
    private readonly plugin: Plugin = LocalNotifications,
  ) {
    this.cleanOld();
  }

  isAvailable() {
    return !this.game.deviceType.isDesktop();
  }

  private async hasPermission() {
    return (await this.plugin.checkPermissions()).display === 'granted';
  }

  /** Fulfils when reminders may be shown. */
  async requestNotificationPermission(): Promise<void> {
    if (await this.hasPermission()) return;
    console.log(this.TAG, 'Requesting permissions...');
    const { display } = await this.plugin.requestPermissions();
    if (display !== 'granted') throw new Error('Permissions not allowed!');
  }

  /** Plans a reminder anew. */
  async setEnumNotification(kind: NotificationKind | keyof typeof NotificationKind) {
    const config = this.getNotificationConfig(kind);
    if (config) await this.setNotification(config);
    else console.warn(this.TAG, 'Unknown type of config ', kind);
  }

  getNotificationConfig(kind: NotificationKind | keyof typeof NotificationKind): ReminderConfig | undefined {
    const configs = getNotificationConfigs(this.game);
    return typeof kind === 'string' ? configs[kind] : Object.values(configs).find(({ id }) => id === kind);
  }

  /** What can't be planned here is only missing: nobody waits for it. */
  async setNotification(config: Omit<ReminderConfig, 'id'> & { id?: number }) {
    if (!this.isAvailable()) return;
    const { id = this.generateId(), title, text, trigger } = config;
    if (!trigger?.at) {
      console.warn(this.TAG, 'Cannot create notification:', config);
      return;
    }
    this.removeLocal(id);
    this.saveLocal(id, trigger.at); // at once: the reason may be gone before the phone has answered
    const schedule = { at: new Date(trigger.at) };
    const icons = { smallIcon: 'notification_icon', largeIcon: 'ic_launcher' };
    const manners = { autoCancel: false, isExactNotification: false }; // exact ones need a permission of their own
    try {
      if (!(await this.hasPermission())) throw new Error('Permissions not allowed!'); // the phone would ask once more
      if (!this.getLocal(id)) return;
      await this.plugin.schedule({ notifications: [{ id, title, body: text, schedule, ...icons, ...manners }] });
    } catch (error) {
      console.log(this.TAG, 'A reminder could not be planned:', error);
      this.keepLocal(entry => entry.id !== id);
    }
    this.cleanOld();
  }

  removeLocal(id: number) {
    if (!this.isAvailable() || !this.getLocal(id)) return;
    this.keepLocal(entry => entry.id !== id);
    this.cancel([id]);
    console.log(this.TAG, `removed notification with id:${id}`);
  }

  cancelAll() {
    for (const { id } of [...this.planned]) this.removeLocal(id);
  }

  /** For a reminder of another kind. */
  generateId(): number {
    let id = Object.keys(NotificationKind).length + 1;
    while (this.getLocal(id)) id++;
    return id;
  }

  getLocal(id: number): boolean {
    return this.planned.some(entry => entry.id === id);
  }

  private get planned() {
    return this.game.playerData.getLocal().notifications;
  }

  private saveLocal(id: number, time_stamp: number) {
    this.planned.push({ id, time_stamp });
    this.game.playerData.save();
  }

  private keepLocal(isKept: (entry: { id: number; time_stamp: number }) => boolean) {
    const local = this.game.playerData.getLocal();
    local.notifications = local.notifications.filter(isKept);
    this.game.playerData.save();
  }

  /** Whoever plays has no need of what was shown meanwhile. */
  cleanOld() {
    const now = Date.now();
    const old = this.planned.filter(({ time_stamp }) => time_stamp <= now);
    if (!old.length) return;
    console.log(this.TAG, `removed ${old.length} notifications from total of ${this.planned.length}`);
    this.keepLocal(({ time_stamp }) => time_stamp > now);
    this.cancel(old.map(({ id }) => id));
  }

  /** Also when it is shown already. */
  private cancel(ids: number[]) {
    const logFailure = (error: unknown) => console.log(this.TAG, 'A reminder could not be taken back:', error);
    this.plugin.cancel({ notifications: ids.map(id => ({ id })) }).catch(logFailure);
    this.plugin.removeDeliveredNotificationsById({ ids }).catch(logFailure);
  }
}
