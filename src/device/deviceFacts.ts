/** What the phone tells about itself; filled before the device is announced as ready. */
export interface DeviceFacts {
  bridgeVersion: string | null;
  model: string | null;
  platform: string | null;
  uuid: string | null;
  version: string | null;
  manufacturer: string | null;
  isVirtual: boolean | null;
  sdkVersion: string | number | null;
}

export const deviceFacts: DeviceFacts = {
  bridgeVersion: null,
  model: null,
  platform: null,
  uuid: null,
  version: null,
  manufacturer: null,
  isVirtual: null,
  sdkVersion: null,
};
