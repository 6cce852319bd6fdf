declare global {
  /** Of each file below `assets/`: as long as it holds the same, its time stays. The release's page says them. */
  var FILE_TIMES: Partial<Record<string, string>> | undefined;
}

const TIMES = globalThis.FILE_TIMES ?? {};

/** Where a file is found as it was released with this code: what browsers keep of another release has another address. */
export function fileAddress(file: string): string {
  const time = TIMES[file.replace(/^(\.\/)?assets\//, '')];
  return time ? `${file}?${time}` : file;
}
