import { stat } from 'node:fs/promises';

/** A file's time, as its address tells it. A release gives the same one to all that hold the same. */
export const fileTime = async (path: string) => Math.floor((await stat(path)).mtime.getTime() / 1000).toString(36);
