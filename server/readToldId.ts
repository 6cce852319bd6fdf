import { encryptDeviceUuid } from '../src/device/DeviceInfo';

/**
 * What may stand behind the id that a player reads: phones show theirs shifted and in small letters, whatever they are.
 * Desktop browsers show theirs as it is.
 */
export function readToldId(told: string, shift: number): string[] {
  if (!told.startsWith('vd@')) return [told];
  const id = encryptDeviceUuid(-shift, { uuid: told.slice('vd@'.length) }) ?? '';
  return [id, id.toUpperCase()]; // Apple's apps write it so, the browsers beside them don't
}
