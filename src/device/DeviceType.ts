/** What the engine found out about the operating system. */
export interface SystemFacts {
  android: boolean;
  iOS: boolean;
  desktop: boolean;
}

/** Tells phones from desktop browsers. */
export class DeviceType {
  private readonly device: 0 | 1 | 2;

  constructor(private readonly os: SystemFacts) {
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

/** The system named in the page's address, as in "/?device=android": for tests, and to look at phone shapes. */
export function chosenSystem(address: string): SystemFacts | undefined {
  const name = new URL(address).searchParams.get('device');
  if (name !== 'android' && name !== 'ios' && name !== 'desktop') return undefined;
  return { android: name === 'android', iOS: name === 'ios', desktop: name === 'desktop' };
}
