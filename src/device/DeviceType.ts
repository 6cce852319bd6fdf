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

/** The system that the browser runs on, or the one named in the address, as in "/?device=android". */
export function detectSystem({ userAgent, maxTouchPoints }: Browser, address: string): SystemFacts {
  const chosen = new URL(address).searchParams.get('device');
  const isTablet = userAgent.includes('Macintosh') && maxTouchPoints > 2; // a new iPad says that it is a Mac
  const found = /android/i.test(userAgent)
    ? 'android'
    : /iPhone|iPad|iPod/.test(userAgent) || isTablet
      ? 'ios'
      : 'desktop';
  const name = chosen === 'android' || chosen === 'ios' || chosen === 'desktop' ? chosen : found;
  return { android: name === 'android', iOS: name === 'ios', desktop: name === 'desktop' };
}
