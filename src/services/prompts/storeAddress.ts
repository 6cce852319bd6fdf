import { settings } from '../../core/settings';
import type { DeviceType } from '../../device/DeviceType';

/** The game's page in the phone's own store; for a desktop, the store's page in the web. */
export function storeAddress(
  deviceType: Pick<DeviceType, 'isAndroid' | 'isIOS'>,
  storePackage = settings.storePackage,
): string {
  const { appStoreId } = settings;
  if (deviceType.isIOS()) return `itms-apps://apps.apple.com/app/id${appStoreId}`;
  if (deviceType.isAndroid()) return `market://details?id=${storePackage}`;
  return `https://play.google.com/store/apps/details?id=${storePackage}`;
}
