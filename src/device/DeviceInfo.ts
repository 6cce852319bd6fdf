import { type DeviceFacts, deviceFacts } from './deviceFacts';

/** This device as the save and the server know it; null is what the device does not tell. */
export interface DeviceInfo {
  capacitor: string | null;
  model: string | null;
  platform: string | null;
  /** The id shown to players, shifted so that it does not give the real one away. */
  uuid: string | null;
  /** The device's own id. */
  duuid: string | null;
  version: string | null;
  manufacturer: string | null;
  isVirtual: true | null;
  sdkVersion: string | number | null;
}

const ALPHABET = 'abcdefghijklmnopqrstuvwxyz0123456789';

export function getDeviceInfo(shift = 1, facts: DeviceFacts = deviceFacts): Readonly<DeviceInfo> {
  return Object.freeze({
    capacitor: facts.bridgeVersion || null,
    model: facts.model || null,
    platform: facts.platform || null,
    uuid: encryptDeviceUuid(shift, facts),
    duuid: facts.uuid || null,
    version: facts.version || null,
    manufacturer: facts.manufacturer || null,
    isVirtual: facts.isVirtual || null,
    sdkVersion: facts.sdkVersion || null,
  });
}

/** Moves each letter and digit of the device's id on by some places, from "9" back to "a". */
export function encryptDeviceUuid(shift: number, { uuid }: Pick<DeviceFacts, 'uuid'> = deviceFacts): string | null {
  if (!uuid) return null;
  try {
    return uuid.toLowerCase().replace(/[a-z0-9]/g, char => ALPHABET.at((ALPHABET.indexOf(char) + shift) % 36)!);
  } catch (error) {
    console.error('Device uuid encryption failed with error:', error);
    return uuid;
  }
}
