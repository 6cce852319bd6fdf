import type { GlobalSave } from '../../core/save/defaultSave';
import type { DeviceRecord } from './DeviceEndpoint';

/** How device and server stand to each other at the start. */
export const SyncStatus = { LOCAL: 0, SERVER: 1, EQUAL: 2, NEW: 3, SYNC: 4, CHOICE: 5, DESYNC: 6, FORCE: 7 } as const;

type Settled = 'LOCAL' | 'SERVER' | 'EQUAL' | 'NEW' | 'FORCE';

/** One of two states to choose from. */
export interface SyncState extends Partial<Omit<DeviceRecord, 'game_state' | 'user_id'>> {
  game_state: GlobalSave;
  chapter: number;
  level: number;
  percent: number;
}

/** A side that can be joined with another device. */
export interface SyncDevice extends SyncState {
  device_uid: string;
  user_id: number | null;
  facebook_id: string | null;
}

/** Either a state to play with, or two of which the player chooses one. */
export type SyncDecision =
  | { status: (typeof SyncStatus)[Settled]; data: GlobalSave }
  | { status: typeof SyncStatus.SYNC | typeof SyncStatus.DESYNC; server_data: SyncDevice; local_data: SyncDevice }
  | { status: typeof SyncStatus.CHOICE; server_data: SyncState; local_data: SyncState };
