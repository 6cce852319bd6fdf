declare global {
  /** When each file below `assets/` was made. The release's page says it. */
  var FILE_TIMES: Partial<Record<string, string>> | undefined;
}

const TIMES = globalThis.FILE_TIMES ?? {};

/** Where a file is found as it was released with this code: what browsers keep of another release has another address. */
export function fileAddress(file: string): string {
  const time = TIMES[file.replace(/^(\.\/)?assets\//, '')];
  return time ? `${file}?${time}` : file;
}
