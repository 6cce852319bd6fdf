import { findPlugin } from '../../device/findPlugin';

/** Asks an iPhone's owner whether the game may recognise the player in other apps. */
interface TrackingPlugin {
  requestPermission(): Promise<{ status: string }>;
}

const ANSWERS: Partial<Record<string, { error: boolean; message: string }>> = {
  authorized: { error: false, message: 'Tracking permission authorized' },
  restricted: { error: true, message: 'Tracking permission restricted' },
  denied: { error: true, message: 'Tracking permission denied' },
};

/** Every other phone has nothing to ask. */
export async function requestTrackingPermission(isIOS: boolean) {
  const plugin = isIOS ? findPlugin<TrackingPlugin>('AppTrackingTransparency') : undefined;
  return describeTrackingPermission((await plugin?.requestPermission())?.status);
}

export const describeTrackingPermission = (answer = '') => ANSWERS[answer] ?? { error: null, message: null };
