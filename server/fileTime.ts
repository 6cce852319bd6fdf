import { stat } from 'node:fs/promises';

/** When a file was made, as its address tells. */
export const fileTime = async (path: string) => Math.floor((await stat(path)).mtime.getTime() / 1000).toString(36);
