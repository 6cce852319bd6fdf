import { encryptDeviceUuid } from '../src/device/DeviceInfo';

/** A phone's own id, from the shifted one that it shows to its player. Others show their own. */
export function readToldId(told: string, shift: number): string {
  if (!told.startsWith('vd@')) return told;
  const id = encryptDeviceUuid(-shift, { uuid: told.slice('vd@'.length) }) ?? '';
  return id.includes('-') ? id.toUpperCase() : id; // so Apple writes them
}
