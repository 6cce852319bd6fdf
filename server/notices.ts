import { readFile } from 'node:fs/promises';

/** What every game is told at its start: that it is too old, or that the game rests for a while. */
export interface Notice {
  type: 'minimum_version_code' | 'blocker_popup_notification';
  message: string;
  /** Code of a version: older games are meant, by a blocker this one too. */
  location: number;
}

/** Read anew each time, so that a notice needs no restart. */
export async function readNotices(file?: string): Promise<Notice[]> {
  return file ? JSON.parse(await readFile(file, 'utf8')) : [];
}
