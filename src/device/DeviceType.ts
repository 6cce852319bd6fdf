import { Capacitor } from '@capacitor/core';

export interface SystemFacts {
  android: boolean;
  iOS: boolean;
  desktop: boolean;
}

/** Tells phones from desktop browsers. */
export class DeviceType {
  private readonly device: 0 | 1 | 2;

  constructor(private readonly os: SystemFacts = detectSystem(navigator, location.href)) {
    this.device = os.android ? 1 : os.iOS ? 2 : 0;
  }

  isAndroid() {
    return this.os.android;
  }

  isIOS() {
    return this.os.iOS;
  }

  isDesktop() {
    return this.os.desktop;
  }

  /** 0 for a desktop, 1 for Android, 2 for iOS. */
  getDevice() {
    return this.device;
  }

  getDeviceString(): 'android' | 'ios' | 'desktop' {
    if (this.isAndroid()) return 'android';
    return this.isIOS() ? 'ios' : 'desktop';
  }
}

type Browser = Pick<Navigator, 'userAgent' | 'maxTouchPoints'>;

const SYSTEMS = ['android', 'ios', 'desktop'];

/**
 * The system that the browser runs on, or the one named in the address, as in "/?device=android". An app knows for which
 * it was made: Macs play the iPhone's, too, and its browser says that it is one.
 */
export function detectSystem(
  { userAgent, maxTouchPoints }: Browser,
  address: string,
  app = Capacitor.getPlatform(),
): SystemFacts {
  const chosen = new URL(address).searchParams.get('device');
  const isTablet = userAgent.includes('Macintosh') && maxTouchPoints > 2; // a new iPad says that it is a Mac
  const found = /android/i.test(userAgent)
    ? 'android'
    : /iPhone|iPad|iPod/.test(userAgent) || isTablet
      ? 'ios'
      : 'desktop';
  const name = [chosen, app, found].find(system => SYSTEMS.includes(system ?? ''));
  return { android: name === 'android', iOS: name === 'ios', desktop: name === 'desktop' };
}
